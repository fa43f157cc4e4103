import { expect, test } from "./harness";

test("a report opens from the list, at the second try, folds open, and leads to its car", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, "79000000001");
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Мои отчеты").tap();
  await app.isAt("reports");
  await stand.rule({ path: "getUserReport", times: 1, status: 500, body: {} });
  await page
    .getByText(/Дата проверки/)
    .first()
    .tap();
  await expect(page.getByText("Не удалось загрузить отчет")).toBeVisible();
  await page.getByRole("button", { name: "Повторить" }).tap();

  await expect(page.getByText("Сводная информация")).toBeVisible();
  const mileages = page.getByRole("button", { name: "Пробеги" });
  await mileages.tap();
  await expect(page.getByText(/Последний пробег/).last()).toBeInViewport();
  await page.getByLabel("chat_file_go_to_auto_card").tap();
  await app.isAt("infocar");
});
