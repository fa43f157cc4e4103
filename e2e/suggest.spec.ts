import { expect, test } from "./harness";

test("a typed hint opens its cars and stays among the recent ones until it is deleted", async ({
  page,
  stand,
  open,
}) => {
  const bar = page.getByRole("button", { name: "search_btn_searchInput" });
  const cancel = page.getByRole("button", { name: "Отменить" });
  const recent = page.getByRole("heading", { name: "Недавнее" });
  const hint = page.getByRole("button", { name: "BMW X5", exact: true });
  const asked = () => stand.bodies("/searcher/suggestHints");

  let app = await open();
  await bar.tap();
  await expect(cancel).toBeVisible();
  await expect(page.getByRole("heading", { name: "Примеры запросов" })).toBeVisible();
  await expect(page.getByRole("textbox", { name: "suggest_textIput_search" })).toBeFocused();
  await page.keyboard.insertText("bmw ");
  await hint.tap();
  await app.isAt("listcar");
  expect(await asked()).toEqual([{ text: "" }, { text: "bmw" }]);
  const catalog = [{ brand_id: expect.any(Number), mode: "include", model_id: [expect.any(Number)] }];
  await expect
    .poll(async () => (await stand.requests("/searcher/getCars")).at(-1)?.body)
    .toMatchObject({ page: 1, filter: { catalog } });
  await app.pressBack();
  await app.isAt("search");
  await bar.tap();
  // With an empty field there are examples again, not the models that were found last.
  await expect.poll(asked).toEqual([{ text: "" }, { text: "bmw" }, { text: "" }]);

  app = await open();
  // While something covers it, each try to tap scrolls the page.
  await bar.tap({ trial: true });
  const place = await bar.boundingBox();
  await bar.tap();
  await expect(recent).toBeVisible();
  await page.getByRole("button", { name: "suggest_btn_deleteItem" }).tap();
  await expect(recent).toHaveCount(0);
  await cancel.tap();
  await app.isAt("search");
  await expect(cancel).toHaveCount(0);
  await expect.poll(() => bar.boundingBox()).toEqual(place);
});

test("a failed search is repeated when asked, one without hits says so, and leaving moves nothing aside", async ({
  page,
  stand,
  open,
}) => {
  const bar = page.getByRole("button", { name: "search_btn_searchInput" });
  const again = page.getByRole("button", { name: "Повторить" });
  const app = await open();
  await stand.rule({ path: "/searcher/suggestHints", status: 500, body: {} });
  await bar.tap();
  await expect(again).toBeVisible();
  await stand.dropRules();
  await again.tap();
  await expect(page.getByRole("heading", { name: "Примеры запросов" })).toBeVisible();
  await expect(again).toHaveCount(0);
  const field = page.getByRole("textbox", { name: "suggest_textIput_search" });
  await field.fill("ъъъ");
  await expect(page.getByText("Ничего не нашлось")).toBeVisible();
  await page.getByRole("button", { name: "Очистить" }).tap();
  await expect(field).toHaveValue("");
  await expect(field).toBeFocused();

  const cancel = page.getByRole("button", { name: "Отменить" });
  expect((await cancel.boundingBox())?.height).toBeGreaterThanOrEqual(44);
  const below = page.getByText("Поиск по кредитному платежу");
  const { x } = (await below.boundingBox()) ?? {};
  await page.evaluate(() => {
    const moves: Animation[] = [];
    const animate = Element.prototype.animate;
    Element.prototype.animate = function (...given) {
      const animation = animate.apply(this, given);
      moves.push(animation);
      return animation;
    };
    Object.assign(window, { moves });
  });
  await cancel.tap();
  await app.isAt("search");
  await expect(bar).toBeFocused();
  expect(await page.evaluate("moves.length")).toBe(0);
  expect((await below.boundingBox())?.x).toBe(x);
});
