import { INFO_CLOSE, INFO_OPEN, InfoMode } from "@/modules/info/types";
import { expect, test } from "./harness";

test("every notice is drawn, and that of a block hands the system a mail to support", async ({ start, os }) => {
  const phone = await start();
  for (const [mod, title] of [
    [InfoMode.error, "Что-то пошло не так"],
    [InfoMode.adComplete, "Ваше объявление создано!"],
    [InfoMode.adAddDoc, "Добавьте свои документы"],
  ] as const) {
    await phone.dispatch(INFO_OPEN, { mod });
    await phone.sees(title);
    await phone.dispatch(INFO_CLOSE);
    await phone.isAt("search");
  }

  await phone.dispatch(INFO_OPEN, { mod: InfoMode.blockSecurity, params: { requestId: "r-77" } });
  await phone.touch("Отправить");
  const openUrl = os === "ios" ? "LinkingManager.openURL" : "IntentAndroid.openURL";
  await phone.untilCalled(openUrl);
  const [[link]] = phone.given(openUrl);
  expect(new URL(String(link)).searchParams.get("body")).toContain("ID запрос:r-77");
});
