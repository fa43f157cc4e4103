import { EventEmitter } from "expo";
import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { HIDDEN, redact } from "@/library/log/redact";
import { functionFast } from "@/library/Utils/timing";
import { getUrlParams, mixQueryParamsToURL, type UrlParts } from "@/library/Utils/urls";
import { isWeb, linkScheme, toWebLink } from "@/platform/linkScheme";
import { links } from "@/platform/links";
import { navigator } from "@/platform/navigator";
import { productSettings, webHost } from "@/platform/productSettings";
import type { Off } from "@/platform/types";
import { Analytics } from "@/services/Analytics";
import { Config, type OtherApp } from "@/services/Config";
import { FirstScreen } from "@/services/FirstScreen";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
import { getMethods } from "@/store/methods";
import type { AppStore, InfoUrl, Operation } from "@/store/types";
import { isOwnScheme, isOwnSubpage, restBehind } from "./addresses";
import {
  comparePatterns,
  DEEPLINK_GET_INITIAL_URL,
  type FeatureLinks,
  type LinkHandler,
  type LinkOptions,
  type Route,
  type RouteOptions,
} from "./routes";
import { askForSettings, openInAppBrowser, openPhoneSettings } from "./systemPages";

/** A link's parameters for logs and analytics. In a link "code" and "state" always belong to a login. */
const shownParameters = (parameters: Record<string, unknown>): Record<string, unknown> =>
  redact(
    Object.fromEntries(
      Object.entries(parameters).map(([name, value]) => [name, /^(?:code|state)$/i.test(name) ? HIDDEN : value]),
    ),
  );

/** Some phones never answer which link started the app: the start doesn't wait longer than this. */
const START_URL_MS = 3000;

type StartUrlListener = (event: { url: string | null }) => void;
export const deeplinkEventEmitter = new EventEmitter<{ [DEEPLINK_GET_INITIAL_URL]: StartUrlListener }>();

/**
 * All links go through here, from the system and from inside the app: a link opens a screen, a page in the app, another
 * app, or is left to the system.
 */
export class DeeplinkService {
  /** undefined until the system has answered; then the link that started the app, or null. */
  appStartDeeplink: string | null | undefined;
  dbLink: Route[] = [];
  /** Web pages that another app shows, by the pattern of their links. */
  readonly dbDeeplink = new Map<string, Omit<OtherApp, "links"> & { swap: string }>();
  /** Where to get the app that answers to a scheme. */
  readonly dbStore = new Map<string, string>();
  isSubscribeEvents = false;
  readonly func = getMethods();

  private store: AppStore | undefined;
  private isStartUrlTold = false;
  private featureLinks: FeatureLinks = {};

  /** Sets which links lead to which feature: this service can't import features. */
  connect(links: FeatureLinks): void {
    this.featureLinks = links;
  }

  async init(store: AppStore): Promise<void> {
    this.store = store;
    this.training();
    this.start();
    log("@deepLink", "init");
  }

  start(): void {
    if (!this.isSubscribeEvents) {
      links.onUrl(({ url }) => {
        log("@deepLink", `Initial event url is: ${url}`);
        if (!url) return;
        this.isSubscribeEvents = true;
        void this.run(url, { type: "reboot", isInApp: true });
      });
    }
    // Android may draw the app anew for a link while its code runs on, and reports no other event then.
    navigator.on("appLaunched", () => void this.openStartUrl());
    void this.openStartUrl();
  }

  regenerateDeeplinkHandlers(): void {
    this.training();
  }

