import type { Page } from "@playwright/test";
import { brands } from "../server/data/catalogue";
import { regions } from "../server/data/regions";
import { expect, type Stand, test } from "./harness";

const byName = <Named extends { name: string }>(list: readonly Named[], name: string): Named => {
  const found = list.find((one) => one.name === name);
  if (!found) throw new Error(`The server has no ${name}`);
  return found;
};
const cityId = (name: string) =>
  byName(
    regions.flatMap(({ cities }) => cities),
    name,
  ).id;

const openFilter = (page: Page) => page.getByRole("button", { name: "search_btn_filter" }).tap();
const submit = (page: Page) => page.getByRole("button", { name: "filter_bottomPanel_submit" }).tap();
const title = (page: Page, name: string) =>
  page.getByRole("heading", { name: "header_text_title" }).filter({ hasText: name });
const brandButton = (page: Page, name: string) =>
  page.getByRole("button", { name: `filter_mainScreen_brand_${name}`, exact: true });
/** Leaves out what lies below the list in front, and what a search has hidden in it. */
const inFront = (page: Page, role: "button" | "textbox", name: string) =>
  page.getByRole(role, { name, exact: true }).and(page.locator(":not([inert] *)"));
const search = (page: Page) => inFront(page, "textbox", "searchPanel_textInput_search");
const line = (page: Page, name: string) => inFront(page, "button", name);

/** The filter of the latest count. */
const counted = async (stand: Stand) =>
  ((await stand.bodies("/searcher/getCars")) as { filter: Record<string, unknown> }[]).at(-1)?.filter;
const countedBrands = async (stand: Stand) => (await counted(stand))?.catalog;

test("brands are searched for by model and generation, or left out whole", async ({ page, stand, open }) => {
  const bmw = byName(brands, "BMW");
  const x5 = byName(bmw.models, "X5");
  const [newest] = [...x5.generations].sort((first, second) => second.start_year - first.start_year);
  const app = await open();
  await app.keepEvents();
  await openFilter(page);

  await brandButton(page, "add").tap();
  await search(page).fill("bm");
  await line(page, "BMW").tap();
  await expect(title(page, "Модель")).toBeVisible();
  await page.getByRole("checkbox", { name: "X5" }).tap();
  await expect(page.getByRole("checkbox", { name: "X5" })).toBeChecked();
  const [{ type }] = await app.events("search_form_model_select");
  expect(type).toMatchObject({ title: "X5", type: "model" });
  expect(type).not.toHaveProperty("children");
  await submit(page);
  await expect(title(page, "Фильтры")).toBeVisible();
  await expect(brandButton(page, "add")).toHaveText("Добавить ещё");
  const models = { brand_id: bmw.id, model_id: [x5.id], mode: "include" };
  await expect.poll(() => countedBrands(stand)).toEqual([models]);

  await brandButton(page, "open_Все поколения").tap();
  await page.getByRole("checkbox").first().tap();
  await submit(page);
  const generation = { ...models, folder_id: [newest?.id] };
  await expect.poll(() => countedBrands(stand)).toEqual([generation]);

  await brandButton(page, "add").tap();
  await page.getByRole("tab", { name: "Исключить" }).tap();
  await expect(line(page, "Все иномарки")).toHaveCount(0);
  await line(page, "Audi").tap();
  await submit(page);
  await expect(page.getByText("Исключить").locator("visible=true")).toBeVisible();
  const left = { brand_id: byName(brands, "Audi").id, mode: "exclude" };
  await expect.poll(() => countedBrands(stand)).toEqual([left, generation]);

  await brandButton(page, "add").tap();
  await line(page, "Все иномарки").tap();
  await expect(brandButton(page, "open_Все иномарки")).toBeVisible();
  await expect.poll(() => counted(stand)).toMatchObject({ domestic: false, catalog: [left] });

  // What contradicts an earlier choice takes its place.
  await brandButton(page, "add").tap();
  await line(page, "Lada").tap();
  await submit(page);
  await expect(brandButton(page, "open_Все иномарки")).toHaveCount(0);
  const lada = { brand_id: byName(brands, "Lada").id, mode: "include" };
  await expect.poll(() => countedBrands(stand)).toEqual([lada, left]);
  expect(await counted(stand)).not.toHaveProperty("domestic");
});

