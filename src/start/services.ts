import { log } from "@/library/log";
import {
  Analytics,
  App,
  AppUpdater,
  Clickstream,
  Config,
  Cookie,
  Deeplink,
  Firebase,
  Kavoscope,
  Performance,
  Platform,
} from "@/services";
import { isWelcomeDue } from "@/services/App";
import { FirstScreen } from "@/services/FirstScreen";
import { NetworkInfo } from "@/services/NetworkInfo";
import { SplashScreen } from "@/services/SplashScreen";
import { UserPermissions } from "@/services/UserPermissions";
import { Ziraderiror } from "@/services/Ziraderiror";
import type { AppStore } from "@/store/types";

/**
 * What needs neither the store nor the configuration. The order: network state, crash reports, performance traces, the
 * platform, and then the flow of network events.
 */
export async function initSimpleServices(): Promise<void> {
  NetworkInfo.init();
  Ziraderiror.init();
  await Performance.init({ ziraderiror: Ziraderiror });
  await Platform.init();
  NetworkInfo.start();
}

/**
 * What works on the store, once the persisted `app` slice is there. Configuration, links and push messages are waited
 * for in this order; the others start side by side after them, the app service last.
 */
export async function initServices(store: AppStore): Promise<void> {
  await Config.init(store, { onRemoteConfigLoaded: () => Deeplink.regenerateDeeplinkHandlers() });
  await Deeplink.init(store);
  await Firebase.init(store);
  Cookie.init();
  UserPermissions.init();
  Clickstream.init(store);
  AppUpdater.init(store);
  Analytics.init();
  Kavoscope.init(store);
  await App.init(store);
  // Until then there is nothing below the launch screen.
  await FirstScreen.due.reached();
  if (isWelcomeDue(store)) await FirstScreen.covered.reached();
  SplashScreen.rebootOptions();
  SplashScreen.hide();
  log("@app", "SplashScreen");
}
