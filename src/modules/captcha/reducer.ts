import { APP_INIT } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { CaptchaSlice } from "./types";

export const captcha = createReducer<CaptchaSlice>(
  { captchaImage: "", id: "", userInput: "", expireAt: "", infoError: "" },
  { [APP_INIT]: (state) => ({ ...state, captchaImage: "", id: "", userInput: "" }) },
);
