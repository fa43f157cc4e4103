/** @jest-environment node */
import { families } from "./api";
import { brands } from "./data/catalogue";
import { banners } from "./data/content/banners";
import { constants } from "./data/content/constants";
import { regions } from "./data/regions";
import { entitle } from "./data/searchTitle";
import { createWorld } from "./data/world";
import type { Filter } from "./search";

const call = { world: createWorld(() => {}), token: "", origin: "", files: [] };
/** What the app gets for a call. */
const ask = (path: string, body: object) => JSON.parse(JSON.stringify(families[path]?.(body, call)));

const { cars } = call.world;

interface Selection {
  value: { listingCar: { start: number; interval: number[] } };
}
interface Form {
  blocks: { info_dynamic?: { logic_type: string; text: string } }[];
}
function readPayment({ blocks }: Form) {
  const shown = blocks.find(({ info_dynamic }) => info_dynamic?.logic_type.endsWith("MONTHLY_PAYMENT"));
  return Number(shown?.info_dynamic?.text.replace(/\D/g, ""));
}

test("a car costs the same a month in the list, on its card and in its calculator", () => {
  const { results } = ask("/searcher/getCars", { per_page: 1000, filter: { use_calculated_price: true } });
  expect(results.length).toBeGreaterThan(300);
  const wrong = results.filter(({ uuid, loan_offer }: (typeof cars)[number]) => {
    const { car } = ask("/searcher/getCar", { uuid });
    const { forms } = ask("/creditoffers/getLoanCalculator", { endpoint: 1, car_uuid: uuid, params: {} });
    const payments = [loan_offer.min_monthly_payment, car.loan_offer.min_monthly_payment, readPayment(forms[0])];
    return new Set(payments).size > 1;
  });
  expect(wrong).toEqual([]);
});

test("each model is found by its Russian name with a year and a price behind it, and offered around both capitals", () => {
  const cities = ["Москва", "Санкт-Петербург"].map(
    (name) => regions.flatMap((region) => region.cities).find((city) => city.name === name)?.id,
  );
  const inRussian = ({ name, also }: { name: string; also: string[] }) =>
    [name, ...also].find((each) => /^[а-яё\d][^a-z]*$/i.test(each)) ?? name;
  const missing = brands.flatMap((brand) =>
    brand.models.flatMap((model) => {
      const text = `${inRussian(brand)} ${inRussian(model)} 2018 до 2 млн`.toLowerCase();
      const catalog = [{ brand_id: brand.id, model_id: [model.id], mode: "include" }];
      const isFound = ask("/searcher/suggestHints", { text }).hints[0]?.model_id === model.id;
      const isOffered = cities.every((city) => {
        const filter = {
          use_calculated_price: true,
          city_id: [city],
          geo_distance: { value: 200, unit: "km" },
          catalog,
        };
        return ask("/searcher/getCars", { filter }).total > 0;
      });
      return isFound && isOffered ? [] : [text];
    }),
  );
  expect(missing).toEqual([]);
});

test.each([
  ["кия рио", "Kia Rio"],
  ["Хёндай соларис", "Hyundai Solaris"],
  ["жигули", "Lada"],
  ["мерс", "Mercedes-Benz"],
  ["фольцваген поло", "Volkswagen Polo"],
])("%s is %s", (text, title) => expect(ask("/searcher/suggestHints", { text }).hints[0]?.title).toBe(title));

const cityId = (name: string) => regions.flatMap(({ cities }) => cities).find((city) => city.name === name)?.id;
const catalog = (...titles: string[]) =>
  brands.flatMap((brand) =>
    brand.models
      .filter(({ name }) => titles.includes(`${brand.name} ${name}`))
      .map(({ id }) => ({ brand_id: brand.id, model_id: [id], mode: "include" })),
  );
const automatic = ["AT", "AMT", "CVT"];

test.each<[who: string, where: string, looksFor: object]>([
  ["a young mother", "Москва", { price_to: 1_000_000, transmission_code: automatic, body_type_code: ["HATCHBACK"] }],
  ["a pensioner", "Воронеж", { price_to: 700_000, catalog: catalog("Lada Granta") }],
  ["a commuter with a socket at home", "Москва", { price_to: 5_000_000, engine_type_code: ["ELECTRO"] }],
  ["a student", "Новосибирск", { price_to: 600_000 }],
  ["a taxi driver", "Казань", { year_from: 2017, catalog: catalog("Hyundai Solaris", "Kia Rio", "Volkswagen Polo") }],
  ["a family", "Санкт-Петербург", { price_from: 1_500_000, price_to: 3_000_000, body_type_code: ["CROSSOVER"] }],
  ["a friend of Japanese cars", "Владивосток", { wheel_code: "RIGHT", price_to: 3_000_000 }],
  ["a gardener", "Екатеринбург", { price_to: 1_500_000, body_type_code: ["WAGON", "LIFTBACK"] }],
  ["a careful driver", "Краснодар", { owners_count_type: "NO_MORE_TWO", price_to: 1_500_000, is_new: false }],
  ["who has saved for a new one", "Москва", { is_new: true, price_to: 2_000_000 }],
])("%s near %s finds at least three cars", (_who, where, wanted) => {
  const filter = {
    use_calculated_price: true,
    city_id: [cityId(where)],
    geo_distance: { value: 200, unit: "km" },
    ...wanted,
  };
  expect(ask("/searcher/getCars", { filter }).total).toBeGreaterThanOrEqual(3);
});

