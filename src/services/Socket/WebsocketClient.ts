import { report } from "@/api/measure";
import { JwtRefreshEvent, JwtRefreshPlace } from "@/library/constants/analytics";
import { log, redact } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { number, text } from "@/library/Utils/shapes";
import { functionFast, untilLoaded } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Performance } from "@/services/Performance";
import { Platform } from "@/services/Platform";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import type { SocketCalls } from "./calls";
import type { ChannelHandler, SocketErrorInfo, SocketFailure, Turbine, TurbineEvents, TurbineFailure } from "./types";

const PLACE = JwtRefreshPlace.SocketClient;
/** After so many calls without an answer the connection is made anew. */
const MOST_TIMEOUTS = 5;

/** The library and what the chat asks with it: the first screen does without. */
const loadCode = () => untilLoaded(() => import("./code"));

type CallName = keyof SocketCalls;
type CallParams<Name extends CallName> = Parameters<SocketCalls[Name]>[1];
type CallAnswer<Name extends CallName> = Awaited<ReturnType<SocketCalls[Name]>>;

/** A failure may stand inside another one. */
function readFailure(error: unknown): TurbineFailure {
  const outer = isObject(error) ? error : {};
  const inner = isObject(outer.error) ? outer.error : {};
  const message = text(inner.message) ?? text(outer.message) ?? (error instanceof Error ? error.message : "");
  return { code: number(inner.code) ?? number(outer.code) ?? 0, message };
}

/** Measuring a call must neither delay nor break it. */
async function endTrace(
  name: string,
  { code, message }: TurbineFailure,
  trace: ReturnType<typeof Performance.startTrace>,
) {
  try {
    await trace.putMetric("code", code);
    await trace.putAttribute("message", message);
    await trace.stop();
  } catch (error) {
    log.warn("@socket", "trace", name, String(error));
  }
}

/** The one live connection to the chat server. The app connects it; it never does so itself. */
export class WebsocketClient {
  private static client: WebsocketClient | undefined;

  static instance(): WebsocketClient {
    WebsocketClient.client ??= new WebsocketClient();
    return WebsocketClient.client;
  }

  readonly mapTimeRequest: Record<string, number> = {};
  isRefreshing = false;
  observeTimeoutErrors = 0;
  private turbine: Turbine | undefined;
  /** Each channel is subscribed once for each connection. */
  private readonly subscriptions = new Map<string, ReturnType<Turbine["subscribe"]>>();
  private methodRefresh: (() => Promise<void>) | undefined;
  private callbackError: ((error: SocketErrorInfo) => void) | undefined;

  constructor() {
    // A connection may outlive its token. When it breaks, the next one is made with the newest.
    SecureStorage.subscribeToStorage({
      storageKey: ClientTokenType.JWT,
      callback: ({ tokenKavo = "" }) => this.turbine?.setToken(tokenKavo),
    });
  }

  setTurbine(turbine?: Turbine): void {
    this.turbine = turbine ?? this.turbine;
  }

  getTurbine(): Turbine | undefined {
    return this.turbine;
  }

  setOnEvent<Event extends keyof TurbineEvents>(event: Event, handler: TurbineEvents[Event]): void {
    this.turbine?.on(event, handler);
  }

  setRefresh(callback: () => Promise<void>): void {
    this.methodRefresh = callback;
  }

  setListenerError(callback: (error: SocketErrorInfo) => void): void {
    this.callbackError = callback;
  }

  /** Makes a connection for the stored token, without connecting it. */
  async initSocketChat(): Promise<void> {
    try {
      const { createTurbine } = await loadCode();
      const token = await SecureStorage.getItem(ClientTokenType.JWT);
      this.endSubscriptions();
      if (!token) {
        log("@socket", "missing token");
        return;
      }
      const turbine = createTurbine((given) => this.address(given), {
        pingInterval: Config.getConstants("timeConstant").timePingSocket,
        maxRetry: Config.getConstants("socket").maxRetry,
        onRefresh: () => this.askForRefresh("setConnectSocket"),
      });
      turbine.setToken(token);
      this.setTurbine(turbine);
    } catch (error) {
      log("@socket", "socket init error:", error);
    }
  }

