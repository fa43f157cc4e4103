import {
  IN_APP_UPDATER_SET_APK_NAME,
  IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS,
  IN_APP_UPDATER_SET_DOWNLOADING_STATE,
  IN_APP_UPDATER_SET_DOWNLOADING_STATUS,
} from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { InAppUpdateSlice } from "./types";

export const inAppUpdate = createReducer<InAppUpdateSlice>(
  { apkName: null, downloadingState: { downloadProgress: 0, status: null } },
  {
    [IN_APP_UPDATER_SET_APK_NAME]: (state, { apkName }) => ({ ...state, apkName }),
    [IN_APP_UPDATER_SET_DOWNLOADING_STATUS]: (state, { status }) => ({
      ...state,
      downloadingState: { ...state.downloadingState, status },
    }),
    [IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS]: (state, { downloadProgress }) => ({
      ...state,
      downloadingState: { ...state.downloadingState, downloadProgress },
    }),
    [IN_APP_UPDATER_SET_DOWNLOADING_STATE]: (state, { status, downloadProgress }) => ({
      ...state,
      downloadingState: { status, downloadProgress },
    }),
  },
);
