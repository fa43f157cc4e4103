import { AppUpdater, InAppUpdateDownloadStatus } from "@/services/AppUpdater";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

const { Start, Downloading, Error: Failed, Installing } = InAppUpdateDownloadStatus;

const slStatus = ({ inAppUpdate }: RootState) => inAppUpdate.downloadingState.status;

/** Whether the update may be put off: the configuration may change its mind while the screen is open. */
export const slSkipUpdate = createSelector([({ app }: RootState) => app.config], () => AppUpdater.isSoftUpdate());

export const slInAppDownloadProgress = ({ inAppUpdate }: RootState): number =>
  inAppUpdate.downloadingState.downloadProgress;

export const slInAppDownloadingApp = (state: RootState): boolean =>
  slStatus(state) === Start || slStatus(state) === Downloading;

export const slInAppDownloadingError = (state: RootState): boolean => slStatus(state) === Failed;

export const slInAppInstalling = (state: RootState): boolean => slStatus(state) === Installing;
