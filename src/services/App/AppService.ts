import { log } from "@/library/log";
import { Theme } from "@/library/theme";
import { navigator } from "@/platform/navigator";
import type { Off } from "@/platform/types";
import { AppUpdater } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { APP_FORCE_UPDATE, APP_INIT, APP_SAFE_AREA } from "@/store/app/types";
import { getMethods, type MethodRegistry, registerGroupMethods } from "@/store/methods";
import type { Action, AppStore, Operation } from "@/store/types";
import { listenerBackground } from "./background";
import { initChat } from "./chat";
import { type AppConnections, type AppContext, run, runAside } from "./context";
import * as loading from "./loading";
import { followRequests } from "./requestEvents";
import { configureStartupActions } from "./StartupActions";
import { start } from "./start";

type Own<Answer = void> = () => Operation<Promise<Answer>>;

const NOTCH_BOTTOM = 34;
const UPDATE_PAUSE_MS = 750;

/** Starts the app, loads its data, and follows it to the background and back. */
export class AppService implements AppContext {
  private static single?: AppService;

  static instance(): AppService {
    AppService.single ??= new AppService();
    return AppService.single;
  }

  isAppBackground = false;
  isRunListenerChangeStateApp = false;
  appStatusListener?: Off;
  chatInMaking?: Promise<void>;
  readonly connections: Partial<AppConnections> = {};
  private given?: { store: AppStore; func: MethodRegistry };

  get store(): AppStore {
    return this.read().store;
  }

  get func(): MethodRegistry {
    return this.read().func;
  }

  context(): this {
    return this;
  }

  connect(features: Partial<AppConnections>): void {
    Object.assign(this.connections, features);
  }

  readonly start: Own = () => () => start(this);
  readonly main: Own = () => () => loading.main(this);
  readonly geolocateUser: Own = () => () => loading.geolocateUser(this);
  readonly loadKavoClientId: Own = () => () => loading.loadKavoClientId(this);
  readonly setBasicUserProperties: Own = () => () => loading.setBasicUserProperties(this);
  readonly loadInfo: Own = () => () => loading.loadInfo(this);
  readonly loadDictionaries: Own = () => () => loading.loadDictionaries(this);
  readonly loadSync: Own = () => () => loading.loadSync(this);
  readonly initChat: Own = () => () => initChat(this);
  readonly listenerBackground: Own = () => () => listenerBackground(this);
  readonly setUserCity: Own = () => () => loading.setUserCity(this);
  readonly syncClient: Action = (_params, func) => loading.syncClient(func);

  /** Opens the update screen when there is an update to offer. */
  readonly forceUpdateApp: Own<boolean> = () => async (dispatch) => {
    const isDue = await AppUpdater.checkUpdate();
    if (isDue) setTimeout(() => dispatch({ type: APP_FORCE_UPDATE }), UPDATE_PAUSE_MS);
    return isDue;
  };

  /** What features may run. */
  readonly group = {
    loadInfo: this.loadInfo,
    initChat: this.initChat,
    loadDictionaries: this.loadDictionaries,
    syncClient: this.syncClient,
    geolocateUser: this.geolocateUser,
  };

  async init(store: AppStore): Promise<void> {
    this.given = { store, func: getMethods() };
    registerGroupMethods("app", this.group);
    followRequests(this);
    // Android may draw the app anew while its code runs on: then an update that can't wait has to be asked for again.
    navigator.on("appLaunched", () => {
      if (!AppUpdater.isSoftUpdate()) runAside("forceUpdateApp", store.dispatch(this.forceUpdateApp()));
    });
    runAside("listenerBackground", store.dispatch(this.listenerBackground()));
    Theme.setTheme("default");
    if (Theme.params.isIPhoneX) store.dispatch({ type: APP_SAFE_AREA, payload: { height: NOTCH_BOTTOM } });
    if (Config.config.boolean.isSwapPersistStoradge) await run(this, this.func.tools.onGetOldRootState, {});
    store.dispatch(configureStartupActions({ store, slStoryList: this.connections.slStoryList }, this.func));
    log("@app", "init");
    store.dispatch({ type: APP_INIT });
    runAside("start", store.dispatch(this.start()));
  }

  private read() {
    if (!this.given) throw new Error("AppService is not init");
    return this.given;
  }
}

declare module "@/store/methods" {
  interface MethodRegistry {
    app: AppService["group"];
  }
}

export const App = AppService.instance();