  /** Runs a call by its name. It isn't repeated here: callers know how often theirs is worth it. */
  async request<Name extends CallName>(name: Name, params: CallParams<Name>): Promise<CallAnswer<Name>> {
    log("@socket", "request SOCKET.", name, ".params: ", params);
    const trace = Performance.startTrace(`socket/${name}`);
    const start = Date.now();
    const { turbine } = this;
    try {
      if (!turbine) {
        const info = "SOCKET.request no turbine";
        this.askForRefresh("getTurbine", () => !this.turbine);
        throw { info, message: info, code: 0 };
      }
      const { calls } = await loadCode();
      // Name and parameters belong together, which the compiler can't see while `Name` is generic.
      const call = calls[name] as (turbine: Turbine, params: CallParams<Name>) => Promise<CallAnswer<Name>>;
      const answer = await call(turbine, params);
      this.setTimeRequest(name, Date.now() - start);
      void endTrace(name, { code: 200, message: "" }, trace);
      log("@socket", "SOCKET.response.", name, ": ", answer);
      return answer;
    } catch (error) {
      log("@socket", "SOCKET.error.", name, error);
      const failure = readFailure(error);
      void endTrace(name, failure, trace);
      this.mendConnection(failure, error);
      const { host } = Config.config.url;
      const { text: _text, answer: _answer, filesPack: _files, ...shown }: Record<string, unknown> = { ...params };
      this.callbackError?.({
        request: name,
        params: shown,
        error,
        turbine: Boolean(turbine),
        ...failure,
        response_time: String(Date.now() - start),
        host,
      });
      const isShowErrorApp = !isObject(error) || error.code !== 0;
      throw { isShowErrorApp, response: failure, params, request: name, host } satisfies SocketFailure;
    }
  }

  /** Calls the handler with the channel's name and what was published on it. A second handler of a channel is ignored. */
  subscribe(channel: string, handler: ChannelHandler): void {
    log("@socket", "subscribe", channel);
    if (!this.turbine || this.subscriptions.has(channel)) return;
    this.subscriptions.set(
      channel,
      this.turbine.subscribe(channel, (publication) => handler(channel, publication)),
    );
  }

  setTimeRequest(name: string, ms: number): void {
    const known = this.mapTimeRequest[name];
    this.mapTimeRequest[name] = known >= 1 ? Math.trunc((ms + known) / 2) : ms;
  }

  /** Closes the connection, as a user who leaves does. */
  logoutClient(): void {
    log("@socket", "logoutClient");
    const { turbine } = this;
    this.turbine = undefined;
    turbine?.disconnect();
  }

  /** Lets the app renew the session and connect anew. */
  async refresh(): Promise<void> {
    log("@socket", "refresh");
    report(JwtRefreshEvent.Init, { place: PLACE, isRefreshing: this.isRefreshing });
    if (this.isRefreshing) return;
    this.isRefreshing = true;
    try {
      this.logoutClient();
      await this.methodRefresh?.();
      this.observeTimeoutErrors = 0;
      report(JwtRefreshEvent.Success, { place: PLACE });
    } catch (error) {
      report(JwtRefreshEvent.Fail, { place: PLACE, error: redact(error) });
      throw error;
    } finally {
      this.isRefreshing = false;
    }
  }

  private address(token: string): string {
    const { scheme, host } = Config.config.url;
    const { deviceId, versionApp } = Config.config.constants;
    const { urlTurbine } = Config.getConstants("socket");
    const query = `token=${token}&deviceType=${Platform.platformType}&deviceId=${deviceId}&appVersion=${versionApp}`;
    return `${scheme === "http" ? "ws" : "wss"}://${host}/${urlTurbine}?${query}`;
  }

  /** Those of a dead connection may fail; the new one must come all the same. */
  private endSubscriptions(): void {
    const ended = [...this.subscriptions.values()];
    this.subscriptions.clear();
    for (const subscription of ended) {
      subscription.unsubscribe().catch((error) => log("@socket", "unsubscribe", error));
    }
  }

  private askForRefresh(guard: string, isNeeded = () => true): void {
    const refresh = async () => {
      if (isNeeded()) await this.refresh();
    };
    functionFast(guard, refresh, Config.getConstants("socket").timeReconnect).catch((error) =>
      log("@socket", "refresh failed", error),
    );
  }

  private mendConnection({ message }: TurbineFailure, error: unknown): void {
    if (message.includes("timeout")) {
      this.observeTimeoutErrors += 1;
      if (this.observeTimeoutErrors < MOST_TIMEOUTS) return;
      this.observeTimeoutErrors = 0;
      this.askForRefresh("setConnectSocket");
    } else if (isObject(error) && error.code === 0 && message.includes("connection closed")) {
      this.askForRefresh("setConnectSocket");
    }
  }
}
