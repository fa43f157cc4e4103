import { expect, test } from "./harness";

test("a car of the marketplace tells what was checked and leads on to its reports; offers beside it can be closed", async ({
  page,
  open,
  stand,
}) => {
  const app = await open();
  await app.openCar({ is_velora_car: true });
  const sheet = page.getByRole("dialog");
  await page.getByRole("button", { name: "check_kavo_expert_open_modal" }).tap();
  await expect(sheet).toContainText("Проверено Велора");
  await sheet.getByRole("button", { name: "check_kavo_expert_button" }).tap();
  await expect(sheet).toHaveCount(0);
  await expect(page.getByRole("heading", { name: "Отчёт по VIN" })).toBeInViewport();
  await app.run(({ Clickstream }) => Clickstream.next());
  await expect.poll(async () => JSON.stringify(await stand.bodies("clickstream"))).toContain("velora_promo_press");

  const buyout = page.getByRole("button", { name: "offer_flyers_buyoutFlyer" });
  const insurance = page.getByText("ОСАГО за пять минут");
  await insurance.scrollIntoViewIfNeeded();
  await expect(buyout).not.toBeInViewport({ ratio: 0.5 });
  await page.getByRole("button", { name: "Закрыть" }).first().tap();
  await expect(insurance).toHaveCount(0);
  await expect(buyout).toBeInViewport({ ratio: 1 });
  await buyout.tap();
  await sheet.locator("iframe").contentFrame().getByRole("button", { name: "Готово" }).tap();
  await expect(sheet).toHaveCount(0);
});
