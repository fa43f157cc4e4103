import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { functionLast } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import type { AppStateName } from "@/platform/types";
import { Firebase } from "@/services/Firebase";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { SplashScreen } from "@/services/SplashScreen";
import { APP_CHANGE_STATUS_APP } from "@/store/app/types";
import { initChat } from "./chat";
import { type AppContext, run, runAside } from "./context";
import { learnTime } from "./loading";

const SPLASH_MS = 1000;

const setFocused = ({ store }: AppContext, isFocused: boolean) =>
  store.dispatch({ type: APP_CHANGE_STATUS_APP, payload: { isFocused } });

function wakeUp(app: AppContext): void {
  const { store, func } = app;
  log("@app", "app wake up");
  const { app: state, options } = store.getState();
  if (options.isAuth) void RestV2.refresh();
  // The user may have set the device's clock.
  void store.dispatch(learnTime());
  if (!state.isConnectSocket) runAside("initChat", initChat(app));
  void run(app, func.adsubmission.onSendUnsent, {});
  void run(app, func.favorites.onSendUnsent, {});
  if (Navigation.getTargetScreen() === "adList") void run(app, func.adList.onLoadAdsInit, { isFon: true });
  functionLast("app_onGetCreditInfo", () => run(app, func.offers.onGetCreditInfo, { isFon: true }));
  runAside("notificationListener", Firebase.messaging.notificationListener());
  functionLast("listenerBackground", SplashScreen.hide, SPLASH_MS);
}

/** Whoever comes back to an open chat reads what came meanwhile: the other side learns of it now. */
function readOn(app: AppContext): void {
  const { app: state, chat } = app.store.getState();
  if (state.isConnectSocket && chat.targetIdChat) void run(app, app.func.chat.syncMsg, {});
}

function onChange(app: AppContext, state: AppStateName): void {
  if (state !== "active") {
    log("@app", "app in background");
    app.isAppBackground = true;
    SplashScreen.rebootOptions();
    void run(app, app.func.tools.onInitTimeRequests, {});
    setFocused(app, false);
    // Two windows of a browser have one live channel.
    if (!appState.isInUse()) app.connections.socket?.logoutClient();
    return;
  }
  if (app.isAppBackground) wakeUp(app);
  else app.isAppBackground = true;
  setFocused(app, true);
  readOn(app);
}

/** Follows the app to the background and back. Android also reports the start itself as a return. */
export async function listenerBackground(app: AppContext): Promise<void> {
  app.isAppBackground = Platform.PlatformType.isIos;
  setFocused(app, true);
  if (app.isRunListenerChangeStateApp) return;
  app.isRunListenerChangeStateApp = true;
  app.appStatusListener?.();
  app.appStatusListener = appState.listen((state) => onChange(app, state));
}
