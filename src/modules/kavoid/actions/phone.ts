import { errorsOf, isCancelled, RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { isObject } from "@/library/Utils/guards";
import { toMilliseconds } from "@/library/Utils/messages";
import { number } from "@/library/Utils/shapes";
import { identity } from "@/platform/identity";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import { APP_SEND_SMS_CODE } from "@/store/app/types";
import type { SmsCodeNews } from "@/store/slices";
import type { Action, RootState } from "@/store/types";
import { KAVOID_RECREATE_USER, KAVOID_RECREATE_USER_FAILD, KAVOID_RECREATE_USER_SUCCESS } from "../types";
import { offerPushes } from "./sendPushInfo";
import { type LoginEnd, requestInfoUser } from "./user";

const EVENT = ANALYTICS_EVENT_TYPE;

interface CodeRequest {
  /** Ten digits, without the code of the country. */
  phoneNumber: string;
  /** A code has been sent, or an earlier one is still good. */
  onSuccess(): void;
  onError(error: { text: string; code: string }): void;
  /** The user has given up the picture code that the server wanted first. */
  onBack?(): void;
  /** False once the user has left the number: what comes then is only kept for his return. */
  isShown?(): boolean;
  /** He has just solved a picture code. */
  isPassNew?: boolean;
}

/** The pass that the user has got for a picture code; one that has expired is deleted. */
async function readPass({ captcha: { expireAt }, app }: RootState, isNew = false): Promise<string | undefined> {
  const end = toMilliseconds(Number(expireAt)) || Date.parse(expireAt);
  // By the server's clock: the phone's own may be ahead.
  const isGood = isNew || end > Date.now() + app.deltaTimeServer;
  if (isGood) return (await SecureStorage.getItem("tokenCaptcha")) || undefined;
  await SecureStorage.setItem("tokenCaptcha", "");
  return undefined;
}

function isCodeGood({ app }: RootState, phoneNumber: string): boolean {
  const { phoneNumberMapping, sessions } = app.smsCode;
  return (phoneNumberMapping[phoneNumber] ?? 0) > Date.now() && Boolean(sessions?.[phoneNumber]);
}

/**
 * Has a code sent to a phone number, unless the last one is still good. What the server may answer instead:
 *
 * | Error                   | What follows                                                            |
 * | ----------------------- | ----------------------------------------------------------------------- |
 * | "SendCodeIntervalLimit" | the user enters the code that he has, and can ask for another one later |
 * | "SendCodeAttemptsLimit" | the same, but the number is blocked until then                          |
 * | "ResourceExhausted"     | he solves a picture code; then the code is asked for again              |
 * | any other               | he is told why there is none                                            |
 */
export const sendSmsCode: Action<CodeRequest> = (params, func) => async (dispatch, getState) => {
  const { phoneNumber, onSuccess, onError, onBack, isShown = () => true } = params;
  try {
    const news = await requestCode(getState(), params);
    const { phoneNumber: present, blocked, codeBlocked } = getState().app.smsCode;
    dispatch({ type: APP_SEND_SMS_CODE, payload: { ...news, phoneNumber } });
    // That has made it the present number. A user who has gone on to another one stays with that.
    if (!isShown()) dispatch({ type: APP_SEND_SMS_CODE, payload: { phoneNumber: present, blocked, codeBlocked } });
    onSuccess();
  } catch (error) {
    const { code = "", description } = errorsOf(error).at(0) ?? {};
    if (code !== "ResourceExhausted") {
      if (code === "UserNotVerified") Analytics.customEvent(EVENT.CAPTCHA_INPUT_ERROR, { code });
      onError(explain(code, description));
      return;
    }
    const onFinish = () => {
      if (isShown()) void dispatch(sendSmsCode({ ...params, isPassNew: true }, func));
    };
    if (isShown()) void dispatch(func.captcha.onOpenCaptcha({ onBack, onFinish }, func));
  }
};

/** What is known of the number's code from now on. Throws when the user has none. */
async function requestCode(
  state: RootState,
  { phoneNumber, isPassNew, isShown: isWanted }: CodeRequest,
): Promise<SmsCodeNews> {
  if (isCodeGood(state, phoneNumber)) return { blocked: false, codeBlocked: false };
  const request = { phone: `7${phoneNumber}`, captchaToken: await readPass(state, isPassNew) };
  try {
    // Without a network it waits: a number that the user has left by then may be a stranger's.
    const answer = await RestV2.request("startAuthSessionByPhoneV4", request, { isWanted });
    Analytics.customEvent(EVENT.SMS_CODE_SEND);
    const session = { stateAuth: answer.state, sessionId: answer.session_id, nextAttemptIn: answer.next_attempt_in };
    return { ...session, blocked: false, codeBlocked: false };
  } catch (error) {
    const { code, data } = errorsOf(error).at(0) ?? {};
    const nextAttemptIn = isObject(data) ? number(data.next_attempt_in) : undefined;
    const hasCode = code === "SendCodeIntervalLimit" || code === "SendCodeAttemptsLimit";
    if (!hasCode || !nextAttemptIn) throw error;
    return { nextAttemptIn, blocked: code === "SendCodeAttemptsLimit" };
  }
}

function explain(code: string, description?: string): { text: string; code: string } {
  const texts = Config.config.other.recaptcha.errorVariables ?? {};
  if (code === "UserNotVerified")
    return { text: texts.user || I.text("Действие заблокировано, попробуйте позже"), code };
  if (code === "InvalidArgument") return { text: I.text("Некорректный номер телефона"), code };
  const isNoToken = !code && description === "empty token";
  return { text: (isNoToken && texts.token) || texts.notFunction || I.text("Что-то пошло не так"), code: "" };
}

interface CodeCheck {
  code: number;
  canOpenEnterNameAfterLogin?: boolean;
  /** False once the user has given the login up: then he stays a guest. */
  isShown?(): boolean;
  /** `code` is the server's, empty when it gave none. Without it the user's code was right, but the login failed after it. */
  onError(code?: string, data?: unknown): void;
}

export const checkSmsCode: Action<CodeCheck> =
  ({ code, canOpenEnterNameAfterLogin, isShown = () => true, onError }, func) =>
  async (dispatch, getState) => {
    const { sessionId, phoneNumber } = getState().app.smsCode;
    try {
      const deviceId = await Platform.getDeviceId();
      await RestV2.request("getTokenByPhoneCodeV2", { code, sessionId, deviceId }, { isWanted: isShown });
    } catch (error) {
      Analytics.customEvent(EVENT.SMS_CODE_ADD_ERROR);
      const { code: reason = "", data = {} } = errorsOf(error).at(0) ?? {};
      if (reason === "CheckCodeAttemptsLimit" && isShown()) {
        dispatch({ type: APP_SEND_SMS_CODE, payload: { codeBlocked: true, phoneNumber } });
      }
      onError(reason, data);
      return;
    }
    Analytics.customEvent(EVENT.SMS_CODE_ADD_SUCCESS);
    dispatch(offerPushes(func));
    identity?.sendOtherAuth?.("local", true).catch(() => undefined);
    const isIn = await dispatch(requestInfoUser({ canOpenEnterNameAfterLogin, withSmsCode: true, isShown }, func));
    if (isIn) Analytics.customEvent(EVENT.PHONE_END);
    else onError();
  };

/** A page of the product's own site has signed the user in. */
export const authByWebView: Action<{ token: string; jwt: string }> =
  ({ token, jwt }, func) =>
  async (dispatch) => {
    await SecureStorage.setItem(ClientTokenType.Permanent, token);
    await SecureStorage.setItem(ClientTokenType.JWT, jwt);
    const end: LoginEnd = { canOpenEnterNameAfterLogin: false, withSmsCode: false, source: "webview" };
    const isIn = await dispatch(requestInfoUser(end, func));
    Analytics.customEvent(isIn ? EVENT.WEB_VIEW_AUTH_SUCCESS : EVENT.WEB_VIEW_AUTH_ERROR);
    if (isIn) dispatch(offerPushes(func));
  };

/** Gives the phone number a new account; nobody gets into the old one with it any more. */
export const recreateUser: Action<LoginEnd> = (params, func) => async (dispatch, getState) => {
  dispatch({ type: KAVOID_RECREATE_USER });
  try {
    const { sessionId, stateAuth } = getState().app.smsCode;
    const session = { sessionId, state: stateAuth, source: "phone" } as const;
    await RestV2.request("recreateUserV2", session, { isWanted: params.isShown });
    dispatch({ type: KAVOID_RECREATE_USER_SUCCESS });
  } catch (error) {
    dispatch({ type: KAVOID_RECREATE_USER_FAILD });
    // He has left without a connection, and keeps his old account.
    if (isCancelled(error)) return;
    Toast.show(I.text("Не удалось создать аккаунт, попробуйте ещё раз"), I.text("Ошибка"));
    return;
  }
  await dispatch(requestInfoUser({ ...params, source: "phone" }, func));
};
