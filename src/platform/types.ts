import type { ReactNode } from "react";

/**
 * What the app expects of the phone or browser that it runs on. Each of these interfaces is implemented by a module
 * beside this file: `storage.ts` for phones, for example, and `storage.web.ts` for browsers.
 */

/** Unsubscribes a listener. */
export type Off = () => void;

type OperatingSystem = "android" | "ios" | "windows" | "macos" | "web";
type MobileServiceKind = "gms" | "hms";

interface DeviceFacts {
  api_level: string | number;
  brand_mobile: string;
  model: string;
  system_name: string;
  system_version: string;
  abis: string[];
}

export interface Device {
  os: OperatingSystem;
  hasNotch: boolean;
  bundleId: string;
  /** As the store shows it, including a suffix: "2.45.0-rc1". */
  versionName: string;
  /** Set when the bundle was built; an empty string if not. */
  build: { BUILD_TYPE: string; UTM_STORE: string; CRASH_DSN: string };
  /**
   * The server that a browser loaded the app from, or the stand-in server that a test build names, with its port. It
   * answers the app's requests too, unless the build names another server for them.
   */
  server?: { scheme: string; host: string };
  uniqueId(): Promise<string>;
  webViewUserAgent(): Promise<string>;
  hasGoogleServices(): Promise<boolean>;
  hasHuaweiServices(): Promise<boolean>;
  /** An empty string if the device has none. */
  advertisingId(kind: MobileServiceKind): Promise<string>;
  timeZone(): string;
  window(): { width: number; height: number };
  facts(): Promise<DeviceFacts>;
}

/** Secrets that can be read only on this device, and only while it is unlocked. */
export interface SecureItems {
  /** null if there is no such item; rejects if it can't be read. */
  read(service: string): Promise<string | null>;
  write(service: string, user: string, secret: string): Promise<void>;
  /** Works on a full disk, too. */
  remove(service: string): Promise<void>;
}

export interface KeyValueStorage {
  /** Opens the storage ahead of the first read, which would otherwise wait for it. */
  open(): void;
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** All entries, in a single read. */
  all(): Promise<Record<string, string>>;
  /** Writes all of the entries or none. */
  setMany(entries: Record<string, string>): Promise<void>;
}

/** A file of the device in a form. It is read when the request is sent. */
export interface FilePart {
  uri: string;
  type: string;
  name: string;
  size?: number;
  /** Told which part of it has left, up to 1. */
  onProgress?(part: number): void;
}
/** A multipart form. A plain record, since a browser's FormData would turn a `FilePart` into "[object Object]". */
export type FormFields = Record<string, string | FilePart>;

export interface FormRequest {
  method: "POST";
  headers: Record<string, string>;
  signal: AbortSignal;
}

export interface HttpRequest {
  method?: string;
  headers: Record<string, string>;
  signal?: AbortSignal;
  mode?: "cors";
  /** The request outlives the page. The bodies of all such requests together may have 64 KB. */
  keepalive?: boolean;
  body?: string | FormFields;
  /** Milliseconds until the whole answer must be there. */
  timeoutInterval?: number;
}
export interface PinnedHttpRequest extends HttpRequest {
  sslPinning?: { certs: string[] };
}
export interface PlainResponse {
  status: number;
  statusText: string;
  url: string;
  headers: { get(name: string): string | null };
  text(): Promise<string>;
}
export interface HttpResponse extends PlainResponse {
  ok: boolean;
  json(): Promise<unknown>;
}
/** A cancelled request rejects with an "AbortError", an unsafe connection with a "CertificateError". */
export interface Http {
  plain(url: string, request: HttpRequest): Promise<HttpResponse>;
  pinned(url: string, request: PinnedHttpRequest): Promise<HttpResponse>;
}

export interface NetworkState {
  isConnected?: boolean;
  type: string;
  details?: { ipAddress?: string; [detail: string]: unknown };
}
export interface Network {
  configure(options: Record<string, unknown>): void;
  /** Calls the listener with the present state at once, then with every change. */
  listen(listener: (state: NetworkState) => void): Off;
}

export interface LaunchScreen {
  /** Phones hide it as soon as anything is drawn, unless this was asked before. */
  keep(): void;
  hide(): void;
}

export type AppStateName = "active" | "inactive" | "background";
/**
 * Of the windows of a browser, the one in use is the app: it alone writes, sends what waits and listens. To the others it's
 * as if the app were in the background.
 */
export interface AppStateEvents {
  /** Whether the app is in the foreground. */
  isActive(): boolean;
  listen(listener: (state: AppStateName) => void): Off;
  /** Says how the app takes in what is stored, at the start and whenever the user is back, and how it writes the rest. */
  share(enter: () => Promise<void>, leave: () => Promise<unknown>): void;
  /** Else nothing may be written. */
  isInUse(): boolean;
}

