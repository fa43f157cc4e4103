import { APP_INIT } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import { CAPTCHA_CLOSE, CAPTCHA_INPUT, CAPTCHA_REFRESH, type CaptchaSlice } from "./types";

export const captcha = createReducer<CaptchaSlice>(
  { captchaImage: "", id: "", userInput: "", expireAt: "", infoError: "" },
  {
    [APP_INIT]: (state) => ({ ...state, captchaImage: "", id: "", userInput: "" }),
    [CAPTCHA_REFRESH]: (state, { imgCaptcha, idImg }) => ({
      ...state,
      captchaImage: imgCaptcha,
      id: idImg,
      userInput: "",
      infoError: "",
    }),
    [CAPTCHA_INPUT]: (state, input) => ({ ...state, ...input }),
    [CAPTCHA_CLOSE]: (state) => ({ ...state, captchaImage: "" }),
  },
);
