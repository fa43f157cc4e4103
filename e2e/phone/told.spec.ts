import { LISTCHAT_LOAD_BADGE_SUCCESS } from "@/modules/listchat/types";
import { PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { ANNA, CAR, expect, test } from "./harness";

test("a wrong code is told", async ({ stand, start }) => {
  const phone = await start({ answers: { "ExpoApplication.applicationId": "ru.velora.app.debug" } });
  await phone.sees(CAR);
  await phone.dispatch(PROFILE_OPEN_KAVO_ID);
  await phone.touch("Ваш номер телефона");
  await phone.type("9000000001");
  await phone.sees("Код из SMS");
  await expect.poll(async () => (await stand.codes())["79000000001"]).toBeDefined();
  await phone.type("000000");
  // A slow login tells before that what it is doing.
  await expect.poll(() => phone.told().at(-1)).toBe("Неверный код");
});

test("an answer in the open chat is told once, and elsewhere named on the tab", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  const channel = "chat_501_car_select";
  await phone.run(({ Deeplink }, key) => Deeplink.onLinking(`velora://velora.example/chat/${key}`), channel);
  await phone.sees("chat_textInput");
  await phone.untilStill();
  const answer = { id: "answer", t: "default", d: { text: "Приезжайте!" }, ts: Date.now(), user_id: 1 };
  await stand.event(channel, answer);
  await expect.poll(phone.told).toEqual(["Помощник: Приезжайте!"]);

  phone.goBack();
  await expect.poll(() => phone.run(({ store }) => store.getState().chat.targetIdChat)).toBe("");
  await phone.dispatch(LISTCHAT_LOAD_BADGE_SUCCESS, { badge: {} });
  await stand.event("user_events:501", { name: "new_msg", channel, user_id: 1 });
  await phone.sees({ accessibilityLabel: "Чат, есть новое" });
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
