/**
 * What the app expects of the phone or browser under it. Each facility is one module beside this file
 * (`storage.ts` for phones, `storage.web.ts` for the browser) that exports an object of the type named here.
 */

export type Off = () => void;

export type OperatingSystem = "android" | "ios" | "windows" | "macos" | "web";
export type MobileServiceKind = "gms" | "hms";

export interface DeviceFacts {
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
  /** As the store shows it, with its suffix: "2.45.0-rc1". */
  versionName: string;
  /** Settings given when the bundle was made; an absent one is an empty text. */
  build: { BUILD_TYPE: string; UTM_STORE: string; CRASH_DSN: string };
  uniqueId(): Promise<string>;
  webViewUserAgent(): Promise<string>;
  hasGoogleServices(): Promise<boolean>;
  hasHuaweiServices(): Promise<boolean>;
  /** An empty text when the device has none to give. */
  advertisingId(kind: MobileServiceKind): Promise<string>;
  timeZone(): string;
  window(): { width: number; height: number };
  facts(): Promise<DeviceFacts>;
}

/** Items are readable only while the device is unlocked, and only on this device. */
export interface SecureItems {
  /** null when there is no such item; a failed read rejects. */
  read(service: string): Promise<string | null>;
  write(service: string, user: string, secret: string): Promise<void>;
}

export interface KeyValueStorage {
  /** Begins what the first read would have to wait for. */
  open(): void;
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Every entry in one read. */
  all(): Promise<Record<string, string>>;
  /** Either all of the entries are written or none. */
  setMany(entries: Record<string, string>): Promise<void>;
}

/** A file of the device as one part of a form; it is read when the request leaves. */
export interface FilePart {
  uri: string;
  type: string;
  name: string;
  size?: number;
}
/** A multipart form. A plain record, since a browser's FormData turns a file's address into a useless text. */
export type FormFields = Record<string, string | FilePart>;

export interface HttpRequest {
  method?: string;
  headers: Record<string, string>;
  signal?: AbortSignal;
  mode?: "cors";
  body?: string | FormData | FormFields;
}
export interface PinnedHttpRequest extends HttpRequest {
  sslPinning?: { certs: string[] };
  timeoutInterval?: number;
}
export interface HttpResponse {
  ok: boolean;
  status: number;
  statusText: string;
  url: string;
  headers: { get(name: string): string | null };
  text(): Promise<string>;
  json(): Promise<unknown>;
}
/** A cancelled request rejects with an error named "AbortError", an unsafe connection with a text that holds "certificat". */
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
  /** Reports the present state at once, then every change. */
  listen(listener: (state: NetworkState) => void): Off;
}

export interface LaunchScreen {
  hide(): void;
}

export type AppStateName = "active" | "inactive" | "background";
export interface AppStateEvents {
  /** Whether the user sees the app now. */
  isActive(): boolean;
  listen(listener: (state: AppStateName) => void): Off;
}

/** The app may stand in several windows of one browser. */
export interface OtherPages {
  tell(): void;
  /** Never called for what the same page told. */
  onTold(listener: () => void): void;
  startAnew(): void;
}

export interface BackButton {
  /** The newest listener is asked first; true means that it handled the press. */
  listen(listener: () => boolean): Off;
  exitApp(): void;
}

export interface AlertButton {
  text?: string;
  onPress?: () => void;
  style?: "default" | "cancel" | "destructive";
}
export interface ActionSheetOptions {
  title?: string;
  options: string[];
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
}
export interface Dialogs {
  /** Leaving a cancelable alert by the back key or a press outside counts as its cancel button. */
  alert(title: string, message: string, buttons: AlertButton[], options?: { cancelable?: boolean }): void;
  actionSheet(options: ActionSheetOptions, picked: (index: number) => void): void;
  toastShort(text: string): void;
}

/** How the in-app browser looks; a system uses what it knows of. */
export interface BrowserOptions {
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
  /** Refuses the schemes that would run inside the app. */
  open(url: string): Promise<void>;
  /** The link that started the app; never answers within the asking task. */
  initialUrl(): Promise<string | null>;
  onUrl(listener: (event: { url: string }) => void): Off;
  isAppInstalled(name: string): Promise<boolean>;
  canOpen(scheme: string): Promise<boolean>;
  browser: { isAvailable(): Promise<boolean>; open(url: string, options?: BrowserOptions): Promise<void> };
  /** `page` rejects when there is no page of that name. */
  settings: { page(type: string): Promise<void>; appDetails(): Promise<void>; general(): Promise<void> };
}

