import {
  IN_APP_UPDATER_SET_APK_NAME,
  IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS,
  IN_APP_UPDATER_SET_DOWNLOADING_STATE,
  IN_APP_UPDATER_SET_DOWNLOADING_STATUS,
} from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { InAppUpdateSlice } from "./types";

type Downloading = InAppUpdateSlice["downloadingState"];

export const inAppUpdate = createReducer<InAppUpdateSlice>(
  { apkName: null, downloadingState: { downloadProgress: 0, status: null } },
  {
    [IN_APP_UPDATER_SET_APK_NAME]: (state, { apkName }: { apkName: string | null }) => ({ ...state, apkName }),
    [IN_APP_UPDATER_SET_DOWNLOADING_STATUS]: (state, { status }: Downloading) => ({
      ...state,
      downloadingState: { ...state.downloadingState, status },
    }),
    [IN_APP_UPDATER_SET_DOWNLOADING_PROGRESS]: (state, { downloadProgress }: Downloading) => ({
      ...state,
      downloadingState: { ...state.downloadingState, downloadProgress },
    }),
    [IN_APP_UPDATER_SET_DOWNLOADING_STATE]: (state, { status, downloadProgress }: Downloading) => ({
      ...state,
      downloadingState: { status, downloadProgress },
    }),
  },
);
