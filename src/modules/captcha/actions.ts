import { isRequestFailure, RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Analytics } from "@/services/Analytics";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";
import { CAPTCHA_CLOSE, CAPTCHA_INPUT, CAPTCHA_OPEN, CAPTCHA_REFRESH } from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

interface Waiting {
  onBack?(): void;
  onFinish?(): void;
}
/** What asked for the code goes on with these. */
let waiting: Waiting = {};

const onOpenCaptcha: Action<Waiting> = (callbacks) => async (dispatch) => {
  waiting = callbacks;
  dispatch({ type: CAPTCHA_OPEN });
};

/** Resolves when the request has ended either way. */
const onRequestImage: Action = () => async (dispatch) => {
  try {
    const { content, id } = await RestV2.request("getCaptchaImage");
    dispatch({ type: CAPTCHA_REFRESH, payload: { imgCaptcha: content, idImg: id } });
  } catch {
    // The user sees no picture and can ask for another one.
  }
};

const onRefresh: Action = (params, func) => async (dispatch) => {
  await dispatch(onRequestImage(params, func));
  Analytics.customEvent(EVENT.CLICK_ANOTHER_CAPTCHA_IMAGE);
};

const onCancel: Action = () => async (dispatch) => {
  dispatch({ type: CAPTCHA_CLOSE });
  Analytics.customEvent(EVENT.CLICK_CAPTCHA_CANCEL);
  waiting.onBack?.();
};

/** Resolves to false when the code could not be checked. */
const onInput: Action<{ userInput: string }, Promise<boolean>> =
  ({ userInput }, func) =>
  async (dispatch, getState) => {
    const { id, expireAt } = getState().captcha;
    try {
      const { token, expire_at = "" } = await RestV2.request("verifyCaptcha", { id, input: userInput });
      await SecureStorage.setItem("tokenCaptcha", token);
      dispatch({ type: CAPTCHA_INPUT, payload: { userInput, expireAt: String(expire_at), infoError: "" } });
    } catch (error) {
      const isWrong = isRequestFailure(error) && error.data?.errors?.at(0)?.code === "InvalidArgument";
      if (!isWrong) return false;
      await dispatch(onRequestImage({}, func));
      const infoError = I.text("Неправильный ввод");
      dispatch({ type: CAPTCHA_INPUT, payload: { userInput: "", expireAt, infoError } });
      return true;
    }
    dispatch({ type: CAPTCHA_CLOSE });
    Analytics.customEvent(EVENT.CLICK_CAPTCHA_CONFIRMATION);
    waiting.onFinish?.();
    return true;
  };

export const captchaActions = { onOpenCaptcha, onRequestImage, onRefresh, onCancel, onInput };

declare module "@/store/methods" {
  interface MethodRegistry {
    captcha: typeof captchaActions;
  }
}
