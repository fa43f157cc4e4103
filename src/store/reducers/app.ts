import {
  APP_CHANGE_STATUS_APP,
  APP_CONNECTED_CHAT,
  APP_DISCONNECT_CHAT,
  APP_FIRST_RUN,
  APP_INIT,
  APP_SAFE_AREA,
  APP_SEND_SMS_CODE,
  APP_SET_PERMISSION,
  APP_START_TUTORIAL,
  APP_UPDATE_DELTA_TIME_WITH_SERVER,
  APP_UPDATE_NET_CONNECTED,
  APP_UPDATE_SOCKET_LOADER,
  CONFIG_UPDATE,
  RESET_ROOT_STORAGE,
} from "../app/types";
import { createReducer, takeOld } from "../createReducer";
import type { AppSlice, SmsCodeNews } from "../slices";

const initial = (): AppSlice => ({
  isNetConnected: true,
  isConnectSocket: false,
  isLoaderConnectSocket: false,
  isShowOnboarding: true,
  safeArea: { isExist: false, height: 0 },
  isFirstRun: true,
  isShowInfoWelcomAd: true,
  infoDevice: {},
  infoRest: {},
  infoSocket: {},
  config: {},
  dateFirstOpen: Date.now(),
  tutorials: { ad: false },
  pollsCompleted: {},
  deltaTimeServer: 0,
  smsCode: {
    stateAuth: "",
    sessionId: "",
    allowNextSendTimestamp: null,
    blocked: false,
    codeBlocked: false,
    phoneNumberMapping: {},
  },
});

const noSmsCode = initial().smsCode;

const socketOff = (state: AppSlice): AppSlice => ({ ...state, isConnectSocket: false });
const onboardingOff = (state: AppSlice): AppSlice => ({ ...state, isShowOnboarding: false });

/** Screens measure the inset at different moments: the largest one counts. */
const growSafeArea = (state: AppSlice, { height }: { height: number }): AppSlice =>
  height > 0 && height > state.safeArea.height ? { ...state, safeArea: { isExist: true, height } } : state;

function updateSmsCode(state: AppSlice, news: SmsCodeNews): AppSlice {
  const { smsCode } = state;
  const { phoneNumber } = news;
  const next = news.nextAttemptIn ? Date.now() + news.nextAttemptIn * 1000 : null;
  const mapping = smsCode.phoneNumberMapping ?? {};
  const isOther = phoneNumber !== undefined && phoneNumber !== smsCode.phoneNumber;
  const known = smsCode.sessions?.[phoneNumber ?? ""] ?? (isOther ? noSmsCode : smsCode);
  const session = { stateAuth: news.stateAuth || known.stateAuth, sessionId: news.sessionId || known.sessionId };
  return {
    ...state,
    smsCode: {
      ...smsCode,
      ...session,
      allowNextSendTimestamp: next,
      blocked: news.blocked ?? false,
      codeBlocked: news.codeBlocked ?? (!isOther && smsCode.codeBlocked),
      phoneNumber,
      phoneNumberMapping: phoneNumber && next !== null ? { ...mapping, [phoneNumber]: next } : mapping,
      ...(phoneNumber && news.sessionId && { sessions: { ...smsCode.sessions, [phoneNumber]: session } }),
    },
  };
}

export const app = createReducer<AppSlice>(initial, {
  [RESET_ROOT_STORAGE]: takeOld("app"),
  [CONFIG_UPDATE]: (state, { config }) => ({ ...state, config: { ...config } }),
  [APP_UPDATE_DELTA_TIME_WITH_SERVER]: (state, { delta }) => ({ ...state, deltaTimeServer: delta }),
  [APP_SET_PERMISSION]: (state, { add_form }) => ({
    ...state,
    tutorials: { ...state.tutorials, ad: add_form !== false && Boolean(state.tutorials.ad) },
  }),
  [APP_START_TUTORIAL]: (state, { mod }) => ({ ...state, tutorials: { ...state.tutorials, [mod]: true } }),
  "Adsubmission/ADSUBMISSION_SHOW_WELCOME_IS_AUTH": (state) => ({ ...state, isShowInfoWelcomAd: false }),
  "Tools/TOOLS_SAVE_TIME_REQUEST": (state, { infoRest, infoSocket }) => ({
    ...state,
    infoRest: { ...state.infoRest, ...infoRest },
    infoSocket: { ...state.infoSocket, ...infoSocket },
  }),
  [APP_UPDATE_SOCKET_LOADER]: (state) => ({ ...state, isLoaderConnectSocket: true }),
  [APP_FIRST_RUN]: (state) => ({ ...state, isFirstRun: false }),
  [APP_INIT]: socketOff,
  [APP_DISCONNECT_CHAT]: socketOff,
  [APP_CONNECTED_CHAT]: (state) => ({ ...state, isConnectSocket: true, isLoaderConnectSocket: false }),
  [APP_CHANGE_STATUS_APP]: (state, { isFocused }) => ({ ...state, isAppFocused: isFocused }),
  "Tools/TOOLS_SAVE_DEVICE_INFO": (state, { device_info }) => ({ ...state, infoDevice: { ...device_info } }),
  "Onboarding/ONBOARDING_DISABLE": onboardingOff,
  "Onboarding/ONBOARDING_CLOSE": onboardingOff,
  [APP_SAFE_AREA]: growSafeArea,
  "Onboarding/ONBOARDING_FIND_SAFEAREA": growSafeArea,
  [APP_UPDATE_NET_CONNECTED]: (state, { status }) => ({ ...state, isNetConnected: status }),
  [APP_SEND_SMS_CODE]: updateSmsCode,
  "Polls/POLLS_SET_POLL_COMPLETE": (state, { name }) => ({
    ...state,
    pollsCompleted: { ...state.pollsCompleted, [name]: true },
  }),
});
