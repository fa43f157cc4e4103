import { host, isIos } from "./host";
import { nativeModule } from "./native";

type Listener = (event: unknown) => void;

export class EventEmitter {
  private listeners: Record<string, Set<Listener>> = {};
  addListener(name: string, listener: Listener) {
    this.listeners[name] ??= new Set();
    this.listeners[name].add(listener);
    return { remove: () => this.removeListener(name, listener) };
  }
  removeListener(name: string, listener: Listener) {
    this.listeners[name]?.delete(listener);
  }
  removeAllListeners(name: string) {
    delete this.listeners[name];
  }
  emit(name: string, event: unknown) {
    for (const listener of [...(this.listeners[name] ?? [])]) listener(event);
  }
}
class NativeModule extends EventEmitter {
  /** By its name the toolkit knows a module that reports events itself. */
  __expo_module_name__ = "module";
}
class SharedObject extends EventEmitter {
  release() {}
}

/** Long enough for the app to listen. */
const LOADING_MS = 50;

class VideoPlayer extends SharedObject {
  constructor(source: { uri?: string; useCaching?: boolean }) {
    super();
    host.calls.push(["VideoPlayer.new", source]);
    // The cache of iOS takes nothing but what the server calls a video, and by its address this one isn't.
    if (isIos && source.useCaching && !/\.(mp4|mov)$/i.test(source.uri ?? "")) {
      const error = { message: "The server responded with a resource which cannot be played with caching enabled" };
      setTimeout(() => this.emit("statusChange", { status: "error", error }), LOADING_MS);
    }
  }
  play() {
    host.calls.push(["VideoPlayer.play"]);
  }
  pause() {}
}

/** Android's modules share one thread: what they do on it holds up all others, but for what waits in the background. */
let thread: Promise<unknown> = Promise.resolve();

/** Loads in the background only for those who want to hear of the progress. */
async function download(url: string, to: Path, _options: object, progressId?: string) {
  const loaded = host.send(url, { method: "GET", headers: [] });
  if (!isIos && !progressId) thread = loaded.catch(() => undefined);
  await loaded;
  written.set(to.uri, CONTENT.length);
  return to.uri;
}

interface Behaviour {
  shouldShowBanner: boolean;
  shouldPlaySound: boolean;
}
/** The app's own notifications wait until it has said how to show them. */
const waiting = new Map<string, (behaviour: Behaviour) => void>();

async function notify(id: string, content: object, trigger: object | null) {
  waiting.set(id, ({ shouldShowBanner, shouldPlaySound }) => {
    // Android takes one that may have no sound for silent: it stays in the list, out of sight.
    if (shouldShowBanner) host.notices.push({ id, isSilent: !isIos && !shouldPlaySound });
  });
  const notification = { request: { identifier: id, content, trigger } };
  report("ExpoNotificationsHandlerModule", "onHandleNotification", { id, notification });
  return id;
}

const NO_ANSWER = { status: -1, statusText: "", headers: [] as [string, string][], text: "", url: "" };

class NativeResponse extends SharedObject {
  answer = NO_ANSWER;
  get status() {
    return this.answer.status;
  }
  get statusText() {
    return this.answer.statusText;
  }
  get url() {
    return this.answer.url;
  }
  get _rawHeaders() {
    return this.answer.headers;
  }
  text = async () => this.answer.text;
}
class NativeRequest extends SharedObject {
  private stop = (_reason: Error) => {};
  private readonly stopped = new Promise<never>((_, reject) => {
    this.stop = reject;
  });
  constructor(private readonly response: NativeResponse) {
    super();
  }
  async start(url: string, request: Parameters<typeof host.send>[1], body?: Uint8Array) {
    const answer = thread.then(() => host.send(url, request, body));
    this.response.answer = await Promise.race([answer, this.stopped]);
  }
  cancel() {
    this.stop(new Error("Fetch request has been canceled"));
  }
}

/** In each file, unless a journey says how long it is. */
const CONTENT = "content";

/** The length of what the app has written, by address. */
const written = new Map<string, number>();

