import { dismissModal, type Feature, laterCode, modal } from "@/feature";
import { Platform } from "@/services/Platform";
import { captcha as reducer } from "./reducer";
import { CAPTCHA_CLOSE, CAPTCHA_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The picture code that the server may ask for before it sends a login code. */
export const captcha = {
  actions: { captcha: group("captchaActions") },
  screens: { captcha: screen("CaptchaScreen") },
  slices: { captcha: reducer },
  stays: { captcha: { why: "the device has passed it, whoever signs in", members: ["expireAt"] } },
  stored: { captcha: { skip: ["captchaImage", "id", "userInput", "infoError"] } },
  open: { captcha: { why: "only says until when it is passed" } },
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
