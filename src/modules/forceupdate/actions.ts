import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { functionFast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { AppUpdater, UpdateAppActionType } from "@/services/AppUpdater";
import { IN_APP_UPDATER_SET_DOWNLOADING_STATE } from "@/store/app/types";
import type { Action } from "@/store/types";
import { FORCEUPDATE_CLOSE } from "./types";

const HOLD_MS = 1000;

/** The next question comes days after this moment. */
const onClose: Action = () => async (dispatch) => {
  dispatch({ type: FORCEUPDATE_CLOSE, payload: { time: Date.now() } });
  dispatch({ type: IN_APP_UPDATER_SET_DOWNLOADING_STATE, payload: { status: null, downloadProgress: 0 } });
};

const onSkipUpdate: Action = (_params, func) => async (dispatch) => {
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.TAP_SKIP_UPDATE_APP);
  await dispatch(onClose({}, func));
};

/** A download is followed on the screen; a page of a store opens in its place. */
const onUpdateApp: Action = (_params, func) => async (dispatch) => {
  const update = async () => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.TAP_UPDATE_APP);
    const isDownload = AppUpdater.getAppUpdateStrategy() === UpdateAppActionType.DownloadApp;
    if (isDownload && AppUpdater.isAppDownloaded()) return AppUpdater.installApp();
    if (!isDownload) await dispatch(onClose({}, func));
    return AppUpdater.updateApp();
  };
  await functionFast(
    "updateApp",
    () => update().catch((error) => log.warn("@func", "forceupdate.onUpdateApp", String(error))),
    HOLD_MS,
  );
};

export const forceupdateActions = { onUpdateApp, onSkipUpdate, onClose };

declare module "@/store/methods" {
  interface MethodRegistry {
    forceupdate: typeof forceupdateActions;
  }
}
