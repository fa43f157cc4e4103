import { createReducer } from "../createReducer";
import type { AppSlice } from "../types";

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

export const app = createReducer<AppSlice>(initial, {});