/** The browser window that the app runs in. On a phone all of this does nothing. */
export interface AppWindow {
  /**
   * Loads the code that several screens share before the next script. It is a script of its own, since the first screen
   * does without it. Where a new release has taken away what is needed, the page is loaded anew, once.
   */
  loadSharedCode(): void;
  /**
   * Prefetch: gets what is left of the app's code, so that a page that stands open outlives the next release. Once that
   * is there it never ends: to load the page anew would disturb a user who may need nothing more.
   */
  fetchCode(): Promise<void>;
  /** Never ends. */
  reload(): Promise<void>;
  /** Asks the user, as long as it is so, before he closes the page: with it would go what a phone keeps. */
  askBeforeClose(isBusy: () => boolean): void;
}

export interface BackButton {
  /** Listeners are called from the newest to the oldest, until one returns true: it has handled the press. */
  listen(listener: () => boolean): Off;
  exitApp(): void;
  /** In a browser the user has gone to something that he had open before, under this link. */
  onReturn(listener: (link: string) => void): Off;
}

export interface AlertButton {
  text?: string;
  onPress?: () => void;
  style?: "default" | "cancel" | "destructive";
}
interface ActionSheetOptions {
  title?: string;
  options: string[];
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
}
export interface Dialogs {
  /** Closing a cancelable alert with the back key or a press outside it counts as pressing its cancel button. */
  alert(title: string, message: string, buttons: AlertButton[], options?: { cancelable?: boolean }): void;
  actionSheet(options: ActionSheetOptions, picked: (index: number) => void): void;
  /** iOS has no toasts. */
  toastShort?(text: string): void;
}

/** How the in-app browser looks. Each system ignores the options that it doesn't have. */
interface BrowserOptions {
  dismissButtonStyle?: "done" | "close" | "cancel";
  toolbarColor?: string;
  secondaryToolbarColor?: string;
  controlsColor?: string;
  readerMode?: boolean;
  showTitle?: boolean;
  enableBarCollapsing?: boolean;
  enableDefaultShareMenuItem?: boolean;
  isFullScreen?: boolean;
}
export interface Links {
  /** Rejects for schemes that would run code inside the app. */
  open(url: string): Promise<void>;
  /**
   * Called at the press for a web page whose address the server has yet to name: browsers open a window only then, and
   * `open` shows the page in it. The answer closes the window if no page has come.
   */
  awaitPage(): Off;
  /** The link that started the app. Always resolves in a later task. */
  initialUrl(): Promise<string | null>;
  onUrl(listener: (event: { url: string }) => void): Off;
  /** undefined in browsers, which don't tell. */
  isAppInstalled(name: string): Promise<boolean | undefined>;
  /** Takes a scheme or a whole link. */
  canOpen(link: string): Promise<boolean>;
  browser: { isAvailable(): Promise<boolean>; open(url: string, options?: BrowserOptions): Promise<void> };
  /** The system's settings. `section` rejects if there is no section of that name. */
  settings: { section(type: string): Promise<void>; appDetails(): Promise<void>; general(): Promise<void> };
}

/** In a browser the identity service answers in a window of its own. */
export interface LoginAnswer {
  /** Where it answers. undefined on phones, which open the app's own links. */
  address?: string;
  /** This window waits for the answer to the login with this state, as well as for earlier ones. */
  expect(state: string, take: (link: string) => Promise<unknown>): void;
  /** Gives the answer that has started this window to the one that waits for it, and closes this one. */
  handOver(): Promise<void>;
}

export interface PushMessage {
  messageId?: string;
  title?: string;
  notification?: { title?: string; body?: string; marketing_label?: string };
  data?: Record<string, string>;
}
/** Not determined, denied, authorized or provisional. */
export type PushPermission = -1 | 0 | 1 | 2;
export interface Push {
  setAutoInit(on: true): Promise<void>;
  /** An empty string on a device without the push service. */
  getToken(): Promise<string>;
  deleteToken(): Promise<void>;
  getHuaweiToken(): Promise<string>;
  requestPermission(options: { provisional: false }): Promise<PushPermission>;
  permission(): Promise<PushPermission>;
  onForeground(listener: (message: PushMessage) => void): Off;
  onOpenedFromBackground(listener: (message: PushMessage) => void): Off;
  /** The message that started the app; null from the second call on. */
  takeStartPush(): Promise<PushMessage | null>;
  setBackgroundHandler(handler: () => Promise<void>): void;
}

