import { dismissModal, type Feature, modal, notBuiltScreen } from "@/feature";
import { Platform } from "@/services/Platform";
import { captcha as reducer } from "./reducer";
import { CAPTCHA_CLOSE, CAPTCHA_OPEN } from "./types";

/** The picture code that the server may ask for before it sends a login code. */
export const captcha = {
  screens: { captcha: notBuiltScreen("captcha", CAPTCHA_CLOSE) },
  slices: { captcha: reducer },
  stored: { captcha: { skip: ["captchaImage", "id", "userInput", "infoError"] } },
  nav: {
    [CAPTCHA_OPEN]: modal("captcha", {
      options: () => ({
        modalPresentationStyle: Platform.PlatformType.isIos ? "overFullScreen" : "overCurrentContext",
        modalTransitionStyle: "crossDissolve",
      }),
    }),
    [CAPTCHA_CLOSE]: dismissModal("captcha"),
  },
} satisfies Feature;
