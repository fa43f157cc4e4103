import type { ScreenOptions } from "@/platform/navigator/types";
import type { RefusedRequest } from "./supportMail";

export const INFO_OPEN = "Info/INFO_OPEN";
export const INFO_CLOSE_ONBOARDING = "Info/INFO_CLOSE_ONBOARDING";
export const INFO_CLOSE = "Info/INFO_CLOSE";
export const INFO_CLOSE_OVERLAY = "Info/INFO_CLOSE_OVERLAY";
export const INFO_OPEN_ERROR = "Info/INFO_OPEN_ERROR";
export const INFO_OPEN_ADD_DOC = "Info/INFO_OPEN_ADD_DOC";
export const INFO_OPEN_ONBOARDING = "Info/INFO_OPEN_ONBOARDING";
export const INFO_OPEN_SEARCH_CAR = "Info/INFO_OPEN_SEARCH_CAR";
export const INFO_CLOSE_AD_COMPLETE = "Info/INFO_CLOSE_AD_COMPLETE";
export const INFO_CLOSE_MODAL_ANALYTICS = "Info/INFO_CLOSE_MODAL_ANALYTICS";
export const INFO_SAVE_DOC_ANALYTICS = "Info/INFO_SAVE_DOC_ANALYTICS";
export const INFO_CLOSE_MODAL = "Info/INFO_CLOSE_MODAL";

declare module "@/store/payloads" {
  interface Payloads {
    [INFO_OPEN]: InfoRequest;
    [INFO_OPEN_ERROR]: InfoRequest;
    [INFO_OPEN_ONBOARDING]: InfoRequest;
    [INFO_OPEN_ADD_DOC]: Omit<InfoRequest, "params">;
    [INFO_CLOSE]: undefined;
    [INFO_CLOSE_ONBOARDING]: undefined;
    [INFO_CLOSE_OVERLAY]: undefined;
    [INFO_CLOSE_AD_COMPLETE]: undefined;
    [INFO_CLOSE_MODAL]: undefined;
    [INFO_OPEN_SEARCH_CAR]: undefined;
    [INFO_CLOSE_MODAL_ANALYTICS]: { isEdit?: boolean } | undefined;
    [INFO_SAVE_DOC_ANALYTICS]: { isEdit?: boolean } | undefined;
  }
}

/** The notices that there are. */
export const InfoMode = {
  adComplete: "adComplete",
  adAddDoc: "adAddDoc",
  error: "error",
  onboarding: "onboarding",
  blockSecurity: "blockSecurity",
} as const;

/** A notice over everything else: which one, and what it tells. */
export interface InfoRequest {
  /** One of `InfoMode`; any other shows nothing. */
  mod: string;
  params?: NoticeParams;
  option?: ScreenOptions;
}

/** What single notices tell of: a refused request, or a road that the user is about to take. */
export interface NoticeParams extends RefusedRequest {
  /** Only "CREDIT" has something to tell. */
  typeOnboarding?: string;
  /** Takes the road that was explained. */
  actionOnboarding?(): void;
}

/** What a feature tells of a call that failed. */
export interface FailedCall {
  /** The action to be run again, by group and name: "chat.onInit". */
  nameAction: string;
  /** What the action was called with. */
  options?: object;
  /** What the report says instead of `options`. */
  infoF?: object;
  /** What was thrown. The user learns of it only when its `isShowErrorApp` is true. */
  error?: unknown;
}

/** A failed call as it waits for the user's choice. */
export interface FailedRequest {
  name: string;
  param?: object;
  infoF?: object;
  error?: unknown;
}