export interface BackendApp {
  list(): unknown[];
  create(options: Record<string, string | boolean>, name: "Velora"): Promise<unknown>;
}

interface NotificationChannel {
  channelId: string;
  channelName: "Notification";
  playSound: true;
  soundName: "default";
  importance: 4;
  vibrate: true;
}
interface AndroidNotification {
  messageId?: string;
  channelId: string;
  smallIcon: "ic_notification";
  largeIconUrl?: string;
  vibrate: true;
  vibration: 300;
  group?: string;
  groupSummary: true;
  ongoing: false;
  priority: "high";
  visibility: "public";
  showInForeground: true;
  onlyAlertOnce: true;
  title?: string;
  message: string;
  playSound: false;
  userInfo: Record<string, unknown>;
}
interface DeliveredNotification {
  identifier: string;
  group?: string;
}
export interface Notifications {
  channels(callback: (ids: string[]) => void): void;
  createChannel(channel: NotificationChannel, callback: (created: boolean) => void): void;
  /** A tap on it is reported by `Push.onOpenedFromBackground`. */
  postAndroid(notification: AndroidNotification): void;
  postIos(notification: {
    id: string;
    title?: string;
    body?: string;
    userInfo: Record<string, unknown>;
    category: "chat";
    isSilent: true;
  }): void;
  onIosTap(listener: (notification: { title: string; body: string; userInfo: Record<string, unknown> }) => void): Off;
  delivered(callback: (list: DeliveredNotification[]) => void): void;
  removeDelivered(ids: string[]): void;
  badgeAndroid(count: number): Promise<void>;
  badgeIos(count: number): void;
}

export interface RemoteConfigValue {
  asString(): string;
  asNumber(): number;
  asBoolean(): boolean;
}
export interface RemoteConfigProvider {
  /** "success" after a successful fetch. */
  lastFetchStatus: string;
  getAll(): Record<string, RemoteConfigValue>;
  fetch(cacheSeconds: number): Promise<void>;
  fetchAndActivate(): Promise<boolean>;
  getValue(key: string): RemoteConfigValue;
}
export type RemoteConfigProviders = Record<"firebase" | "appGallery", RemoteConfigProvider>;

interface PerformanceTrace {
  stop(): Promise<void>;
  putAttribute(name: string, value: string): void;
  putMetric(name: string, value: number): void;
}
export interface PerformanceHttpMetric {
  start(): Promise<void>;
  stop(): Promise<void>;
  setHttpResponseCode(code: number | null): void;
  setRequestPayloadSize(bytes: number | null): void;
  setResponseContentType(type: string | null): void;
  setResponsePayloadSize(bytes: number | null): void;
}
export interface PerformanceTracer {
  enable(on: boolean): Promise<void>;
  trace(name: string): Promise<PerformanceTrace>;
  httpMetric(url: string, method: string): PerformanceHttpMetric;
}

interface CrashTransaction {
  /** Seconds. */
  startTimestamp: number;
  setTag(name: string, value: unknown): void;
  setContext(name: string, value: Record<string, unknown>): void;
  finish(): void;
}
export interface CrashReporter {
  init(options: { dsn: string; enabled: true; sessionTrackingIntervalMillis: 300000; tracesSampleRate: 1 }): void;
  setUser(user: { id: string | number | null }): void;
  capture(error: unknown): void;
  breadcrumb(crumb: { category: "log"; message: string; data?: Record<string, unknown> }): void;
  transaction(description: { name: string; op: string }): CrashTransaction;
}

/** Vendors' event services. Where they aren't available nothing is sent. */
export interface AppMetrica {
  readonly isAvailable: boolean;
  /** The timeout is in seconds. */
  activate(options: { apiKey: string; sessionTimeout: number }): void;
  reportEvent(name: string, params: Record<string, string>): void;
}
export interface FirebaseAnalytics {
  readonly isAvailable: boolean;
  logEvent(name: string, params: Record<string, string>): void;
  logScreenView(screen: { screen_class: string; screen_name: string }): void;
  setUserId(id: string): Promise<void>;
  setUserProperties(properties: Record<string, string>): Promise<void>;
}
export interface VendorCall {
  to: string;
  call: string;
  details: unknown[];
}

/** The iOS permission to track the user across other companies' apps. */
export interface Tracking {
  status(): Promise<string>;
  request(): Promise<string>;
}