export interface PushMessage {
  messageId?: string;
  title?: string;
  notification?: { title?: string; body?: string; marketing_label?: string };
  data?: Record<string, string>;
}
/** not determined, denied, authorized, provisional */
export type PushPermission = -1 | 0 | 1 | 2;
export interface Push {
  setAutoInit(on: true): Promise<void>;
  /** An empty text on a device without the push service. */
  getToken(): Promise<string>;
  deleteToken(): Promise<void>;
  getHuaweiToken(): Promise<string>;
  requestPermission(options: { provisional: false }): Promise<PushPermission>;
  permission(): Promise<PushPermission>;
  onForeground(listener: (message: PushMessage) => void): Off;
  onOpenedFromBackground(listener: (message: PushMessage) => void): Off;
  /** The message that started the app, given out once. */
  takeStartPush(): Promise<PushMessage | null>;
  setBackgroundHandler(handler: () => Promise<void>): void;
}

export interface BackendApp {
  list(): unknown[];
  create(options: Record<string, string | boolean>, name: "Velora"): Promise<unknown>;
}

export interface NotificationChannel {
  channelId: string;
  channelName: "Notification";
  playSound: true;
  soundName: "default";
  importance: 4;
  vibrate: true;
}
export interface AndroidNotification {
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
export interface DeliveredNotification {
  identifier: string;
  group?: string;
}
export interface Notifications {
  channels(answer: (ids: string[]) => void): void;
  createChannel(channel: NotificationChannel, answer: (created: boolean) => void): void;
  /** A tap on it arrives at `Push.onOpenedFromBackground`. */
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
  delivered(answer: (list: DeliveredNotification[]) => void): void;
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
  /** "success" after a fetch that worked. */
  lastFetchStatus: string;
  getAll(): Record<string, RemoteConfigValue>;
  fetch(cacheSeconds: number): Promise<void>;
  fetchAndActivate(): Promise<boolean>;
  getValue(key: string): RemoteConfigValue;
}
export type RemoteConfigProviders = Record<"firebase" | "appGallery", RemoteConfigProvider>;

export interface PerformanceTrace {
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
export interface PerformanceMonitor {
  enable(on: boolean): Promise<void>;
  trace(name: string): Promise<PerformanceTrace>;
  httpMetric(url: string, method: string): PerformanceHttpMetric;
}

export interface CrashTransaction {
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

/** The iOS question whether the app may follow the user across other apps. */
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
export interface MediaAnswer {
  didCancel?: boolean;
  errorCode?: string;
  errorMessage?: string;
  assets?: MediaAsset[];
}
export interface PickedDocument {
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
  }): Promise<MediaAnswer>;
  gallery(options: {
    quality: 0.5;
    videoQuality: "medium";
    mediaType: MediaType;
    selectionLimit: number;
  }): Promise<MediaAnswer>;
  /** Rejects when the user cancels. */
  document(): Promise<PickedDocument>;
}

export interface ShareOptions {
  title: string;
  url?: string;
  urls?: string[];
  type?: string;
  filename?: string;
}
export interface Files {
  documentsDir: string;
  list(dir: string): Promise<{ name: string }[]>;
  /** Rejects when the answer is not a success. */
  download(url: string, to: string): Promise<{ bytesWritten: number }>;
  copy(from: string, to: string): Promise<void>;
  view(path: string, options: { displayName: string; chooser: true; onDismiss(): void }): Promise<void>;
  share(options: ShareOptions): Promise<unknown>;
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

export interface ViewFrame {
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
  measure(view: unknown, answer: (frame: ViewFrame) => void): void;
  /** Where a view lies in another one. Rejects without a value when there is no telling, as for a view that is gone. */
  measureIn(ancestor: unknown, view: unknown): Promise<ViewPlace>;
  muteConsole(): void;
}

export interface Cipher {
  name: string;
  encrypt(plain: string): string;
  decrypt(text: string): string;
}
export interface Codec {
  /** The claims as they stand; the signature is not checked. */
  jwtClaims(token: string): Record<string, unknown>;
  uuid1(): string;
  uuid4(): string;
  cipher(key: string): Cipher;
}
