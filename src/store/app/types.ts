import type { AppSlice, SmsCodeNews, UserSlice } from "../slices";
import type { SliceName } from "../types";

/** Action types of the app itself and of its services; a feature keeps its own in its `types.ts`. */
export const APP_INIT = "App/APP_INIT";
export const APP_UPDATE_NET_CONNECTED = "App/APP_UPDATE_NET_CONNECTED";
export const APP_SHOW_ONBOARDING = "App/APP_SHOW_ONBOARDING";
export const APP_CONNECTED_CHAT = "App/APP_CONNECTED_CHAT";
export const APP_DISCONNECT_CHAT = "App/APP_DISCONNECT_CHAT";
export const APP_CHANGE_STATUS_APP = "App/APP_CHANGE_STATUS_APP";
export const APP_FORCE_UPDATE = "App/APP_FORCE_UPDATE";
export const APP_ERROR_REST = "App/APP_ERROR_REST";
export const APP_ERROR_SOCKET = "App/APP_ERROR_SOCKET";
export const APP_START_TUTORIAL = "App/APP_START_TUTORIAL";
export const APP_UPDATE_DELTA_TIME_WITH_SERVER = "App/APP_UPDATE_DELTA_TIME_WITH_SERVER";
export const APP_UPDATE_SOCKET_LOADER = "App/APP_UPDATE_SOCKET_LOADER";
export const APP_SET_PERMISSION = "App/APP_SET_PERMISSION";
export const APP_OPEN_SAFE_DEAL = "App/APP_OPEN_SAFE_DEAL";
export const APP_SEND_SMS_CODE = "App/APP_SEND_SMS_CODE";
export const APP_FIRST_RUN = "App/APP_FIRST_RUN";
export const APP_SAFE_AREA = "APP/APP_SAFE_AREA";

export const IN_APP_UPDATER_SET_APK_NAME = "AppUpdater/IN_APP_UPDATER_SET_APK_NAME";
export const IN_APP_UPDATER_SET_DOWNLOADING_STATUS = "AppUpdater/IN_APP_UPDATER_SET_DOWNLOADING_STATUS";
export const IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS = "AppUpdater/IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS";
export const IN_APP_UPDATER_SET_DOWNLOADING_STATE = "AppUpdater/IN_APP_UPDATER_SET_DOWNLOADING_STATE";
export const CONFIG_UPDATE = "Config/CONFIG_UPDATE";
export const DEEPLINK_OPEN_WEBVIEW = "Deeplink/DEEPLINK_OPEN_WEBVIEW";
export const FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS = "Firebase/FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS";
export const FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS = "Firebase/FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS";
export const FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT = "Firebase/FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT";
export const FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST = "Firebase/FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST";
export const FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS =
  "Firebase/FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS";
export const FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS =
  "Firebase/FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS";

/** Carries over what an earlier version of the app had stored as one entry. */
export const RESET_ROOT_STORAGE = "RESET_ROOT_STORAGE";

/** Sent once per persisted slice and start, also for a slice that has no entry yet. */
export const RESTORE_SLICE = "Persist/RESTORE_SLICE";

declare module "@/store/payloads" {
  interface Payloads {
    [APP_INIT]: undefined;
    [APP_UPDATE_NET_CONNECTED]: { status: boolean };
    [APP_SHOW_ONBOARDING]: undefined;
    [APP_CONNECTED_CHAT]: { user: UserSlice };
    [APP_DISCONNECT_CHAT]: { user: UserSlice; info: object };
    [APP_CHANGE_STATUS_APP]: { isFocused: boolean };
    [APP_FORCE_UPDATE]: undefined;
    [APP_ERROR_REST]: { params: object };
    [APP_ERROR_SOCKET]: { params: object };
    [APP_START_TUTORIAL]: { mod: string };
    /** Milliseconds. */
    [APP_UPDATE_DELTA_TIME_WITH_SERVER]: { delta: number };
    [APP_UPDATE_SOCKET_LOADER]: undefined;
    [APP_SET_PERMISSION]: { add_form?: boolean; [flag: string]: boolean | undefined };
    [APP_OPEN_SAFE_DEAL]: undefined;
    [APP_SEND_SMS_CODE]: SmsCodeNews;
    [APP_FIRST_RUN]: undefined;
    [APP_SAFE_AREA]: { height: number };
    [IN_APP_UPDATER_SET_APK_NAME]: { apkName: string | null };
    [IN_APP_UPDATER_SET_DOWNLOADING_STATUS]: Pick<Downloading, "status">;
    [IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS]: Pick<Downloading, "downloadProgress">;
    [IN_APP_UPDATER_SET_DOWNLOADING_STATE]: Downloading;
    [CONFIG_UPDATE]: { config: AppSlice["config"] };
    [DEEPLINK_OPEN_WEBVIEW]: WebPage;
    [FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS]: AdReview;
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS]: { id: number | string };
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT]: undefined;
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST]: ToastMessage;
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS]: { marketing_label?: string };
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS]: undefined;
    [RESET_ROOT_STORAGE]: { oldState: Record<string, unknown> };
    /** `isAgain`: in place of what was restored before. */
    [RESTORE_SLICE]: { key: SliceName; members?: Record<string, unknown>; isAgain?: boolean };
  }
}

interface Downloading {
  downloadProgress: number;
  status: string | null;
}

/** A page for the screen that shows the web inside the app. */
export interface WebPage {
  uri: string;
  /** The configuration names pages that come without one. */
  title?: string;
}

/** A short notice over whatever is shown. */
export interface ToastMessage {
  text?: string;
  /** Runs when the user taps the notice. */
  method?(): unknown;
  /** Milliseconds. */
  time?: number;
  color?: string;
}

/** What became of an own ad that was checked. */
export interface AdReview {
  id: number;
  review_result?: string;
  review_comments_count?: number;
  is_published?: boolean;
}
