import { RestV2 } from "@/api";
import { isEmpty } from "@/library/Utils/objects";
import { device } from "@/platform/device";
import { App } from "@/services/App";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";
import {
  TOOLS_SAVE_DEVICE_INFO,
  TOOLS_SAVE_TIME_REQUEST,
  TOOLS_SAVE_TOKENS_IN_DEV,
  TOOLS_SET_INFO,
  type TokenCopies,
} from "../types";

/** Half of what was stored and half of this run, for what was timed in this run. */
const mix = (stored: Record<string, number>, current: Record<string, number> = {}) =>
  Object.fromEntries(
    Object.entries(current).map(([name, ms]) => [name, stored[name] ? Math.trunc((stored[name] + ms) / 2) : ms]),
  );

/** Keeps how long requests take, for reports of failures. */
export const onInitTimeRequests: Action = () => async (dispatch, getState) => {
  const { infoRest, infoSocket } = getState().app;
  const payload = {
    infoRest: mix(infoRest, RestV2.mapTimeRequest),
    infoSocket: mix(infoSocket, App.connections.socket?.mapTimeRequest),
  };
  dispatch({ type: TOOLS_SAVE_TIME_REQUEST, payload });
};

const isKnown = (value: unknown): boolean =>
  typeof value === "object" && value !== null ? !isEmpty(value) : Boolean(value);

/** Describes the device for reports and for the server. What is known already isn't asked again. */
export const getInfoDevice: Action = () => async (dispatch, getState) => {
  const known = getState().app.infoDevice;
  const found = { ...(await device.facts()), user_agent: Platform.userAgent };
  const { abis, ...facts } = Object.fromEntries(
    Object.entries(found).map(([name, value]) => [name, isKnown(known[name]) ? known[name] : value]),
  );
  const device_id = await Platform.getDeviceId();
  const device_info = { device_id, ...facts, version: Platform.viewVersion, abis };
  dispatch({ type: TOOLS_SAVE_DEVICE_INFO, payload: { device_info } });
};

/** Shows developers the tokens in use. They lie in the state only, which is never written with them. */
export const loadDevInfo: Action = () => async (dispatch) => {
  if (Platform.BuildType.isProd) return;
  const [tokenPerma, tokenKavo] = await Promise.all(
    [ClientTokenType.Permanent, ClientTokenType.JWT].map((name) => SecureStorage.getItem(name)),
  );
  const { fcmToken } = Firebase.messaging;
  dispatch({ type: TOOLS_SAVE_TOKENS_IN_DEV, payload: { fcmToken, tokenPerma, tokenKavo } });
};

export const onSetInfo: Action<Partial<TokenCopies>> = (tokens) => async (dispatch, getState) => {
  const { dev } = getState();
  const {
    fcmToken = dev.fcmToken,
    hmsToken = dev.hmsToken,
    tokenPerma = dev.tokenPerma,
    tokenKavo = dev.tokenKavo,
  } = tokens;
  dispatch({ type: TOOLS_SET_INFO, payload: { fcmToken, hmsToken, tokenPerma, tokenKavo } });
};
