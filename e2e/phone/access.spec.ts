import { CAPTCHA_OPEN } from "@/modules/captcha/types";
import { PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { ANNA, CAR, expect, test } from "./harness";

test("screen readers hear what can be pressed; the code's picture is drawn by the view that knows its format", async ({
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.sees({ accessibilityRole: "button", accessibilityLabel: "search_btn_searchInput" });
  await phone.dispatch(CAPTCHA_OPEN);
  // The other view has it, and draws no SVG.
  await phone.sees({ accessibilityRole: "image", accessibilityLabel: "Код", resizeMode: undefined });
});

test("one signs in by a typed code, also after its keyboard was hidden", async ({ stand, start }) => {
  const phone = await start({ answers: { "ExpoApplication.applicationId": "ru.velora.app.debug" } });
  await phone.sees(CAR);
  await phone.dispatch(PROFILE_OPEN_KAVO_ID);
  await phone.touch("Ваш номер телефона");
  await phone.type("9000000001");
  await phone.sees("Код из SMS");
  await phone.untilStill();
  phone.hideKeyboard();
  await phone.touch("Код из SMS");
  await phone.type(await stand.codeFor(ANNA));
  await expect.poll(() => phone.isSignedIn()).toBe(true);
});
