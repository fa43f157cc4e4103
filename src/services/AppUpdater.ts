import { connections } from "@/library/connections";
import { ANALYTICS_EVENT_TYPE, EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { packages } from "@/platform/packages";
import type { PackageProgress } from "@/platform/types";
import { ui } from "@/platform/ui";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { IN_APP_UPDATER_SET_APK_NAME, IN_APP_UPDATER_SET_DOWNLOADING_STATE } from "@/store/app/types";
import type { AppStore } from "@/store/types";

const withoutSuffix = (version: string): string => version.split("-")[0];

/** The digits of a version as one number: "2.15.0-rc1" gives 2150. */
export const getVersion = (version: string | null | undefined): number =>
  Number(withoutSuffix(version || "").replaceAll(".", ""));

/** Above 0 when the first version is newer. Versions without dots are compared as whole numbers. */
export function compareVersions(first: string, second: string): number {
  const texts = [first, second].map(withoutSuffix);
  if (!texts.every((text) => text.includes("."))) return getVersion(first) - getVersion(second);
  const [ours, theirs] = texts.map((text) => text.split(".").map(Number));
  const length = Math.max(ours.length, theirs.length);
  return Array.from({ length }, (_, part) => (ours[part] ?? 0) - (theirs[part] ?? 0)).find(Boolean) ?? 0;
}

export const RuStoreStatusUpdate = {
  DOWNLOADED: "DOWNLOADED",
  DOWNLOADING: "DOWNLOADING",
  PENDING: "PENDING",
  FAILED: "FAILED",
  INSTALLING: "INSTALLING",
  UNKNOWN: "UNKNOWN",
} as const;

type Flow = keyof typeof packages.ruStore;

const start = async (flow: Flow): Promise<boolean> =>
  Platform.PlatformType.isAndroid ? packages.ruStore[flow]() : false;

/** The update flows of the store's own kit, which only Android has. */
export const RuStoreSDK = {
  onDownloadUpdateStatus(callback: (event: { status: string; progress: number }) => void): void {
    if (Platform.PlatformType.isAndroid) packages.onRuStore(callback);
  },
  onStartUpdateFlowSilent: () => start("startUpdateFlowSilent"),
  onStartUpdateFlowFlexible: () => start("startUpdateFlowFlexible"),
  onStartUpdateFlowImmediate: () => start("startUpdateFlowImmediate"),
};

/** The ways to update that the remote configuration can name for a store. */
export const UpdateAppActionType = { DownloadApp: "DownloadApp", OpenLink: "OpenLink" } as const;

type UpdateAction =
  | { actionType: typeof UpdateAppActionType.DownloadApp; data: Record<string, unknown> }
  | { actionType: typeof UpdateAppActionType.OpenLink; data: string };

/** What the remote configuration tells apps from one store to do. Nobody has checked it: what can't be done is nothing. */
function readAction(given: unknown): UpdateAction | undefined {
  if (!isObject(given)) return undefined;
  const { actionType, data } = given;
  // The store's own flow needs no data.
  if (actionType === UpdateAppActionType.DownloadApp) return { actionType, data: isObject(data) ? data : {} };
  return actionType === UpdateAppActionType.OpenLink && typeof data === "string" && data
    ? { actionType, data }
    : undefined;
}

export const InAppUpdateDownloadStatus = {
  Start: "Start",
  Downloading: "Downloading",
  End: "End",
  Error: "Error",
  Installing: "Installing",
} as const;
type DownloadStatus = keyof typeof InAppUpdateDownloadStatus;

const { Start, Downloading, End, Error: Failed, Installing } = InAppUpdateDownloadStatus;

/** Knows whether the user should update the app, and does it the way of the store that the app came from. */
export class AppUpdaterService {
  /** The store's own flow is tried first, until it has failed once. */
  hasFirstRuStore = true;
  private store: AppStore | undefined;

  readonly getVersion = getVersion;

  private get action(): UpdateAction | undefined {
    return readAction(Config.config.constants.updateAppLinks[Platform.appInstallSource]);
  }

  init(store: AppStore): void {
    log("@appUpdater", "init");
    this.store = store;
  }

  start(): void {
    log("@appUpdater", "start");
    if (!Platform.PlatformType.isAndroid) return;
    packages.onProgress((event) => this.onPackage(event));
    RuStoreSDK.onDownloadUpdateStatus((event) => this.onRuStore(event));
  }

  /** Whether to show the update screen now. */
  async checkUpdate(): Promise<boolean> {
    log("@appUpdater", "checkUpdate");
    const { versionAppStore } = Config.config.constants;
    const installed = Platform.viewVersion;
    const isNewer = getVersion(versionAppStore) > 0 && compareVersions(versionAppStore, installed) > 0;
    if (!isNewer || !this.action || !this.store) return false;
    const { lastDate } = this.store.getState().options.optionsForceUpdate;
    const { timeForceUpdateApp } = Config.getConstants("timeConstant");
    return lastDate <= Date.now() - timeForceUpdateApp || !this.isSoftUpdate();
  }

  /** Whether the installed version still works, so that the update can be put off. */
  isSoftUpdate(): boolean {
    // A text that is no version supports all of them.
    return !(compareVersions(Config.config.constants.versionMinSupport, Platform.viewVersion) > 0);
  }

  async updateApp(): Promise<void> {
    log("@appUpdater", "updateApp");
    const { action } = this;
    if (action?.actionType === UpdateAppActionType.DownloadApp) {
      if (await this.isLeftToRuStore()) return;
      packages.downloadApp(action.data);
    } else if (action) {
      await connections.onLinking?.(action.data);
    }
  }

  /** Never rejects: a package that can't be installed has to be downloaded anew. */
  async installApp(): Promise<void> {
    const apkName = this.store?.getState().inAppUpdate.apkName;
    if (!apkName) return;
    try {
      await packages.installApp(apkName);
    } catch (error) {
      log.warn("@appUpdater", "not installed", String(error));
      this.fail("app_update_error");
    }
  }

  isAppDownloaded(): boolean {
    const state = this.store?.getState().inAppUpdate;
    return state?.downloadingState.status === End && state.apkName !== null;
  }

  getAppUpdateStrategy(): string | undefined {
    return this.action?.actionType;
  }

  setApkName(apkName: string | null): void {
    this.store?.dispatch({ type: IN_APP_UPDATER_SET_APK_NAME, payload: { apkName } });
  }

  setDownloadState(status: DownloadStatus | null, downloadProgress: number): void {
    this.store?.dispatch({ type: IN_APP_UPDATER_SET_DOWNLOADING_STATE, payload: { status, downloadProgress } });
  }

  private async isLeftToRuStore(): Promise<boolean> {
    if (!this.hasFirstRuStore) return false;
    const isStarted = await RuStoreSDK.onStartUpdateFlowSilent().catch(() => false);
    // If the flow reported a failure meanwhile, the download has already been started.
    return isStarted || !this.hasFirstRuStore;
  }

  private show(status: DownloadStatus, progress: number, apkName: string | null): void {
    ui.batch(() => {
      this.setDownloadState(status, progress);
      this.setApkName(apkName);
    });
  }

  private fail(type: string): void {
    Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_ERROR, { type });
    this.show(Failed, 0, null);
  }

  private onPackage({ status, progress, apkFileName = "" }: PackageProgress): void {
    if (status === Start) this.show(Start, progress, null);
    if (status === Downloading) this.setDownloadState(Downloading, progress);
    if (status === End) {
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.IN_APP_UPDATE_APP_DOWNLOAD_APK_SUCCESS, {
        type: "app_update_downloaded_success",
      });
      this.show(End, 100, apkFileName);
      void this.installApp();
    }
    if (status === Failed) this.fail("app_update_error");
  }

  private onRuStore({ status, progress }: { status: string; progress: number }): void {
    if (status === RuStoreStatusUpdate.PENDING) this.show(Start, progress, null);
    if (status === RuStoreStatusUpdate.DOWNLOADING) this.setDownloadState(Downloading, progress);
    if (status === RuStoreStatusUpdate.DOWNLOADED) {
      const type = "app_update_downloaded_success_ru_store";
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.IN_APP_UPDATE_APP_DOWNLOAD_APK_SUCCESS, { type });
    }
    if (status === RuStoreStatusUpdate.INSTALLING) this.show(Installing, progress, null);
    if (status === RuStoreStatusUpdate.FAILED) {
      this.fail("app_update_error_ru_store");
      this.hasFirstRuStore = false;
      void this.updateApp();
    }
  }
}

export const AppUpdater = new AppUpdaterService();
