import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { AppUpdater } from "@/services/AppUpdater";
import { Clickstream } from "@/services/Clickstream";
import { Cookie } from "@/services/Cookie";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { UserPermissions } from "@/services/UserPermissions";
import { type AppContext, run, runAside } from "./context";
import { loadInfo, main } from "./loading";
import { StartupActions } from "./StartupActions";

/** Brings up the other services in their order, then loads what the app shows. */
export async function start(app: AppContext): Promise<void> {
  log("@app", "start");
  const deviceId = await Platform.getDeviceId();
  AppUpdater.start();
  Cookie.start();
  UserPermissions.start();
  Firebase.start();

  const { isAutotest, isProd } = Platform.BuildType;
  Deeplink.onGetInitialURL(() => {
    if (!isAutotest) runAside("startupActions", StartupActions.runActions());
  });
  runAside("notificationListener", Firebase.messaging.notificationListener());
  Analytics.start({ deviceId });
  Clickstream.start();

  const { store, func } = app;
  await run(app, func.tools.onInit, {});
  // Such a link may switch the servers that the next requests go to.
  if (!isProd) await Deeplink.waitForDeeplinkExecution();
  if (store.getState().app.isFirstRun) Analytics.customEvent(ANALYTICS_EVENT_TYPE.FIRST_OPEN_APP, {});
  Firebase.messaging.setIsReady();

  // The calls that need the session wait for it on their own.
  if (store.getState().options.isAuth) void RestV2.refresh();
  else void RestV2.logoutClient();
  runAside("loadInfo", loadInfo(app));
  runAside("main", main(app));
  log("@app", "start", "finish");
}
