import { CAR, expect, test } from "./harness";

test("the lists of the filter lie over its form, and going back closes them one by one", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.touch("search_btn_filter");
  await phone.isAt("filter");
  await phone.touch("filter_mainScreen_brand_add");
  await phone.sees("Kia");
  // At once, and where the touch was that has opened the list.
  const { y } = phone.whereIs("Kia");
  phone.drawOn({ x: 0, y: -100 });
  expect(phone.whereIs("Kia").y).toBeLessThan(y);
  await phone.touch("Kia");
  await phone.sees("Rio");
  // iOS 26 goes back by a swipe from anywhere, unless a screen forbids it.
  if (os === "ios") expect(phone.shows({ stackPresentation: "push", fullScreenSwipeEnabled: "undefined" })).toBe(false);
  phone.goBack();
  await phone.touch("Lada");
  await phone.sees("Granta");
  await phone.touch("filter_bottomPanel_submit");
  await phone.sees("Все поколения");
  const count = () => phone.run(({ store }) => store.getState().searcher.cars_count_in_filter);
  await expect.poll(count).toMatch(/\d/);
  if (os === "ios") await phone.touch("Закрыть");
  else phone.goBack();
  await phone.isAt("search");
});

test("who has typed a price sees how many offers there are, and goes to them, without closing the keyboard", async ({
  start,
}) => {
  const phone = await start({ link: "velora://velora.example/app/filter" });
  await phone.touch("filter_mainScreen_betweenValue_price_end_input");
  await phone.type("123456");
  await phone.typeAt(2, "97");
  await phone.sees({ text: "12 973 456" });
  await phone.type("1500000");
  await phone.touch("filter_mainScreen_searchButton");
  await phone.isAt("listcar");
});

test("a scrolled form stays where it is when the next field is pressed", async ({ start }) => {
  const phone = await start({ link: "velora://velora.example/app/filter" });
  const place = async (end: string) => {
    const field = `filter_mainScreen_betweenValue_price_${end}_input`;
    await phone.touch(field);
    await phone.untilStill();
    return phone.whereIs(field).y;
  };
  await place("start");
  expect(await place("end")).toBe(await place("start"));
});

test("the ends of a range go where a finger draws them, and the nearer one comes to a press between them", async ({
  start,
}) => {
  const phone = await start({ link: "velora://velora.example/app/filter" });
  await phone.touch("Пробег");
  const places = () => ["Пробег от", "Пробег до"].map((name) => Math.round(phone.whereIs(name).x));
  const [first, last] = places();
  phone.draw("Пробег от", { x: 100, y: 10 });
  await expect.poll(places).toEqual([expect.closeTo(first + 100, -1), last]);
  const [from] = places();
  phone.draw("Пробег до", { x: 0, y: 0 }, -50);
  await expect.poll(places).toEqual([from, expect.closeTo(last - 50, -1)]);
});
