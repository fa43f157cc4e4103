import type { EventName } from "@/library/constants/analytics";
import { log, withoutPrivate } from "@/library/log";
import { Buffer } from "@/library/Utils/lists";
import { Platform } from "@/services/Platform";
import {
  type AnalyticsOptions,
  type AnalyticsProvider,
  AnalyticsProviderName,
  type EventParams,
  type StartOptions,
} from "./AnalyticsProvider";
import { createEvents } from "./createEvents";
import { AppMetricaProvider, ClickstreamProvider, FirebaseProvider, ZiraderirorProvider } from "./providers";

type Arguments = {
  trackScreenView: [screen: string, options: AnalyticsOptions];
  customEvent: [name: string, params: EventParams | undefined, options: AnalyticsOptions];
};
type Call = { [Name in keyof Arguments]: { methodName: Name; args: Arguments[Name] } }[keyof Arguments];

interface Registered {
  name: AnalyticsProviderName;
  provider: AnalyticsProvider;
}

const MOST_WAITING = 100;

/** Everything that the app reports about its user goes through here. */
export class AnalyticsService {
  private static service: AnalyticsService | undefined;

  static instance(): AnalyticsService {
    AnalyticsService.service ??= new AnalyticsService();
    return AnalyticsService.service;
  }

  private readonly providers: readonly Registered[] = [
    { name: AnalyticsProviderName.AppMetrica, provider: new AppMetricaProvider() },
    { name: AnalyticsProviderName.Firebase, provider: new FirebaseProvider() },
    { name: AnalyticsProviderName.Clickstream, provider: new ClickstreamProvider() },
    { name: AnalyticsProviderName.Ziraderiror, provider: new ZiraderirorProvider() },
  ];
  /** These get every event, the others only those that name them. */
  private readonly defaultProviders: readonly AnalyticsProviderName[] = [
    AnalyticsProviderName.AppMetrica,
    AnalyticsProviderName.Firebase,
    AnalyticsProviderName.Clickstream,
  ];
  /** Calls that came before a provider was active. */
  private readonly eventBuffer = new Map(
    this.providersKeys.map((name) => [name, new Buffer<Call>({ length: MOST_WAITING })]),
  );

  readonly analyticsSender = ({ event, ...params }: EventParams): void => this.namedEvent(String(event), params);

  readonly sendEvent = createEvents(this.analyticsSender, "app");

  get providersKeys(): AnalyticsProviderName[] {
    return this.providers.map(({ name }) => name);
  }

  getCreatedProviders(): readonly Registered[] {
    return this.providers;
  }

  init(): void {
    log("@analytics", "init", this.providersKeys);
    for (const { provider } of this.providers) provider.init();
  }

  start(options: Omit<StartOptions, "onActive">): void {
    const { isProd } = Platform.BuildType;
    if (isProd) {
      for (const { name, provider } of this.providers) {
        this.guard(name, "start", () => provider.start({ ...options, onActive: () => this.sendBuffer(name) }));
      }
    }
    log("@analytics", "start", "\nproviders: ", this.providersKeys, "\nenable: ", isProd, "\n");
  }

  trackScreenView(screen: string, options: AnalyticsOptions = {}): void {
    this.send({ methodName: "trackScreenView", args: [screen, options] }, options);
  }

  customEvent(name: EventName, params?: EventParams, options: AnalyticsOptions = {}): void {
    this.send({ methodName: "customEvent", args: [name, params, options] }, options);
  }

  /** For events that the servers name in what they send. */
  namedEvent(name: string, params?: EventParams): void {
    this.customEvent(name as EventName, params);
  }

  async setUserId(id: string): Promise<void> {
    log("@analytics", "setUserId", id);
    for (const { name, provider } of this.providers) {
      await this.guardLate(name, "setUserId", () => provider.setUserId(id));
    }
  }

  async setUserProperties(properties: EventParams): Promise<void> {
    log("@analytics", "setUserProperties", properties);
    for (const { name, provider } of this.providers) {
      await this.guardLate(name, "setUserProperties", () => provider.setUserProperties(properties));
    }
  }

  errorEvent(place: string, text: string): void {
    log("@analytics", `Error in ${place}: ${text}`);
  }

  filterProviders({ addProviders = [] }: AnalyticsOptions = {}): Registered[] {
    const always = this.providersKeys.filter((name) => this.defaultProviders.includes(name));
    return [...new Set([...always, ...addProviders])].flatMap(
      (name) => this.providers.find((registered) => registered.name === name) ?? [],
    );
  }

  /** Sends a provider what it missed before it was active. */
  sendBuffer(providerName: AnalyticsProviderName): void {
    const buffer = this.eventBuffer.get(providerName);
    const registered = this.providers.find(({ name }) => name === providerName);
    if (!buffer || !registered) return;
    for (const call of buffer.items) this.deliver(registered, call);
    buffer.clear();
  }

  addEventToBuffer({ providerName, ...call }: Call & { providerName: AnalyticsProviderName }): void {
    this.eventBuffer.get(providerName)?.add(call);
  }

  private send(call: Call, options: AnalyticsOptions): void {
    const selected = this.filterProviders(options);
    const names = selected.map(({ name }) => name);
    log("@analytics", call.methodName, ...call.args.slice(0, -1), names);
    for (const registered of selected) {
      if (registered.provider.isActive) this.deliver(registered, call);
      else this.addEventToBuffer({ ...call, providerName: registered.name });
    }
  }

  private deliver({ name, provider }: Registered, call: Call): void {
    this.guard(name, call.methodName, () => {
      if (call.methodName === "trackScreenView") {
        provider.trackScreenView(call.args[0]);
      } else {
        const [event, params = {}] = call.args;
        provider.customEvent(event, { ...withoutPrivate(params), store: Platform.appInstallSource });
      }
    });
  }

  /** An error in one provider must not reach the caller or the other providers. */
  private guard(provider: AnalyticsProviderName, operation: string, work: () => void): void {
    try {
      work();
    } catch (error) {
      this.errorEvent(`${provider}.${operation}`, String(error));
    }
  }

  private async guardLate(provider: AnalyticsProviderName, operation: string, work: () => Promise<void>) {
    try {
      await work();
    } catch (error) {
      this.errorEvent(`${provider}.${operation}`, String(error));
    }
  }
}

export const Analytics = AnalyticsService.instance();
