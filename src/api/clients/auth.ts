import { defineClient } from "./frame";

export enum AuthLevel {
  AUTH_LEVEL_UNSPECIFIED = 0,
  AUTH_LEVEL_BASIC = 1,
  AUTH_LEVEL_EXTENDED = 2,
}

export const createAuthAPI = defineClient(
  "startAuthSession",
  "startAuthSessionV3",
  "startAuthSessionByPhoneWithCaptcha",
  "startAuthSessionByPhoneWithCaptchaV2",
  "getToken",
  "getTokenByPhoneCode",
  "authenticateByToken",
  "authenticateByDeviceID",
  "authenticateByLoginPassword",
  "authenticateByEmailPassword",
  "oauth2GetAuthUri",
  "oauth2AuthByCode",
  "upgradeUser",
  "recreateUser",
  "getTokenByUser",
);
