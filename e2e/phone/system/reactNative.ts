import { animatedModule } from "./animated";
import { dialogModules } from "./dialogs";
import { host, isIos } from "./host";
import { nativeModule } from "./native";
import { measuring, SIZE } from "./screen";
import { tellAll } from "./toolkit";

const links = {
  getInitialURL: async () => host.link,
  async canOpenURL(url: string) {
    if (/^https?:/.test(url)) return true;
    // iPhones answer only for schemes that the app names in its own description.
    if (isIos && !url.startsWith("zorodezuvezozo:")) throw new Error(`Unable to open URL: ${url}`);
    return false;
  },
  openURL: async () => true,
};

type Done<Result = undefined> = (error: null, result?: Result) => void;
const rows = {
  multiGet(keys: string[], done: Done<[string, string | null][]>) {
    const found = keys.map((key): [string, string | null] => [key, host.memory.rows[key] ?? null]);
    setTimeout(done, 0, null, found);
  },
  multiSet(pairs: [string, string][], done: Done) {
    Object.assign(host.memory.rows, Object.fromEntries(pairs));
    setTimeout(done, 0, null);
  },
  multiRemove(keys: string[], done: Done) {
    for (const key of keys) delete host.memory.rows[key];
    setTimeout(done, 0, null);
  },
  getAllKeys: (done: Done<string[]>) => void setTimeout(done, 0, null, Object.keys(host.memory.rows)),
};

const sockets = new Map<number, ReturnType<typeof host.connect>>();
const webSocket = {
  connect(url: string, _protocols: string[] | null, _options: object, id: number) {
    sockets.set(
      id,
      host.connect(url, (event, detail) => tellAll(`websocket${event}`, { id, ...detail })),
    );
  },
  send: (message: string, id: number) => sockets.get(id)?.send(message),
  close: (_code: number, _reason: string, id: number) => sockets.get(id)?.close(),
};

const withConstants = (constants: object) => ({ getConstants: () => constants });

/** Animations run on a thread of their own, which a phone without a screen doesn't need. */
const withoutThread = (name: string, answer: () => unknown) => ({
  installTurboModule() {
    Object.assign(globalThis, { [name]: nativeModule(name, {}, answer) });
    return true;
  },
  start: () => true,
});

const members: Record<string, object> = {
  ...dialogModules,
  NativeAnimatedModule: animatedModule,
  NativeAnimatedTurboModule: animatedModule,
  PlatformConstants: withConstants({
    reactNativeVersion: {},
    isTesting: false,
    Version: isIos ? "18.0" : 35,
    osVersion: "18.0",
    interfaceIdiom: "phone",
  }),
  ToastAndroid: withConstants({ SHORT: 0, LONG: 1 }),
  DeviceInfo: withConstants({ Dimensions: { window: SIZE, screen: SIZE } }),
  SourceCode: withConstants({ scriptURL: "main" }),
  I18nManager: withConstants({ isRTL: false }),
  StatusBarManager: withConstants({ HEIGHT: host.screen.top }),
  BlobModule: withConstants({ BLOB_URI_SCHEME: "content", BLOB_URI_HOST: null }),
  RNCSafeAreaContext: withConstants({
    initialWindowMetrics: {
      insets: { top: host.screen.top, right: 0, bottom: host.screen.bottom, left: 0 },
      frame: { x: 0, y: 0, width: SIZE.width, height: SIZE.height },
    },
  }),
  Appearance: { getColorScheme: () => "light" },
  AppState: withConstants({ initialAppState: "active" }),
  IntentAndroid: links,
  LinkingManager: links,
  RNCAsyncStorage: rows,
  NativeMicrotasksCxx: { queueMicrotask },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (run: (deadline: object) => void) =>
      setTimeout(run, 0, { didTimeout: false, timeRemaining: () => 50 }),
    cancelIdleCallback: clearTimeout,
  },
  NativeDOMCxx: { linkRootNode: () => ({}), ...measuring },
  WebSocketModule: webSocket,
  ExceptionsManager: { reportException: ({ message }: Error) => void host.errors.push(message) },
  WorkletsModule: withoutThread("__workletsModuleProxy", () => ({})),
  ReanimatedModule: withoutThread("__reanimatedModuleProxy", () => undefined),
};

/**
 * A built app has no tools of developers and no older storage, and the identity service gives its kit to nobody; Expo's
 * modules come another way.
 */
const ABSENT = /^(EXDevLauncher|KavoId|Expo|NativeUnimoduleProxy|NativePerformance|PlatformLocalStorage|RNC_Async)/;

/** Without the flags in it, the toolkit takes its built-in ones. */
const flags = {};
const modules = new Map<string, object | null>([["NativeReactNativeFeatureFlagsCxx", flags]]);

export function turboModule(name: string): object | null {
  if (!modules.has(name)) {
    modules.set(name, ABSENT.test(name) ? null : nativeModule(name, { ...withConstants({}), ...members[name] }));
  }
  return modules.get(name) ?? null;
}
