export const CAPTCHA_REFRESH = "Captcha/CAPTCHA_REFRESH";
export const CAPTCHA_CLOSE = "Captcha/CAPTCHA_CLOSE";
export const CAPTCHA_INPUT = "Captcha/CAPTCHA_INPUT";
export const CAPTCHA_OPEN = "Captcha/CAPTCHA_OPEN";

export interface CaptchaSlice {
  captchaImage: string;
  id: string;
  userInput: string;
  expireAt: string;
  infoError: string;
}
