import { ANNA, enterCode, expect, ILYA, test } from "./harness";

test("a report opens from the list, at the second try, folds open, and leads to its car", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Мои отчеты").tap();
  await app.isAt("reports");
  await stand.rule({ path: "getUserReport", times: 1, status: 500, body: {} });
  await page
    .getByText(/Дата проверки/)
    .first()
    .tap();
  await expect(page.getByText("Не удалось загрузить отчет")).toBeVisible();
  const toCar = page.getByLabel("chat_file_go_to_auto_card");
  const { y = 0, height = 0 } = (await toCar.boundingBox()) ?? {};
  expect(y + height, "the way to the car stays at the bottom").toBeGreaterThan(800);
  await page.getByRole("button", { name: "Повторить" }).tap();

  await expect(page.getByText("Сводная информация")).toBeVisible();
  await page.getByRole("button", { name: "Фото автомобиля" }).tap();
  await app.isAt("gallery");
  await expect(page.getByText("1/1")).toBeVisible();
  await app.pressBack();
  await app.isAt("report");
  const mileages = page.getByRole("button", { name: "Пробеги" });
  await mileages.tap();
  await expect(page.getByText(/Последний пробег/).last()).toBeInViewport();
  await toCar.tap();
  await app.isAt("infocar");
});

test("a guest who follows a link to his report signs in first", async ({ page, stand, open }) => {
  const app = await open();
  await app.run(({ Deeplink }) => void Deeplink.onLinking("https://velora.example/profile/reports/10001"));
  await app.isAt("kavoid");
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000001");
  await enterCode(page, stand, ANNA);
  await app.isAt("report");
  await expect(page.getByText("Сводная информация")).toBeVisible();
});

test("a link to another user's report says that there is none", async ({ page, stand, open }) => {
  const app = await open();
  await app.enter(stand, ILYA);
  await app.run(({ Deeplink }) => void Deeplink.onLinking("https://velora.example/profile/reports/10001"));
  await app.isAt("report");
  await expect(page.getByText("Отчет не найден")).toBeVisible();
  await expect(page.getByRole("button", { name: "Повторить" })).toHaveCount(0);
});

test("a report that a link opens can be read offline later on, and fills up once all sources have answered", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  const link = await app.run(async ({ RestV2 }) => {
    const { reports } = await RestV2.request("getUserReports", { tokens: ["tokenKavo" as const] });
    return `https://velora.example/profile/reports/${reports.find(({ status }) => status === "pending")?.id}`;
  });
  const follow = () => app.run(({ Deeplink }, address) => void Deeplink.onLinking(address), link);
  const summary = page.getByText("Сводная информация");
  const awaited = page.getByText("Следующие данные в процессе получения:");
  const answered = page.waitForResponse(/getUserReport$/);
  await follow();
  const answer = await (await answered).text();
  await expect(awaited).toBeAttached();
  await app.pressBack();
  await expect(summary).toHaveCount(0);

  await page.context().setOffline(true);
  await follow();
  await expect(summary).toBeVisible();
  await expect(awaited).toBeAttached();
  await stand.rule({ path: "getUserReport", times: 1, body: JSON.parse(answer.replaceAll('"pending"', '"success"')) });
  await page.context().setOffline(false);
  await expect(awaited).toHaveCount(0);
  await expect(summary).toBeVisible();
});

test("a report of which no source has answered yet shows its car, and fills up", async ({ page, stand, open }) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  const car = { uuid: "1", brand: { name: "Kia" }, model: { name: "Rio" }, year: 2019 };
  await stand.rule({ path: "getUserReport", body: { car, status: "pending" } });
  await app.run(({ Deeplink }) => void Deeplink.onLinking("https://velora.example/profile/reports/10005"));
  await expect(page.getByText("Данные об автомобиле в процессе получения")).toBeVisible();
  await expect(page.getByText("Не удалось загрузить отчет")).toHaveCount(0);
  await expect(page.getByLabel("chat_file_go_to_auto_card")).toContainText("Kia Rio");
});

test("a report closes with the login that the server has ended, also while it loads", async ({ page, stand, open }) => {
  const app = await open();
  const openReport = () =>
    app.run(({ Deeplink }) => void Deeplink.onLinking("https://velora.example/profile/reports/10001"));
  for (const isLoaded of [true, false]) {
    await app.enter(stand, ANNA);
    if (!isLoaded) await stand.rule({ path: "getUserReport", delay: 2000 });
    await openReport();
    await app.isAt("report");
    if (isLoaded) await expect(page.getByText("Сводная информация")).toBeVisible();
    await stand.reset();
    await app.run(({ actions }) => void actions.reports.onInit());
    await expect(page.getByText("Нужно войти в профиль ещё раз")).toBeVisible();
    await app.isAt("search");
  }
});