test("a city is found in any case and searched around; several have no radius", async ({ page, stand, open }) => {
  const moscow = cityId("Москва");
  const region = page.getByRole("button", { name: "filter_mainScreen_region", exact: true });
  const city = (name: string) =>
    page.getByRole("checkbox", { name: "treeList_btn_parentItem" }).filter({ hasText: name });
  const radius = (id: number) => page.getByRole("radio", { name: `filter_geo_radius_${id}`, exact: true });
  await open();
  await openFilter(page);
  await region.tap();
  await expect(title(page, "Город")).toBeVisible();
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  await search(page).fill("москва");
  await page
    .getByRole("button")
    .filter({ hasText: /^МоскваМосква$/ })
    .tap();
  await expect(city("Москва")).toBeChecked();
  await expect(radius(200)).toBeChecked();
  await radius(50).tap();
  await submit(page);
  await expect(region).toHaveText(/Москва/);
  await expect.poll(() => counted(stand)).toMatchObject({ city_id: [moscow], geo_distance: { value: 50, unit: "km" } });

  // None is a radius, too, and no reason for the usual one.
  await region.tap();
  await expect(radius(50)).toBeChecked();
  await radius(0).tap();
  await submit(page);
  await expect.poll(() => counted(stand)).not.toHaveProperty("geo_distance");
  await region.tap();
  await expect(radius(0)).toBeChecked();

  await city("Казань").tap();
  await expect(radius(0)).toHaveCount(0);
  await submit(page);
  await expect(page.getByText("Радиус поиска")).toHaveCount(0);
  await expect.poll(async () => (await counted(stand))?.city_id).toEqual([moscow, cityId("Казань")]);
  expect(await counted(stand)).not.toHaveProperty("geo_distance");

  await region.tap();
  await page.getByRole("button", { name: "Вся Россия", exact: true }).tap();
  await submit(page);
  await expect.poll(() => counted(stand)).not.toHaveProperty("city_id");
});

test("lists fill up when their dictionaries come late, and the back key leaves them without a change", async ({
  page,
  stand,
  open,
}) => {
  await stand.rule({ path: "/searcher/getRegions", delay: 3000 });
  const app = await open();
  await openFilter(page);
  await page.getByRole("button", { name: "filter_mainScreen_region", exact: true }).tap();
  await expect(page.getByRole("checkbox", { name: "treeList_btn_parentItem" }).first()).toBeVisible();
  await page.getByRole("checkbox", { name: "treeList_btn_parentItem" }).first().tap();
  await search(page).fill("каз");
  await app.pressBack();
  await expect(title(page, "Фильтры")).toBeVisible();

  await brandButton(page, "add").tap();
  // The second press opens nothing more.
  await line(page, "BMW").dblclick();
  await expect(title(page, "Модель")).toBeVisible();
  await search(page).fill("ъъъ");
  await expect(page.getByText("К сожалению, ничего не найдено")).toBeVisible();
  await app.pressBack();
  await expect(title(page, "Марка")).toBeVisible();
  await app.pressBack();
  await expect(brandButton(page, "add")).toHaveText("Выбрать");

  const body = page.getByRole("button", { name: "filter_mainScreen_picker_body_goToList" });
  const shown = page.getByLabel("filter_mainScreen_picker_body_goToList_options");
  await body.tap();
  await page.getByRole("checkbox").first().tap();
  await app.pressBack();
  await expect(page.getByRole("checkbox")).toHaveCount(0);
  await expect(shown).toHaveText("Неважно");
  await body.tap();
  await page.getByRole("checkbox", { name: "Седан" }).tap();
  await submit(page);
  await expect(shown).toHaveText("Седан");
  await expect.poll(async () => (await counted(stand))?.body_type_code).toEqual(["SEDAN"]);
  await body.tap();
  await page.getByRole("dialog").getByText("Очистить").tap();
  await submit(page);
  await expect(shown).toHaveText("Неважно");
  await app.isAt("filter");
});