  /** Reads the routes from the configuration again. */
  training(): void {
    const { linking } = Config.config.deeplink;
    this.dbLink = [];
    const patterns = new Map<string, string | string[]>(Object.entries(linking));
    for (const [link, handler] of Object.entries(this.featureLinks)) {
      this.setHandlerDeepLink(link.startsWith("/") ? webHost + link : patterns.get(link), handler);
    }
    const { isDev, isAutotest } = Platform.BuildType;
    if (isDev || isAutotest) {
      this.setHandlerDeepLink(`${webHost}/tools/start`, this.func.tools?.onInitDeeplink, { executeImmediately: true });
    }
    try {
      this.learnOtherApps();
    } catch (error) {
      this.errorEvent("training", error);
    }
    this.setHandlerDeepLink(linking.urlsInAppWebView, ({ infoUrl }) => this.onWeb(infoUrl.url));
    this.setHandlerDeepLink(linking.urlsInAppBrowser, ({ infoUrl }) => this.onBrowser(infoUrl.url));
    // A pattern comes before the shorter ones that it begins with.
    this.dbLink.sort((first, second) => comparePatterns(second.link, first.link));
  }

  private learnOtherApps(): void {
    for (const byPlatform of Object.values(Config.config.deeplink.out)) {
      const app = byPlatform[Platform.PlatformType.isIos ? "ios" : "android"];
      if (!app) continue;
      const { links: pages, ...rule } = app;
      this.dbStore.set(rule.scheme, rule.store);
      for (const [pattern, swap] of Object.entries(pages)) this.dbDeeplink.set(pattern, { ...rule, swap });
    }
  }

  setHandlerDeepLink(
    patterns: string | string[] | undefined,
    func: LinkHandler | undefined,
    options: RouteOptions = {},
  ): void {
    if (!func) this.errorEvent("setHandlerDeepLink", `${patterns} callback of undefined`);
    else if (!patterns) this.errorEvent("setHandlerDeepLink", "name of undefined");
    else if (typeof patterns !== "string" && !Array.isArray(patterns)) {
      this.errorEvent("setHandlerDeepLink", `name has not support type: ${typeof patterns} ${patterns}`);
    } else {
      // The server sets the patterns.
      const known = [patterns].flat().filter((link) => typeof link === "string");
      this.dbLink.push(...known.map((link) => ({ link, func, options })));
    }
  }

  /** The app's own links, which features build theirs on. */
  links() {
    const own = `${Platform.appDeeplinkSchema}://${webHost}`;
    return {
      OPEN_CHAT: `${own}/chat`,
      OPEN_SEARCH: `${own}/app/search`,
      OPEN_KAVO_ID: `${own}/startAuth`,
      OPEN_INFO_CAR: `${own}/cars/all`,
      OPEN_ADSUBMISSION: `${own}/my-cars/new`,
    };
  }

  async onLinking(link: string | string[], options: LinkOptions = {}): Promise<void> {
    await this.openLink(link, options).catch((error) => log("@deepLink", "error", String(error)));
  }

  /**
   * Opens a link, or fails. Of a list the next one is tried when one fails; what was tried is taken out of it.
   */
  async openLink(link: string | string[], options: LinkOptions = {}): Promise<void> {
    log("@deepLink", "onLinking", link, shownParameters(options));
    const rest = Array.isArray(link) ? link : [];
    const tried = Array.isArray(link) ? link.shift() : link;
    if (typeof tried !== "string") return;
    try {
      await this.open(tried, options);
    } catch (error) {
      if (rest.length === 0) throw error;
      log("@deepLink", "try again", String(error), rest);
      await this.openLink(rest, options);
    }
  }

  private async open(link: string, options: LinkOptions): Promise<void> {
    let url = toWebLink(link);
    if (isWeb(url)) {
      const { uri, isDeep } = await this.checkIncludesUrlDeeplink(url);
      if (isDeep) return links.open(uri);
      if (options.forceOpenInBrowser) {
        this.dispatch(this.onBrowser(uri));
        return;
      }
      url = uri;
    } else {
      const scheme = linkScheme(url);
      // Links into other apps aren't opened: where to get such an app is all that the user can be shown.
      if (!isOwnScheme(scheme)) return links.open(this.dbStore.get(scheme) || url);
    }
    if (!(await this.fnProcessingUrl(url, options))) await links.open(url);
  }

