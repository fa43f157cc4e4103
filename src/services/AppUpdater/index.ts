export { AppUpdater, AppUpdaterService, InAppUpdateDownloadStatus, UpdateAppActionType } from "./AppUpdaterService";
export { RuStoreSDK, RuStoreStatusUpdate } from "./RuStoreSDK";
