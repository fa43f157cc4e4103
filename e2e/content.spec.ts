import { toWire } from "../server/contract/answer";
import { content } from "../server/contract/content";
import { expect, NEWCOMER, test } from "./harness";

const PATHS = {
  getStoryList: "/strapi/getStoryList",
  getStoryById: "/strapi/getStoryById",
  getDictionaryList: "/strapi/getDictionaryList",
  getShowcases: "/strapi/getShowcases",
  getBanners: "/strapi/getBanners",
  getPopups: "/strapi/getPopups",
  getMainScreenBanners: "/strapi/getMainPage",
  getNews: "/news/getNews",
};

test("what editors may write fills the home screen, a brand's page, a popup and the news", async ({
  page,
  stand,
  open,
}) => {
  for (const [name, path] of Object.entries(PATHS)) {
    await stand.rule({ path, body: { data: { data: toWire(content[name]?.whole) } } });
  }
  const app = await open({ user: NEWCOMER });
  const shown = async (...texts: string[]) => {
    for (const text of texts) await expect(page.getByText(text).first()).toBeVisible();
  };
  await shown("Подберём авто", "ОСАГО", "Кредит от 4%", "Предложения для вас");
  const follow = (path: string) =>
    app.run(({ Deeplink }, url) => Deeplink.onLinking(url), `velora://velora.example${path}`);
  await follow("/tesla");
  await shown("Tesla под заказ", "Привезём сами", "Model 3", "Не нашли модель?");
  await follow("/safedeal");
  await shown("Безопасная сделка", "Как это работает", "Выберите авто", "Подобрать");
  await follow("/news");
  await shown("Летние скидки", "Зимние шины");
  await follow("/app/story?id=17");
  await shown("Начать");
});
