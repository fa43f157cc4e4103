import { WALLET_OPEN } from "@/modules/wallet/types";
import { ANNA, expect, ILYA, test } from "./harness";

test("the wallet shows where the money went, and leads to a manager about the loan", async ({ page, open }) => {
  const app = await open({ user: ANNA });
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Мой счет").tap();
  await expect(page.getByText("-4 900 ₽")).toBeVisible();
  await page.getByRole("button", { name: "Вернуть кредитные средства" }).tap();
  await app.isAt("chat");
});

test("a movement that comes while the wallet is open is shown, and a manager can be asked", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ILYA });
  await page.clock.install();
  await app.dispatch(WALLET_OPEN);
  await expect(page.getByText("У вас пока нет операций")).toBeVisible();
  const movement = { id: 1, amount: 500, description: "Возврат за отчёт", created_at: "2027-01-01T12:00:00Z" };
  await stand.rule({ path: "getPosHistory", body: { data: { items: [movement] } } });
  await page.clock.runFor(30_000);
  await expect(page.getByText(movement.description)).toBeVisible();

  await page.clock.resume();
  await page.getByRole("button", { name: "Связаться с менеджером" }).tap();
  await app.isAt("chat");
});