export interface MediaAsset {
  uri?: string;
  type?: string;
  fileName?: string;
  fileSize?: number;
  width?: number;
  height?: number;
  base64?: string;
}
export interface MediaResult {
  didCancel?: boolean;
  /** "blocked" when the user wasn't even asked, since he has refused for good. */
  errorCode?: string;
  errorMessage?: string;
  assets?: MediaAsset[];
  /** How many more were chosen than may be taken. */
  leftOut?: number;
}
interface PickedDocument {
  name: string;
  uri: string;
  type: string;
  size: number | null;
}
export type MediaType = "photo" | "video" | "mixed";
export interface Media {
  camera(options: {
    quality: 0.5;
    videoQuality: "medium";
    mediaType: MediaType;
    includeBase64: false;
    /** What the photo is for: see `findLost`. */
    subject?: string;
  }): Promise<MediaResult>;
  /** The photo that was taken for the subject while the system had ended the app. It is handed out once. */
  findLost(subject: string): Promise<MediaAsset | undefined>;
  gallery(options: {
    quality: 0.5;
    videoQuality: "medium";
    mediaType: MediaType;
    selectionLimit: number;
  }): Promise<MediaResult>;
  /** Rejects when the user cancels. A document of more bytes than `largest` need not be readable. */
  document(largest: number): Promise<PickedDocument>;
}

interface ShareOptions {
  title: string;
  url?: string;
  urls?: string[];
  type?: string;
  filename?: string;
}
export interface Files {
  documentsDir: string;
  list(dir: string): Promise<{ name: string }[]>;
  /**
   * Rejects unless the server answers with a success status. Resolves to undefined where only the browser itself may show
   * the file: its host lets no other site read it.
   */
  download(url: string, to: string): Promise<{ bytesWritten: number } | undefined>;
  remove(isUnwanted: (name: string) => boolean): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  /** Whether a picked file can still be read. */
  isThere(address: string): Promise<boolean>;
  view(path: string, options: { displayName: string; chooser: true; onDismiss(): void }): Promise<void>;
  share(options: ShareOptions): Promise<unknown>;
  /** Offers a link to other apps. Resolves to false where there is no way to. */
  shareLink(url: string): Promise<boolean>;
}

export type FileLogger = Record<"info" | "warn" | "error", (text: string) => void>;
export type FileLog = (fileName: string) => FileLogger;

export interface CookieRecord {
  name: string;
  value: string;
  domain?: string;
}
export interface Cookies {
  set(url: string, cookie: CookieRecord, useWebKit?: boolean): Promise<boolean>;
  clearByName(url: string, name: string, useWebKit?: boolean): Promise<boolean>;
}

export interface PackageProgress {
  status: "Start" | "Downloading" | "End" | "Error";
  progress: number;
  apkFileName?: string;
}
export interface Packages {
  downloadApp(data: Record<string, unknown>): void;
  installApp(name: string): Promise<unknown>;
  onProgress(listener: (event: PackageProgress) => void): Off;
  ruStore: Record<
    "startUpdateFlowSilent" | "startUpdateFlowFlexible" | "startUpdateFlowImmediate",
    () => Promise<boolean>
  >;
  onRuStore(listener: (event: { status: string; progress: number }) => void): Off;
}

export interface DeviceMonitor {
  init(
    url: string,
    apiKey: string,
    deviceId: string,
    sessionId: string,
    partnerId: string,
    appId: string,
    sapId: string,
    subId: string,
    adId: string,
    kavoId: string,
    appVersion: string,
  ): Promise<void>;
  login(id: string): Promise<void>;
  sendEvent(action: string, category: string, type: string, value: string): void;
}

export interface ViewRect {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}
export interface ViewPlace {
  left: number;
  top: number;
  width: number;
  height: number;
}
export interface Toolkit {
  noFontScaling(): void;
  layoutAnimationsOff(): void;
  batch(update: () => void): void;
  measure(view: unknown, callback: (rect: ViewRect) => void): void;
  /**
   * The position of a view within another one. Rejects without a value if it can't be measured, for example once
   * unmounted.
   */
  measureIn(ancestor: unknown, view: unknown): Promise<ViewPlace>;
  muteConsole(): void;
}

export interface Cipher {
  name: string;
  encrypt(plain: string): string;
  decrypt(text: string): string;
}
export interface Codec {
  /** The token's claims. The signature is not verified. */
  jwtClaims(token: string): Record<string, unknown>;
  uuid1(): string;
  uuid4(): string;
  /** The code of the cipher is heavy, and a first start has nothing to decrypt. */
  loadCipher(): Promise<void>;
  /** Works once `loadCipher` has resolved. */
  cipher(key: string): Cipher;
}

export interface StackLayersProps {
  /** From the bottom up; the last one is in front. */
  layers: readonly { key: string; content: ReactNode }[];
  /** iOS: the user has swiped the layer in front away. */
  onSwipedAway(): void;
}
