import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { ANNA, expect, type Stand, test } from "./harness";

const calculations = (stand: Stand) => stand.bodies("getLoanCalculator");

test("credit from a car's card: what is chosen is worked out, shown and asked for; without the bank a chat opens", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  const uuid = await app.openCar({ is_new: false });
  const widget = page.getByLabel("creditWidget", { exact: true });
  await widget.scrollIntoViewIfNeeded();
  await expect(widget.getByRole("radio")).toHaveText(["Автокредит", "Без залога"]);
  // To show the field, the browser scrolls the card.
  const field = widget.getByRole("textbox").first();
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -5000);
  await expect(field).not.toBeInViewport();
  await field.focus();
  await expect(field).toBeInViewport();
  await page.keyboard.press("End");
  await expect(field).toBeFocused();
  const payment = widget.getByLabel(/MONTHLY_PAYMENT_text$/);
  const before = await payment.innerText();
  await stand.forget();

  await widget.getByRole("slider").first().press("PageUp");
  await expect(payment).not.toHaveText(before);
  const [asked, ...more] = await calculations(stand);
  const sum = Number((await widget.getByRole("textbox").first().inputValue()).replace(/\D/g, ""));
  const products = { life_insurance: true, car_insurance: true, road_help: true };
  const params = { credit_first_payment: sum, credit_term: 84, products };
  expect([asked, more]).toEqual([{ endpoint: 1, car_uuid: uuid, form_id: 1, params }, []]);
  const [, digits] = /([\d\s]+)/.exec(await payment.innerText()) ?? [];
  await expect(page.getByText(/^от[\d\s]+₽\/мес$/).last()).toContainText(digits.trim());

  const bank = page.waitForEvent("popup");
  const send = widget.getByRole("button", { name: /button$/ });
  await send.tap();
  const form = await bank;
  await expect(form).toHaveURL(/carloanrequest/);
  await form.getByLabel("Телефон").fill("8 900 000-00-01");
  await form.getByRole("button", { name: "Отправить" }).tap();
  await expect(form.getByText("Банк одобрил кредит")).toBeVisible();
  await form.close();
  expect(await stand.bodies("createClientCreditRequest")).toEqual([asked]);

  await stand.rule({ path: "createClientCreditRequest", status: 500 });
  // The button takes no second press for a moment.
  await expect(async () => {
    await send.tap({ timeout: 1000 });
    await expect
      .poll(async () => (await stand.bodies("createClientCreditRequest")).length, { timeout: 1500 })
      .toBeGreaterThan(1);
  }).toPass();
  await app.isAt("chat");
  await expect(page.getByText("Здравствуйте! Хочу оформить автокредит")).toBeVisible();
});

test("while answers are late, what a guest drags, types and switches is what he sees and sends in the end", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  await page
    .getByLabel(/creditMonthlyPayment/)
    .first()
    .tap();
  const sheet = page.getByRole("dialog");
  await sheet.getByText("Без залога").waitFor();
  await expect(sheet.getByText("Платёж в месяц")).toBeVisible();
  await expect(sheet.getByRole("progressbar")).toHaveCount(0);
  await stand.forget();
  await stand.rule({ path: "getLoanCalculator", delay: 2500, times: 1 });
  const thumb = sheet.getByRole("slider").first();
  await thumb.hover();
  const { x = 0, y = 0 } = (await thumb.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 80, y + 14, { steps: 5 });
  // The finger rests, and the first sum is asked for.
  await expect.poll(() => calculations(stand)).toHaveLength(1);
  await page.mouse.move(x + 120, y + 60, { steps: 5 });
  await page.mouse.up();
  // The switches take no press while a calculation shows its spinner.
  await expect(() => sheet.getByRole("switch").nth(1).uncheck()).toPass();
  await sheet.getByRole("textbox").nth(1).fill("3");
  await sheet.getByText("Без залога").tap();
  await sheet.getByText("Автокредит", { exact: true }).tap();
  const sum = Number((await sheet.getByRole("textbox").first().inputValue()).replace(/\D/g, ""));
  const bank = page.waitForEvent("popup");
  await sheet.getByRole("button", { name: /button$/ }).tap();
  await bank;

  const products = { life_insurance: true, car_insurance: false, road_help: true };
  const params = { credit_first_payment: sum, credit_term: 36, products };
  expect(await stand.bodies("createClientCreditRequest")).toEqual([expect.objectContaining({ params })]);
  expect((await calculations(stand)).at(-1)).toMatchObject({ form_id: 1, params });
});

test("the payment of a car in the list opens its loans in a sheet, which closes when the request leaves", async ({
  page,
  open,
}) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  await page
    .getByLabel(/creditMonthlyPayment/)
    .first()
    .tap();
  const sheet = page.getByRole("dialog");
  await sheet.getByText("Без залога").tap();
  await sheet.getByRole("button", { name: /button$/ }).tap();
  await expect(sheet).toHaveCount(0);
  await app.isAt("chat");
});
