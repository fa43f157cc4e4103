import { CAPTCHA_OPEN } from "@/modules/captcha/types";
import { CAR, test } from "./harness";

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