/** Every file is there. A journey may say what lies in a folder. */
class Path extends SharedObject {
  exists = true;
  constructor(readonly uri: string) {
    super();
  }
  private get found() {
    const files = host.answers["FileSystem.files"] as Record<string, { size: number }> | undefined;
    return files ?? {};
  }
  get size() {
    return written.get(this.uri) ?? this.found[this.uri]?.size ?? CONTENT.length;
  }
  get modificationTime() {
    return Date.now();
  }
  listAsRecords() {
    const inside = [...Object.keys(this.found), ...written.keys()].filter((uri) => uri.startsWith(this.uri));
    return inside.map((uri) => ({ uri, isDirectory: false }));
  }
  validatePath() {}
  create() {}
  delete() {
    host.calls.push(["FileSystemFile.delete", this.uri]);
    written.delete(this.uri);
  }
  bytes = async () => new TextEncoder().encode(CONTENT);
  write(content: string | Uint8Array) {
    written.set(this.uri, content.length);
  }
  async copy(to: Path) {
    // Of a stream, as clouds send it, Android's module knows no length, and copies no more than that.
    written.set(to.uri, this.uri.startsWith("content:") ? 0 : this.size);
  }
}

interface UploadOptions {
  fieldName: string;
  mimeType: string;
  parameters: Record<string, string>;
  headers: Record<string, string>;
}

/** Writes the form as the native modules do: the name is that of the file, as it stands. */
class UploadTask extends SharedObject {
  async start(url: string, file: Path, { fieldName, mimeType, parameters, headers }: UploadOptions) {
    const name = decodeURIComponent(file.uri.slice(file.uri.lastIndexOf("/") + 1));
    const texts = Object.entries(parameters).map(([key, text]) => `; name="${key}"\r\n\r\n${text}`);
    const content = `; name="${fieldName}"; filename="${name}"\r\nContent-Type: ${mimeType}\r\n\r\n${CONTENT.slice(0, file.size)}`;
    const parts = [...texts, content].map((part) => `--limit\r\nContent-Disposition: form-data${part}\r\n`);
    const form: [string, string][] = [["Content-Type", "multipart/form-data; boundary=limit"]];
    const body = new TextEncoder().encode(`${parts.join("")}--limit--\r\n`);
    const answer = await host.send(url, { method: "POST", headers: [...Object.entries(headers), ...form] }, body);
    return { status: answer.status, headers: Object.fromEntries(answer.headers), body: answer.text };
  }
  cancel() {}
}

/** The apps that an Android comes with, as far as ours may ask for them. */
const INSTALLED = new Set(["com.google.android.gms"]);

const undecided = { status: "undetermined", granted: false, canAskAgain: true, expires: "never" };
const asksFor = { getPermissionsAsync: async () => undecided, requestPermissionsAsync: async () => undecided };

