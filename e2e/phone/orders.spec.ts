import { ANNA, CAR, expect, test } from "./harness";

const LINK = "velora://velora.example/payment-details?mdOrder=1001";

test("an order is paid on a page outside of the app, and the way back tells what came of it", async ({
  start,
  stand,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  phone.openLink(LINK);
  await phone.touch("Оплатить");
  const pages = () => phone.given(phone.os === "ios" ? "LinkingManager.openURL" : "IntentAndroid.openURL");
  await expect.poll(() => pages().flat()).toEqual([expect.stringContaining("/payment/?order_id=1001")]);

  await expect(async () => {
    phone.openLink(`${LINK}&r=true`);
    expect(phone.shows("Пожалуйста, подождите")).toBe(true);
  }).toPass();
  await stand.pay("1001");
  await phone.sees("Заказ успешно оплачен");
  await expect.poll(phone.told).toContain("Заказ успешно оплачен");
});
