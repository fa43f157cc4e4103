export const CAPTCHA_REFRESH = "Captcha/CAPTCHA_REFRESH";
export const CAPTCHA_CLOSE = "Captcha/CAPTCHA_CLOSE";
export const CAPTCHA_INPUT = "Captcha/CAPTCHA_INPUT";
export const CAPTCHA_OPEN = "Captcha/CAPTCHA_OPEN";

declare module "@/store/payloads" {
  interface Payloads {
    [CAPTCHA_OPEN]: undefined;
    [CAPTCHA_CLOSE]: undefined;
    [CAPTCHA_REFRESH]: { imgCaptcha: string; idImg: string };
    [CAPTCHA_INPUT]: Pick<CaptchaSlice, "userInput" | "expireAt" | "infoError">;
  }
}

declare module "@/store/types" {
  interface RootState {
    captcha: CaptchaSlice;
  }
}

export interface CaptchaSlice {
  captchaImage: string;
  id: string;
  userInput: string;
  expireAt: string;
  infoError: string;
}