  /** Runs the route of a link; false when there is none. */
  async fnProcessingUrl(link: string, options: LinkOptions = {}): Promise<boolean> {
    log("@deepLink", "fnProcessingUrl", link);
    if (!link) return false;
    const { func, params } = this.checkIncludesUrl(link);
    const { isInApp = false, isFromOutside = isInApp, waitForExecution, ...added } = options;
    const infoUrl: InfoUrl = {
      url: link,
      ending: params.ending ?? "",
      hash: params.hash,
      parameters: { ...params.params, ...added },
      isInApp,
      isFromOutside,
    };
    const shown = { url: redact(link), parameters: shownParameters(infoUrl.parameters) };
    log("@deepLink", "infoUrl", shown);
    if (isInApp) Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_URL_OPEN, shown);
    if (!func) return false;

    const handle = async () => this.dispatch(func({ infoUrl }, this.func));
    // Someone who follows a link from outside wants to see what it names, whatever stood open in the app.
    const handled = isInApp || Navigation.isUncovering ? Navigation.uncovering(handle) : handle();
    if (options.type === "start") FirstScreen.stands.waitFor(handled);
    if (waitForExecution) await handled;
    else handled.catch((error) => this.errorEvent("fnProcessingUrl", error));
    return true;
  }

  checkIncludesUrl(link: string): { func?: LinkHandler; params: Partial<UrlParts>; deeplinkOptions: RouteOptions } {
    const route = this.dbLink.find((one) => restBehind(link, one.link) !== undefined);
    if (!route) return { params: {}, deeplinkOptions: {} };
    const params = getUrlParams(restBehind(link, route.link));
    // Behind some patterns a bare login code follows, so the parts themselves are not for the log.
    log("@deepLink", "url: ", link, " link: ", route.link, " params: ", shownParameters(params.params));
    return { func: route.func, params, deeplinkOptions: route.options };
  }

  /**
   * What a web link becomes when another app, or another page, shows it better. The system itself gives a web link to the
   * installed app that it belongs to.
   */
  async checkIncludesUrlDeeplink(link: string): Promise<{ uri: string; isDeep: boolean }> {
    const match = [...this.dbDeeplink].findLast(([pattern]) => restBehind(link, pattern) !== undefined);
    if (!match) return { uri: link, isDeep: false };
    const [pattern, { scheme, swap, store, checkScheme }] = match;
    const uri = `${scheme}://${swap}${restBehind(link, pattern)}`;
    if (isWeb(uri)) return { uri, isDeep: false };
    const isMissing = (await this.checkCanOpenDeeplink(scheme, checkScheme)) === false;
    return { uri: isMissing ? store || link : link, isDeep: true };
  }

  async checkCanOpenDeeplink(scheme: string, name = scheme): Promise<boolean | undefined> {
    if (isOwnScheme(name)) return true;
    return links
      .isAppInstalled(name)
      .catch(() => links.canOpen(name))
      .catch(() => false);
  }

  /** Shows a web page on a screen of the app; other links are left alone. */
  onWeb(link: string): Operation<boolean> {
    return (dispatch) => {
      if (!isWeb(link)) return false;
      dispatch({ type: DEEPLINK_OPEN_WEBVIEW, payload: { uri: mixQueryParamsToURL(link.trim(), { app: true }) } });
      return true;
    };
  }

  /** Shows a web page in the browser that lies over the app; other links are left alone. */
  onBrowser(link: string): Operation<boolean> {
    return (dispatch) => {
      log("@deepLink", "onBrowser");
      if (!isWeb(link)) return false;
      const uri = mixQueryParamsToURL(link.trim(), { app: true });
      dispatch(this.onOpen({ uri })).catch((error) => this.errorEvent("onBrowser", error));
      return true;
    };
  }

  onOpen({ uri }: { uri: string }): Operation<Promise<void>> {
    return () => {
      log("@deepLink", "onOpen", uri);
      return openInAppBrowser(uri);
    };
  }

  /** Opens the app's page in the settings of the phone. With `isAlert` it asks the user first. */
  onOpenSetting({ type = "appDetailsSettings", title = "", message = "", isAlert = true } = {}): void {
    const open = () => void openPhoneSettings(type);
    if (isAlert) askForSettings(title, message, open);
    else open();
  }

  onOpenStoreApp(): void {
    const { appStore, playStore } = productSettings;
    void this.onLinking(Platform.PlatformType.isIos ? appStore : playStore);
  }

  /** A link that the patterns of a key of the configuration take; undefined when there are none. */
  getNavigationUrl(patterns: string | string[] | undefined): string | undefined {
    const known = [patterns ?? []].flat();
    const [pattern] = known;
    // "/cars" takes that page of every host of the product.
    const page = pattern?.startsWith("/") ? `${webHost}${pattern}` : pattern;
    return known.find((each) => each.includes("http")) ?? (page && `https://${page}`);
  }

  getInitialDeeplinkURL(): string | null | undefined {
    return this.appStartDeeplink;
  }

  isInitialDeeplinkHandlerExists(): boolean {
    return Boolean(this.appStartDeeplink && this.checkIncludesUrl(this.appStartDeeplink).func);
  }

  onGetInitialURL(listener: StartUrlListener): Off | undefined {
    if (this.appStartDeeplink === undefined) return this.onceStartUrlTold(listener);
    listener({ url: this.appStartDeeplink });
    return undefined;
  }

  /** Lasts until the link that started the app has been handled, as far as the start waits for it. */
  async waitForDeeplinkExecution(): Promise<null> {
    if (!this.isStartUrlTold) await new Promise<unknown>((resolve) => this.onceStartUrlTold(resolve));
    return null;
  }

  errorEvent(operation: string, detail: unknown): void {
    log("@deepLink", `Error in ${operation}: ${detail}`);
  }

  private dispatch<R>(operation: Operation<R>): R {
    if (!this.store) throw new Error("DeeplinkService is not init");
    return this.store.dispatch(operation);
  }

  private onceStartUrlTold(listener: StartUrlListener): Off {
    const subscription = deeplinkEventEmitter.addListener(DEEPLINK_GET_INITIAL_URL, (event) => {
      subscription.remove();
      listener(event);
    });
    return () => subscription.remove();
  }

  private tellStartUrl(): void {
    if (this.isStartUrlTold) return;
    this.isStartUrlTold = true;
    this.appStartDeeplink ??= null;
    deeplinkEventEmitter.emit(DEEPLINK_GET_INITIAL_URL, { url: this.appStartDeeplink });
  }

  /** A link that comes after the start has gone on without it is opened all the same. */
  private async openStartUrl(): Promise<void> {
    const tooLate = setTimeout(() => this.tellStartUrl(), START_URL_MS);
    const url = await links.initialUrl().catch((error) => {
      this.errorEvent("getInitialURL", error);
      return null;
    });
    clearTimeout(tooLate);
    log("@deepLink", `Initial url is: ${url}`);
    this.appStartDeeplink = url;
    if (url) {
      const { executeImmediately } = this.checkIncludesUrl(url).deeplinkOptions;
      const options = { type: "start", isInApp: true, waitForExecution: executeImmediately };
      await this.run(url, options, executeImmediately);
    }
    this.tellStartUrl();
  }

  /** Systems report one link several times: only the first one within `timeDeeplinkAwait` is opened. */
  private async run(link: string, options: LinkOptions, isAtOnce = false): Promise<void> {
    log("@func", "deeplink.run");
    const open = async () => {
      try {
        const isOpened = await this.fnProcessingUrl(link, options);
        // Phones hand the app every link to the product's site, also to pages that it has no screen for.
        if (!isOpened && process.env.EXPO_OS !== "web" && isOwnSubpage(link)) this.dispatch(this.onWeb(link));
      } catch (error) {
        this.errorEvent("run", error);
      }
    };
    if (isAtOnce) await open();
    else void functionFast("deeplink", open, Config.getConstants("timeConstant").timeDeeplinkAwait);
  }
}

export const Deeplink = new DeeplinkService();