test("each large city has a cheap Granta, and no dear car is as frequent as the ordinary ones", () => {
  const grantas = regions.filter(({ cities: [{ id } = { id: 0 }] }) => {
    const near = { city_id: [id], geo_distance: { value: 200, unit: "km" } };
    const filter = { use_calculated_price: true, price_to: 700_000, catalog: catalog("Lada Granta"), ...near };
    return ask("/searcher/getCars", { filter }).total >= 3;
  });
  expect(grantas).toHaveLength(regions.length);
  const count = (title: string) => cars.filter((car) => car.title === title).length;
  const ordinary = ["Lada Granta", "Lada Vesta", "Hyundai Solaris", "Kia Rio", "Volkswagen Polo", "Renault Logan"];
  const dear = cars.filter(({ price }) => price > 3_000_000).map(({ title }) => title);
  expect(Math.min(...ordinary.map(count))).toBeGreaterThan(Math.max(...dear.map(count)));
});

test("what is told of a car fits it", () => {
  const wrong = cars.filter(
    ({ engine_type_code, modification, transmission, images, videos, description, mileage }) => {
      const hasWrongGear =
        engine_type_code === "ELECTRO" &&
        (transmission || /AT|MT|CVT/.test(modification) || /короб/i.test(description));
      const [{ data } = { data: undefined }] = videos;
      const count = Math.round(mileage / 1000);
      const isWrongNumber = description.includes(`Пробег ${count} тысяч,`) && /(^|[^1])[1-4]$/.test(String(count));
      return hasWrongGear || data?.url_preview === images[0]?.urls.url_preview || isWrongNumber;
    },
  );
  expect(wrong).toEqual([]);
});

test("saved searches have names that tell them apart", () => {
  const filters: Filter[] = [
    { catalog: [{ brand_id: 1 }] },
    { catalog: [{ brand_id: 1, mode: "exclude" }] },
    { catalog: [{ brand_id: 1, model_id: [101] }] },
    { catalog: [{ brand_id: 1, model_id: [101], folder_id: [1011] }] },
    ...[{ domestic: true }, { is_new: true }, { year_to: 2015 }, { mileage_to: 50_000 }, { price_to: 900_000 }],
    ...[{ max_monthly_payment: 20_000 }, { transmission_code: ["AT"] }, { engine_type_code: ["DIESEL"] }],
    ...[{ engine_power_from: 150 }, { engine_capacity_to: 2000 }, { transmission_drive_code: ["AWD"] }],
    ...[{ wheel_code: "RIGHT" }, { color_code: ["RED"] }, { option_ids: [1] }, { contact_type: "dealer" }],
    ...[{ owners_count_type: "ONE" }, { is_velora_car: true }, { has_video: true }, { has_warranty: true }],
    ...[{ no_mileage_in_russia: true }, { region_id: [2] }, { city_id: [101] }, { body_type_code: ["SUV"] }],
    { city_id: [101], geo_distance: { value: 200, unit: "km" } },
  ];
  const titles = filters.map(entitle);
  expect(new Set([...titles, "Все автомобили"]).size).toBe(filters.length + 1);
});

test("no list offers the same service twice within a few cars", () => {
  const selection = constants.find(({ alias }) => alias === "promo.carSelection") as Selection | undefined;
  const { start = 0, interval: [step = 0] = [] } = selection?.value.listingCar ?? {};
  const places = banners.flatMap(({ place }) =>
    place.filter(({ name, link }) => name === "listing" && link.endsWith("/chat/car_select")),
  );
  const distances = places.map(({ position }) =>
    Math.min((position - start) % step, step - ((position - start) % step)),
  );
  expect(Math.min(...distances)).toBeGreaterThan(3);
});

test("each car's photos show its body and its paint", () => {
  const wrong = cars.filter(
    ({ images: [first], body_type_code, color_code }) =>
      !first?.urls.url_original.includes(`/${body_type_code}-${color_code}-`),
  );
  expect(wrong).toEqual([]);
});

test("the row of premium brands on the home screen has no others", () => {
  const premium = brands.flatMap(({ name, premium }) => (premium ? [name] : []));
  const { selections } = ask("/searcher/getCarsSelections", {});
  const row = selections.find(({ filter }: { filter: { name: string } }) => filter.name === "premium");
  const shown = row.cars.results.map(({ brand }: { brand: string }) => brand);
  expect(premium).toEqual(expect.arrayContaining(shown));
  expect(shown.length).toBeGreaterThan(5);
});
