import { PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { ANNA, CAR, expect, test } from "./harness";

test("a wrong code is told once", async ({ stand, start }) => {
  const phone = await start({ answers: { "ExpoApplication.applicationId": "ru.velora.app.debug" } });
  await phone.sees(CAR);
  await phone.dispatch(PROFILE_OPEN_KAVO_ID);
  await phone.touch("Ваш номер телефона");
  await phone.type("9000000001");
  await phone.sees("Код из SMS");
  await expect.poll(async () => (await stand.codes())["79000000001"]).toBeDefined();
  await phone.type("000000");
  await expect.poll(phone.told).toEqual(["Неверный код"]);
});

test("the escape gesture closes what lies over a screen on iPhones, as the back key does on Android", async ({
  os,
  stand,
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.run(({ Navigation }) => Navigation.showOverlay("blockedinput", {}, { info: "Так надо" }));
  await phone.sees("Так надо");
  await phone.untilStill();
  if (os === "ios") phone.escape();
  else phone.goBack();
  await expect.poll(() => phone.shows("Так надо")).toBe(false);
});
