import type { Page } from "@playwright/test";
import { expect, test } from "./harness";

const entry = (id: number, revision = 1) => ({
  id,
  alias: `story${id}`,
  label: `История ${id}`,
  isActiveApp: true,
  image: { url: "/pictures/covers/sell_fast.webp" },
  sort: -id,
  revision,
});
const answer = (data: unknown) => ({ data: { data } });
const tiles = (page: Page) => page.getByRole("button", { name: /^story_item_button_/ });
const expectOrder = (page: Page, ...ids: number[]) => expect(tiles(page)).toHaveText(ids.map((id) => `История ${id}`));

test("a seen story moves behind the others, also after a restart, until it has news", async ({ page, stand, open }) => {
  const list = { path: "/strapi/getStoryList" };
  await stand.rule({ ...list, body: answer([entry(1), entry(2), entry(3)]) });
  const app = await open();
  await expectOrder(page, 1, 2, 3);
  await tiles(page).first().tap();
  await app.isAt("story");
  // The open one and the next.
  const asked = async () => {
    const slides = await stand.requests("/strapi/getStoryById");
    return slides.map(({ path }) => new URLSearchParams(path.split("?")[1]).get("id")).sort();
  };
  await expect.poll(asked).toEqual(["1", "2"]);
  // It counts as seen once it has slid in.
  await expect.poll(() => app.run(({ store }) => store.getState().story.storyList[1].viewed)).toBe(true);
  await page.locator(":not([inert]) > * > * > [aria-label=story_close]").first().tap();
  await app.isAt("search");
  await expectOrder(page, 2, 3, 1);

  await open();
  await expectOrder(page, 2, 3, 1);
  await stand.rule({ ...list, body: answer([entry(1, 2), entry(2), entry(3)]) });
  await open();
  await expectOrder(page, 1, 2, 3);
});

test("a link plays its story on a first start, before the list is there, and over another one; the back key closes it", async ({
  page,
  stand,
  open,
}) => {
  await stand.rule({ path: "/strapi/getStoryList", delay: 2000 });
  const app = await open({ link: "velora://velora.example/app/story?id=3" });
  const battery = page.getByRole("img", { name: /^Аккумулятор/ });
  await expect(battery).toBeVisible();
  await app.run(({ Deeplink }) => void Deeplink.onLinking("velora://velora.example/app/story?id=1"));
  await expect(page.getByRole("img", { name: /^Кредит без визита/ })).toBeVisible();
  await expect(battery).toHaveCount(0);
  await app.isAt("story");
  await app.pressBack();
  await app.isAt("search");
  await expect(tiles(page).last()).toHaveText("В дальнюю дорогу");
  expect(await app.run(({ store }) => store.getState().story.storyId)).toBeUndefined();
});

test("a button that leads to the browser closes the viewer first", async ({ page, stand, open }) => {
  const url = "https://velora.example/terms";
  await page.context().route(`${url}**`, (route) => route.fulfill({ body: "Условия" }));
  const slide = { id: 1, title: "Условия", background: { url: "/pictures/slides/sell_fast-1.webp" }, url };
  const items = [{ ...slide, btn_target: "browser", btn_text: "Читать" }];
  await stand.rule({ path: "/strapi/getStoryById", body: answer({ items }) });
  const app = await open();
  await tiles(page).first().tap();
  const outside = page.context().waitForEvent("page");
  await page.getByRole("button", { name: "story_button" }).first().tap();
  await expect(await outside).toHaveURL(new RegExp(url));
  await app.isAt("search");
});

test("a story whose slides can't be loaded says so and loads them when asked", async ({ page, stand, open }) => {
  await stand.rule({ path: "/strapi/getStoryById", status: 500, body: {} });
  await open();
  await tiles(page).first().tap();
  const again = page.getByRole("button", { name: "Повторить" });
  await expect(again).toBeVisible();
  await stand.dropRules();
  await again.tap();
  await expect(page.getByRole("dialog").locator("img[alt]:not([alt=''])").first()).toBeVisible();
  await expect(again).toHaveCount(0);
});

test("advertising is marked on the tile and the slide, and names who pays for it", async ({ page, open }) => {
  await open();
  const tag = page.getByRole("button", { name: "Реклама" });
  const note = page.getByText(/^Рекламодатель:/);
  await tag.first().tap();
  await expect(note).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(note).toHaveCount(0);
  await tiles(page).first().tap();
  await expect(page.getByRole("img", { name: /^Кредит без визита/ })).toBeVisible();
  await page.mouse.click(350, 400);
  await expect(page.getByRole("img", { name: /^Платёж по силам/ })).toBeVisible();
  await tag.last().tap();
  await expect(note).toBeVisible();
});
