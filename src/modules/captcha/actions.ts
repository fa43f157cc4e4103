import { errorsOf, RestV2 } from "@/api";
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
// biome-ignore lint/plugin: whoever opens the captcha sets it anew
let waiting: Waiting = {};

const onOpenCaptcha: Action<Waiting> = (callbacks) => async (dispatch) => {
  waiting = callbacks;
  dispatch({ type: CAPTCHA_OPEN });
};

/** Resolves to false when no picture has come. */
const onRequestImage: Action<object, Promise<boolean>> = () => async (dispatch) => {
  try {
    const { content, id } = await RestV2.request("getCaptchaImage");
    dispatch({ type: CAPTCHA_REFRESH, payload: { imgCaptcha: content, idImg: id } });
    return true;
  } catch {
    return false;
  }
};

const onRefresh: Action<object, Promise<boolean>> = (params, func) => async (dispatch) => {
  const hasCome = await dispatch(onRequestImage(params, func));
  Analytics.customEvent(EVENT.CLICK_ANOTHER_CAPTCHA_IMAGE);
  return hasCome;
};

const onCancel: Action = () => async (dispatch) => {
  dispatch({ type: CAPTCHA_CLOSE });
  Analytics.customEvent(EVENT.CLICK_CAPTCHA_CANCEL);
  const { onBack } = waiting;
  waiting = {};
  onBack?.();
};

/** Resolves to false when the code could not be checked. */
const onInput: Action<{ userInput: string }, Promise<boolean>> =
  ({ userInput }, func) =>
  async (dispatch, getState) => {
    const { id, expireAt } = getState().captcha;
    const asker = waiting;
    try {
      const { token, expire_at = "" } = await RestV2.request("verifyCaptcha", { id, input: userInput });
      await SecureStorage.setItem("tokenCaptcha", token);
      dispatch({ type: CAPTCHA_INPUT, payload: { userInput, expireAt: String(expire_at), infoError: "" } });
    } catch (error) {
      const isWrong = errorsOf(error).at(0)?.code === "InvalidArgument";
      if (!isWrong) return false;
      if (asker !== waiting) return true;
      const hasCome = await dispatch(onRequestImage({}, func));
      const infoError = I.text("Неправильный ввод");
      dispatch({ type: CAPTCHA_INPUT, payload: { userInput: "", expireAt, infoError } });
      return hasCome;
    }
    // The user has cancelled meanwhile: the pass is good for his next try.
    if (asker !== waiting) return true;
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