const members: Record<string, object> = {
  ExpoFetchModule: { NativeRequest, NativeResponse },
  FileSystem: {
    documentDirectory: "file:///data/files/",
    cacheDirectory: "file:///data/cache/",
    FileSystemFile: Path,
    FileSystemDirectory: Path,
    FileSystemWatcher: SharedObject,
    FileSystemUploadTask: UploadTask,
    FileSystemDownloadTask: SharedObject,
    downloadFileAsync: download,
  },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => host.memory.keys[key] ?? null,
    async setValueWithKeyAsync(value: string, key: string) {
      host.memory.keys[key] = value;
    },
    async deleteValueWithKeyAsync(key: string) {
      delete host.memory.keys[key];
    },
  },
  ExpoNetwork: {
    getNetworkStateAsync: async () => ({ type: "WIFI", isConnected: true }),
    getIpAddressAsync: async () => "10.0.0.2",
  },
  ExpoApplication: {
    // As "autotesting" the app shows nothing on its own that would stand over the screens.
    applicationId: "ru.velora.app.autotesting",
    nativeApplicationVersion: "2.45.0",
    androidId: "a1b2c3",
    getIosIdForVendorAsync: async () => "68753A44",
  },
  ExpoDevice: {
    brand: isIos ? "Apple" : "Google",
    manufacturer: isIos ? "Apple" : "Google",
    modelName: "Phone",
    osName: isIos ? "iOS" : "Android",
    osVersion: isIos ? "18.0" : "15",
    platformApiLevel: isIos ? null : 35,
    supportedCpuArchitectures: ["arm64"],
    // Most phones with Google's services don't declare `GOOGLE_BUILD`, nor much else.
    hasPlatformFeatureAsync: async () => false,
  },
  ExpoIntentLauncher: {
    async getApplicationIcon(app: string) {
      if (!INSTALLED.has(app)) throw new Error(`Package not found: ${app}`);
      return "";
    },
  },
  ExpoSplashScreen: { preventAutoHideAsync: async () => true, hide: () => undefined },
  ExpoTrackingTransparency: { getAdvertisingId: () => "", ...asksFor },
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
  ExpoNotificationPermissionsModule: asksFor,
  ExpoNotificationChannelManager: {
    getNotificationChannelsAsync: async () => [],
    setNotificationChannelAsync: async () => ({}),
  },
  ExpoNotificationPresenter: { getPresentedNotificationsAsync: async () => [] },
  ExpoNotificationScheduler: { scheduleNotificationAsync: notify },
  ExpoNotificationsHandlerModule: {
    handleNotificationAsync: async (id: string, behaviour: Behaviour) => waiting.get(id)?.(behaviour),
  },
  ExpoBadgeModule: {
    async setBadgeCountAsync(count: number) {
      if (!isIos && count === 0) host.notices.length = 0;
      return true;
    },
  },
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => "push-token" },
  NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null },
  ExpoCrypto: {
    getRandomValues: (bytes: Uint8Array) => bytes.set(Array.from(bytes, () => Math.random() * 256)),
  },
  ExpoImage: { Image: SharedObject },
  ExpoVideo: { VideoPlayer, VideoThumbnail: SharedObject },
  ExpoWebBrowser: {
    getCustomTabsSupportingBrowsersAsync: async () => ({
      browserPackages: ["browser"],
      preferredBrowserPackage: "browser",
    }),
  },
  ExponentImagePicker: { getCameraPermissionsAsync: async () => undecided },
  ExponentConstants: { manifest: {}, getWebViewUserAgentAsync: async () => "Mozilla/5.0" },
};

/** Parts of Expo that the app was built without. */
const ABSENT = /^Expo(Updates|Observe|AppMetrics|Go|DomWebView|ModulesCoreJSLogger)$/;

/** What the modules' views take and tell. */
const VIEWS: Record<string, { props?: string[]; events?: string[] }> = {
  ExpoImage: {
    props: ["source", "placeholder", "contentFit", "contentPosition", "tintColor", "borderRadius", "recyclingKey"],
    events: ["LoadStart", "Progress", "Error", "Load", "Display"],
  },
  ExpoVideo: {
    props: ["player", "nativeControls", "contentFit"],
    events: ["FirstFrameRender", "FullscreenEnter", "FullscreenExit"],
  },
  ExpoBlur: { props: ["tint", "intensity"] },
};

const events = new Map<string, NativeModule>();
const modules = new Map<string, object>();

function expoModule(name: string): object | undefined {
  if (!members[name] && (!/^Expo/.test(name) || ABSENT.test(name))) return undefined;
  const known = modules.get(name);
  if (known) return known;
  const emitter = new NativeModule();
  events.set(name, emitter);
  const made = nativeModule(name, Object.assign(emitter, members[name]), async () => undefined);
  modules.set(name, made);
  return made;
}

/** What a native module reports by itself. */
export const report = (module: string, event: string, detail: unknown) => events.get(module)?.emit(event, detail);

export const expo = {
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef: SharedObject,
  uuidv4: () => String(Math.random()),
  getViewConfig: (module: string) => {
    const { props = [], events = [] } = VIEWS[module] ?? {};
    return {
      validAttributes: Object.fromEntries(props.map((name) => [name, true])),
      directEventTypes: Object.fromEntries(events.map((name) => [`top${name}`, { registrationName: `on${name}` }])),
    };
  },
  modules: new Proxy({}, { get: (_, name) => (typeof name === "string" ? expoModule(name) : undefined) }),
};
