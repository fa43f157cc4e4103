import { CREDIT_RATING_OPEN_HINT_SCREEN, CREDIT_RATING_OPEN_LOADING_SCREEN } from "@/modules/creditRating/types";
import { NEWS_OPEN } from "@/modules/news/types";
import { ANNA, type App, answerAs, expect, ILYA, test } from "./harness";

const HOST = "https://velora.example";
const follow = (app: App, path: string) =>
  app.run(({ Deeplink }, link) => void Deeplink.onLinking(link), `${HOST}${path}`);
const connect = (app: App) => app.run(({ actions }) => actions.app.initChat());

test("who has no decision yet can ask for a loan; once a bank decides, the screen says so and leads to a manager", async ({
  page,
  stand,
  open,
}) => {
  await stand.credit({ phone: ANNA, status: "created" });
  const app = await open({ user: ANNA });
  await connect(app);
  await follow(app, "/offers");
  await expect(page.getByText("Заявка на автокредит")).toBeVisible();
  await expect(page.getByRole("slider").first()).toBeVisible();
  const [calculation] = await stand.bodies("getLoanCalculator");
  expect(calculation).toEqual({ endpoint: 2, params: {} });

  await expect
    .poll(async () => {
      await stand.credit({ phone: ANNA, bank: "finara", status: "approved" });
      return page.getByText("Банк одобрил кредит").count();
    })
    .toBe(1);
  await page.getByRole("button", { name: "Связаться с менеджером" }).tap();
  await app.isAt("chat");
});

test("the rating comes after a login at the identity service; a low one leaves ways to a loan", async ({
  page,
  stand,
  open,
}) => {
  await open({ link: `${HOST}/authorize_credit_rating` });
  await expect(page.getByText("Чтобы узнать свой кредитный рейтинг, авторизуйтесь по Каво ID")).toBeVisible();
  await answerAs(page, "Илья Морозов");
  const begun = Date.now();
  await expect(page.getByText(/^Секундочку/)).toBeVisible();
  await stand.credit({ phone: ILYA, rating: "low" });

  await expect(page.getByText("У вас низкий кредитный рейтинг, но это не беда 😉")).toBeVisible();
  expect(Date.now() - begun).toBeGreaterThan(4000);
  await page.getByRole("button", { name: "header_btn_left" }).last().tap();
  const hint = page.getByRole("dialog", { name: "Подайте заявку на кредит позже" });
  await expect(hint).toBeInViewport();
  await hint.getByRole("button").tap();
  await expect(hint).toHaveCount(0);
});

test("without a rating the wait ends, but covers nothing, and the user can ask for a loan all the same", async ({
  page,
  open,
}) => {
  await page.clock.install();
  const app = await open();
  for (const [covering, name] of [
    [CREDIT_RATING_OPEN_HINT_SCREEN, "creditHint"],
    [NEWS_OPEN, "news"],
  ] as const) {
    await app.dispatch(CREDIT_RATING_OPEN_LOADING_SCREEN);
    await expect(page.getByText(/^Секундочку/)).toBeVisible();
    await app.dispatch(covering);
    await app.isAt(name);
    await page.clock.runFor(25_000);
    await app.isAt(name);
    await app.pressBack();
    await app.isAt("noCreditRating");
  }
  await expect(page.getByText(/^Мы не смогли получить ваш\s+рейтинг 😐$/)).toBeVisible();
  await page.getByRole("button", { name: "Подать заявку на кредит" }).tap();
  await app.isAt("popup");
});

test("the bank's link opens the cars that its client can pay", async ({ page, stand, open }) => {
  const app = await open();
  const query = "brand=Toyota&model=Camry&credit_amount=4000000&down_payment=200000";
  await follow(app, `/xUet/scw?${query}`);
  await app.isAt("listcar");
  const [lead] = await stand.bodies("addDataNivuLead");
  expect(lead).toEqual({
    brand_id: expect.any(Number),
    model_id: expect.any(Number),
    credit_amount: 4_000_000,
    down_payment: 200_000,
    case: "creditawait",
  });
  const { brand_id, model_id } = lead as { brand_id: number; model_id: number };
  const { filter } = await app.run(({ store }) => store.getState().searcher);
  expect(filter).toEqual({
    catalog: [{ brand_id, model_id: [model_id], mode: "include" }],
    price_to: 4_200_000,
    city_id: [expect.any(Number)],
    geo_distance: { value: 200, unit: "km" },
  });
  await expect(page.getByText(/Toyota Camry/).first()).toBeVisible();
});
