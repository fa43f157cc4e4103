import { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
import { enterCode, expect, test } from "./harness";

const LINK = "velora://velora.example/payment-details";

test("a guest signs in, pays the order that he sees, once, and learns that it is paid", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ link: `${LINK}?mdOrder=1001` });
  await expect(page.getByText("Детали заказа")).toBeVisible();
  await expect(page.getByText("Марка")).toBeVisible();
  await expect(page.getByText("5\u00a0900\u00a0₽")).toBeVisible();
  await page.getByText("Оплатить", { exact: true }).tap();

  await expect(page.getByText("Для совершения оплаты укажите свой номер телефона")).toBeVisible();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9991234567");
  await enterCode(page, stand, "79991234567");
  await page.getByRole("textbox", { name: "firstName" }).fill("Пётр");
  const opening = page.waitForEvent("popup");
  await page.getByRole("button", { name: "btn_entername_save" }).tap();

  const bank = await opening;
  await expect(bank).toHaveURL(/payment/);
  expect(await stand.bodies("makePaymentByOrderID")).toEqual([{ order_id: 1001 }]);
  await app.isAt("orderInfo");
  await bank.getByRole("button", { name: "Оплатить" }).tap();
  await bank.getByText("Вернуться в приложение").tap();
  await expect(bank.getByText("Заказ успешно оплачен")).toBeVisible();
  expect(page.context().pages()).toHaveLength(2);
});

test("after paying the user waits for the server's word, and no longer than that", async ({ page, stand, open }) => {
  await stand.rule({ path: "getShortOrderInfo", delay: 2500 });
  const app = await open({ link: `${LINK}?mdOrder=1002&r=true` });
  await expect(page.getByText("Пожалуйста, подождите")).toBeVisible();
  await expect.poll(async () => (await stand.requests("getShortOrderInfo")).length).toBeGreaterThan(2);
  await expect(page.getByText("Заказ ожидает оплаты")).toBeVisible();
  await stand.pay("1002");
  await expect(page.getByText("Заказ успешно оплачен")).toBeVisible();
  await expect(page.getByText("Оплатить", { exact: true })).toHaveCount(0);

  await stand.forget();
  await app.run(() => new Promise((resolve) => setTimeout(resolve, 3000)));
  expect(await stand.requests("getShortOrderInfo")).toEqual([]);
});

test("an insurance that was paid on the site is confirmed in the app", async ({ page, open }) => {
  const app = await open();
  await app.dispatch(DEEPLINK_OPEN_WEBVIEW, { uri: "https://velora.example/terms" });
  const inside = page.frameLocator("iframe");
  await expect(inside.getByText("Понятно")).toBeVisible();
  // A moment later, since the page goes with the call that it answers.
  await inside.locator("body").evaluate((body) => {
    const go = () => body.ownerDocument.location.assign("services/osago/insurance/step/statusPayment?order=1");
    setTimeout(go, 100);
  });
  await expect(page.getByText("Мы получили ваш платеж!")).toBeVisible();
  await expect(page.getByText("Оформление страховки")).toBeVisible();
  await page.getByText("Хорошо, спасибо").tap();
  await app.isAt("search");
});
