import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slAds } from "./selectors";

const store = makeTestStore();
const read = (...cars: object[]) =>
  slAds(
    restoreSlices(store, {
      ad: { cars: Object.fromEntries(cars.map((car, id) => [id, { car_id: id, ...car }])) },
      dictionaries: {
        labelsTypes: {
          AD_BLOCKED: { code: "AD_BLOCKED", name: "Нет" },
          AD_COMMENT: { code: "AD_COMMENT", color: "#111" },
        },
        constantsSupport: { "app.blanks": { id: 1, alias: "", value: { draft_car_without_photo_dark: "blank" } } },
      },
    }),
  );

test("the user's ads stand in the server's order, each with what is known of its car", () => {
  const named = (code: string, name: string) => ({ code, name });
  const car = {
    ...{ year: 2018, mileage: 45_000, engine_power: 150, price: 1_500_000 },
    brand: { id: 1, name: "Лада" },
    model: { id: 2, name: "Гранта" },
    folder: { generation_name: "II" },
    transmission: named("AT", "Автомат"),
    transmission_drive: named("AWD", "полный"),
    engine_type: named("P", "Бензин"),
    body: named("S", "Седан"),
    images: [{ urls: {} }, { urls: { url_preview: "photo" } }],
  };
  const [first, second] = read({ order: 2, data: car }, { order: 1 });
  expect([first.id, first.photoList, first.price, first.mileage]).toEqual([
    1,
    [{ id: "dummy", source: { uri: "blank", isDummy: true } }],
    "",
    "",
  ]);
  expect(second).toMatchObject({
    name: "Лада Гранта",
    nameV2: "Лада Гранта II, 2018",
    price: "1 500 000",
    priceV2: "1\u00a0500\u00a0000\u00a0₽",
    mileage: "2018, 45 000 км, AT, полный привод, 150 л.с., Бензин, Седан",
    photoList: [{ id: "1", source: { uri: "photo" } }],
  });
});

test("a published ad tells that buyers don't see yet what was changed", () => {
  restoreSlices(store, { ad: { carsEditField: { 0: { status: "published", fields: ["price"] } } } });
  const published = { moderation_status: "done", last_review_result: "approved", is_published: true };
  const texts = read(published, published).map(({ labelsV2 }) => labelsV2.map(({ text }) => text));
  expect(texts).toEqual([["Изменения не опубликованы"], []]);
});

test("only an ad that was refused tells how many remarks there are", () => {
  const review = { moderation_status: "done", last_review_comments_count: "3" };
  const [rejected, published] = read(
    { ...review, last_review_result: "rejected" },
    { ...review, last_review_result: "approved", is_published: true },
  );
  expect(rejected.labelsV2).toEqual([
    { id: "AD_BLOCKED", text: "Нет" },
    { id: "AD_COMMENT", text: "3 комментария от модератора", backgroundColor: "#111" },
  ]);
  expect(published.labelsV2).toEqual([]);
});
