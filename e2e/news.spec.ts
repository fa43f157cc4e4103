import type { Page } from "@playwright/test";
import { ANNA, enterCode, expect, NEWCOMER, test } from "./harness";

const thumb = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("a guest's opinion stays with him until he signs in, and what he has seen is read", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.dispatch("News/NEWS_OPEN");
  await expect(page.getByText("Новости и предложения")).toBeVisible();
  await thumb(page, "Не нравится").first().tap();
  await expect(page.getByText("Почему вам не понравилось эта публикация?")).toBeVisible();
  await page.getByRole("dialog").getByRole("button").nth(1).tap();
  await expect(page.getByText("Спасибо, мы учтем ваше мнение")).toBeVisible();
  await expect(thumb(page, "Нравится").first()).toBeDisabled();
  expect(await stand.requests("rateNews")).toEqual([]);
  await expect(page.getByRole("img", { name: "Новое" })).toHaveCount(0);

  await app.pressBack();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Войдите для получения полного доступа к приложению").tap();
  await page.getByRole("textbox").fill("9000000001");
  // Whatever else follows a login may take long, and he may look at the news meanwhile.
  await stand.rule({ path: "addDevice", delay: 5000 });
  await stand.rule({ path: "rateMultipleNews", status: 500, body: {} });
  await enterCode(page, stand, ANNA);
  await app.isAt("profile");
  await app.dispatch("News/NEWS_OPEN");
  const upload = { news_rates: [expect.objectContaining({ rate_code: "dislike" })] };
  await expect.poll(() => stand.bodies("rateMultipleNews")).toContainEqual(upload);

  // The server didn't take it: the next start hands it over.
  await expect.poll(() => app.isStored("news", '"unsent":{"')).toBe(true);
  await expect.poll(() => app.isStored("options", '"isAuth":true')).toBe(true);
  // Else this run of the app could still do it.
  await page.goto("about:blank");
  await stand.dropRules();
  await stand.forget();
  const next = await open();
  await expect.poll(() => next.isStored("news", '"unsent":{"')).toBe(false);
  expect(await stand.bodies("rateMultipleNews")).toEqual([upload]);
  await next.dispatch("News/NEWS_OPEN");
  await expect(thumb(page, "Нравится").first()).toBeDisabled();
});

test("a user's opinion is sent once, and one that is refused can be given again", async ({ page, stand, open }) => {
  const app = await open({ user: NEWCOMER });
  await app.dispatch("News/NEWS_OPEN");
  await stand.rule({ path: "/news/rateNews", times: 1, status: 500, body: {} });
  const like = thumb(page, "Нравится").first();
  await like.tap();
  await expect(page.getByText(/Не удалось сохранить оценку/)).toBeVisible();
  await like.dblclick();
  await expect(like).toBeDisabled();
  const opinion = expect.objectContaining({ rate_code: "like" });
  expect(await stand.bodies("/news/rateNews")).toEqual([opinion, opinion]);
  await expect.poll(() => stand.requests("/news/readNews")).toHaveLength(1);
});

test("the feed goes on to its oldest item as one scrolls, and a button there leads on", async ({ page, open }) => {
  const app = await open();
  await app.dispatch("News/NEWS_OPEN");
  await page.getByText("Чат работает и в выходные").hover();
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(page.getByText("Когда менять резину")).toBeInViewport({ timeout: 300 });
  }).toPass({ intervals: [0] });
  await page.getByRole("button", { name: "Выбрать автомобиль" }).tap();
  await app.isAt("listcar");
  await app.pressBack();
  await app.isAt("search");
});
