import { log, redact } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { isEqualObject } from "@/library/Utils/objects";
import { functionLast, sleep } from "@/library/Utils/timing";
import type { NetworkState } from "@/platform/types";
import { Config } from "@/services/Config";
import { NetworkInfo } from "@/services/NetworkInfo";
import { Platform } from "@/services/Platform";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import { findEndpoint, type RequestAnswer, type RequestName, type RequestParams } from "./EndpointCatalog";
import { apiOrigin, bearer, type EndpointParams } from "./endpoint";
import { JwtKeeper, type RefreshOptions } from "./JwtKeeper";
import { CANCELLED, isCancelled, isRequestFailure, type RequestFailure, type RequestStatus } from "./result";

type TokenName = typeof ClientTokenType.JWT | typeof ClientTokenType.Permanent;
export type Tokens = Partial<Record<TokenName, string>>;

interface CallOptions {
  /** Lets the call that renews the JWT pass while the others wait for it. */
  isRefresh?: boolean;
  /** Signs the call for a user who has left, in place of the one who is here now. */
  as?: Tokens & { UrlHost?: string };
  /** Replaces no call of the same name, and isn't replaced by one. */
  alongside?: boolean;
  /** Asked when the call could leave at last, which offline takes long. False ends it as cancelled. */
  isWanted?(): boolean;
}

/** A call on its way. */
interface Call extends CallOptions {
  name: string;
  params: object;
  tokens: readonly TokenName[];
  /** Counts up: of two calls, the one with the higher number is newer. */
  number: number;
  /** The permanent token of the user for whom it is made. undefined when it carries no tokens: then it is for everybody. */
  owner?: string;
  controller: AbortController;
}
interface SharedCall {
  call: Call;
  sentAt: number;
  answer: Promise<unknown>;
}

const isEqualCall = (one: Call, other: Call): boolean =>
  one.name === other.name &&
  one.owner === other.owner &&
  Boolean(one.alongside) === Boolean(other.alongside) &&
  isEqualObject(one.params, other.params);

type WithTokens<Params> = Params & { tokens?: readonly TokenName[] };
/** `attempt` counts the pauses that the call has already made while there was no network. */
type MoreArguments = [options?: CallOptions, attempt?: number];
type RequestArguments<Params> = object extends Params
  ? [params?: WithTokens<Params>, ...more: MoreArguments]
  : [params: WithTokens<Params>, ...more: MoreArguments];

/** A failed call as it goes into error reports, without secrets. */
export interface RestErrorInfo {
  request: string;
  infoParams: object;
  code?: RequestStatus;
  url?: string;
  infoInfo?: unknown;
  infoData?: unknown;
  session?: string;
  response_time: string;
  typeNetwork: string;
  infoClient: object;
  userAgent: string;
}

interface Subscribers {
  network(isOnline: boolean): void;
  error(info: RestErrorInfo): void;
  blockSecurity(info: RestErrorInfo): void;
  ssl(): void;
  /**
   * Renews the JWT, and throws when that fails. Calls that need tokens wait until this has ended, so it must not wait
   * for any of them, but for the renewal itself.
   */
  refresh(): Promise<void>;
}

/** The member that holds the subscriber of each event. */
const SUBSCRIBERS = {
  network: "onChangeNetwork",
  error: "sendError",
  blockSecurity: "sendBlockSecurity",
  ssl: "sendBlockSSL",
  refresh: "refreshMethod",
} as const;

const NETWORK_PAUSE_MS = 2000;
/** Whoever asks again after so long no longer believes in the first request. */
const MOST_SHARED_MS = 5000;

/** How a call ends that was made for a user who has left meanwhile. */
const OUTDATED: RequestFailure = { ...CANCELLED, info: "Another user is here now" };

const undefinedMethod = () => log("@rest", "method not defined");

/** The client through which every feature calls the API. */
export class Rest {
  private static rest: Rest | undefined;

  static instance(): Rest {
    Rest.rest ??= new Rest();
    return Rest.rest;
  }

  /** The controllers of the running calls, by name. */
  readonly abortControllers = new Map<string, AbortController>();
  /** Average answer time of each request in milliseconds. */
  readonly mapTimeRequest: Record<string, number> = {};
  isOnline = false;
  typeNetwork = "";
  infoClient: NonNullable<NetworkState["details"]> = {};

  onChangeNetwork: Subscribers["network"] = undefinedMethod;
  sendError: Subscribers["error"] = undefinedMethod;
  sendBlockSecurity: Subscribers["blockSecurity"] = undefinedMethod;
  sendBlockSSL: Subscribers["ssl"] = undefinedMethod;
  refreshMethod: Subscribers["refresh"] = async () => undefinedMethod();

  private readonly jwt = new JwtKeeper(() => this.refreshMethod());
  private callCount = 0;
  /** The newest call that was sent, by name. */
  private readonly newest = new Map<string, Call>();
  /** Those under way whose answer others may have, too. */
  private readonly shared = new Set<SharedCall>();

  private constructor() {
    NetworkInfo.addEventListener((state) => {
      log("NetInfo", state);
      this.isOnline = state.isConnected ?? true;
      this.typeNetwork = state.type;
      this.infoClient = state.details ?? {};
      this.tellNetwork();
    });
  }

  readonly sleep = sleep;

  private tellNetwork(): void {
    functionLast("NetInfo", () => this.onChangeNetwork(this.isOnline), NETWORK_PAUSE_MS);
  }

  /** Each event has one subscriber: a new one replaces the last. */
  subscribe<Event extends keyof Subscribers>(event: Event, subscriber: Subscribers[Event]): void {
    if (Object.hasOwn(SUBSCRIBERS, event)) Object.assign(this, { [SUBSCRIBERS[event]]: subscriber });
    else log("@rest", `REST.error.subscribe.${event}:`, "method is not exist");
    // On a slow phone the state was told before anybody listened.
    if (event === "network" && this.typeNetwork) this.tellNetwork();
  }

  async getTokens(names: readonly TokenName[]): Promise<{ UrlHost: string } & Partial<Record<TokenName, string>>> {
    const read = async (name: TokenName) => [name, await SecureStorage.getItem(name)];
    return { UrlHost: apiOrigin(), ...Object.fromEntries(await Promise.all(names.map(read))) };
  }

  setTimeRequest(name: string, ms: number): void {
    const known = this.mapTimeRequest[name];
    this.mapTimeRequest[name] = known >= 1 ? Math.trunc((ms + known) / 2) : ms;
  }

  /** Takes effect at once; resolves when the device has forgotten the tokens, too. */
  async logoutClient(): Promise<void> {
    await Promise.all([this.deleteClientAuthTokens(), SecureStorage.setItem(ClientTokenType.FCM, "")]);
  }

  async deleteClientAuthTokens(): Promise<void> {
    // The next user doesn't wait for a renewal that nobody needs any more.
    this.jwt.endRenewal();
    await Promise.all([ClientTokenType.Permanent, ClientTokenType.JWT].map((name) => SecureStorage.setItem(name, "")));
  }

  get isRefreshingJwt(): boolean {
    return this.jwt.isRefreshing;
  }
  getJwtTimeMilliseconds = () => this.jwt.readTimes();
  refresh = (options?: RefreshOptions) => this.jwt.refresh(options);
  awaitJwtCheck = () => this.jwt.checkAtStart();

  /**
   * Resolves to the answer's payload; a failed call throws its result, which `isRequestFailure` recognizes. A call that
   * takes tokens and outlasts its user ends as cancelled: neither is it sent for the next one, nor does he get its answer.
   *
   * The road of a call. 4 and 6 compare calls of one name, and end only those whose endpoint is `isCancellable`:
   *
   * | Step                                                   | Why there                                            |
   * | ------------------------------------------------------ | ---------------------------------------------------- |
   * | 1. `begin` notes its number and its user               | 2 may take hours: newer calls are made, users leave  |
   * | 2. `untilFree` waits for the network and a good JWT    | all that follows must hold when it is sent           |
   * | 3. `endUnwanted` ends it if user or caller are gone    | 5 and 6 must not touch the calls of the next user    |
   * | 4. `isOvertaken` ends it if a newer one was sent       | else 6 would end the newer one                       |
   * | 5. `findShared` lets it wait for an equal one's answer | else 6 would end the equal one                       |
   * | 6. `registerController` ends the older one             | until here it might not have been sent               |
   * | 7. `exchange` sends it                                 | once more, with a new JWT, if the old one is refused |
   */
  request<Name extends RequestName>(
    name: Name,
    ...rest: RequestArguments<RequestParams<Name>>
  ): Promise<RequestAnswer<Name>>;
  async request(
    name: string,
    { tokens = [], ...params }: WithTokens<object> = {},
    options: CallOptions = {},
    attempt = 0,
  ): Promise<unknown> {
    const call = await this.begin(name, params, tokens, options);
    await this.untilFree(call, attempt);
    await this.endUnwanted(call);
    const { alongside, controller } = call;
    // An endpoint that isn't cancellable doesn't hear of it: such a call is sent all the same.
    if (!alongside && this.isOvertaken(call)) controller.abort();
    const equal = this.findShared(call);
    if (equal) return equal.answer;
    if (!alongside && !controller.signal.aborted) this.registerController(name, controller);
    const answer = this.exchange(call);
    return findEndpoint(name)?.isShared ? this.share({ call, sentAt: Date.now(), answer }) : answer;
  }

  private async begin(name: string, params: object, tokens: Call["tokens"], options: CallOptions): Promise<Call> {
    this.callCount += 1;
    const call = { ...options, name, params, tokens, number: this.callCount, controller: new AbortController() };
    if (tokens.includes(ClientTokenType.JWT)) await this.jwt.checked;
    return tokens.length > 0 ? { ...call, owner: await SecureStorage.getItem(ClientTokenType.Permanent) } : call;
  }

  /** Waits, as long as it takes, until the device is online and the call may use its tokens. */
  private async untilFree({ name, tokens, isRefresh }: Call, firstAttempt: number): Promise<void> {
    const needsGoodJwt = tokens.length > 0 && !isRefresh;
    if (needsGoodJwt) await this.jwt.untilGood();
    let attempt = firstAttempt;
    while (!this.isOnline || (needsGoodJwt && this.jwt.isAwaited)) {
      log("@rest", `REST.offline.${name}: amount - ${attempt}`);
      const { countAttempt, timeAwait } = Config.config.constants.rest.default;
      // At least one pause in each round, whatever the settings say: without any, this loop would block the app.
      if (attempt < Math.max(countAttempt || 0, 1)) {
        await this.sleep(timeAwait);
        attempt += 1;
      } else {
        await this.awaitInternet();
        attempt = 0;
      }
    }
  }

  async awaitInternet(): Promise<void> {
    while (!this.isOnline) await this.sleep(Config.config.constants.rest.timeAwaitNetwork);
  }

  private async endUnwanted({ owner, isWanted }: Call): Promise<void> {
    if (await this.hasLeft(owner)) throw OUTDATED;
    if (isWanted?.() === false) throw CANCELLED;
  }

  /** Whether a newer call of this name, which asks for something else, was sent while this one waited. */
  private isOvertaken(call: Call): boolean {
    const newest = this.newest.get(call.name);
    if (newest && newest.number > call.number) return !isEqualCall(newest, call);
    this.newest.set(call.name, call);
    return false;
  }

  private findShared(call: Call): SharedCall | undefined {
    return [...this.shared].find(
      ({ call: other, sentAt }) =>
        !other.controller.signal.aborted && Date.now() - sentAt < MOST_SHARED_MS && isEqualCall(other, call),
    );
  }

  /** Lets equal calls have the answer, too, for as long as it is awaited. */
  private share(shared: SharedCall): Promise<unknown> {
    this.shared.add(shared);
    return shared.answer.finally(() => this.shared.delete(shared));
  }

  /** A call cancels the one of its name before it, if its endpoint takes the controller. */
  registerController(name: string, controller: AbortController): void {
    this.abortControllers.get(name)?.abort();
    this.abortControllers.set(name, controller);
  }

  private async exchange(call: Call): Promise<unknown> {
    const { name, tokens, owner, isRefresh, controller } = call;
    try {
      return await this.sendFor(call);
    } catch (error) {
      const hasJwt = owner && !isRefresh && tokens.includes(ClientTokenType.JWT);
      if (!hasJwt || !isRequestFailure(error) || error.status !== 401) throw error;
      this.jwt.refuse();
      await this.jwt.untilGood();
      await this.endUnwanted(call);
      return await this.sendFor(call);
    } finally {
      if (this.abortControllers.get(name) === controller) this.abortControllers.delete(name);
    }
  }

  /** Whatever comes, an answer or a failure, it is nothing to the next user. */
  private async sendFor({ name, params, tokens, owner, as, controller }: Call): Promise<unknown> {
    try {
      const signed = { ...params, ...(await this.getTokens(tokens)), ...as, controller };
      const answer = await this.send(name, params, { ...signed, ...authorization(signed) });
      if (await this.hasLeft(owner, answer)) throw OUTDATED;
      return answer;
    } catch (error) {
      log("@rest", `REST.error.${name}:`, error);
      if (await this.hasLeft(owner)) throw OUTDATED;
      if (controller.signal.aborted && isCancelled(error))
        throw { ...CANCELLED, info: `Ended by a newer "${name}". { alongside: true } ends none` };
      throw error;
    }
  }

  /** Whether another user is here than the one with this permanent token. The answer to a login brings the new one. */
  private async hasLeft(owner: string | undefined, answer?: unknown): Promise<boolean> {
    if (owner === undefined) return false;
    const present = await SecureStorage.getItem(ClientTokenType.Permanent);
    return present !== owner && !(isObject(answer) && answer.token === present);
  }

  private async send(name: string, infoParams: object, params: EndpointParams): Promise<unknown> {
    const endpoint = findEndpoint(name);
    if (!endpoint) throw new Error(`There is no request "${name}"`);
    log("@rest", `REST.${name}.params: `, params);
    const start = Date.now();
    const result = await endpoint(params).finally(() => this.setTimeRequest(name, Date.now() - start));
    const time = Date.now() - start;
    log("@rest", `REST.response.${name}:`, result);
    log("@rest", `REST.response.${name}.time: `, time);
    if (result.ok) return result.data;
    this.tellOfFailure(name, infoParams, result, time);
    throw result;
  }

  private tellOfFailure(request: string, infoParams: object, failure: RequestFailure, time: number): void {
    const { status, url, info, data, session } = failure;
    if (status === "inAppAbort") return;
    if (status === "inSsl") {
      this.sendBlockSSL();
      return;
    }
    const tell = status === "inBlockSecurity" ? this.sendBlockSecurity : this.sendError;
    tell(
      redact<RestErrorInfo>({
        request,
        infoParams,
        code: status,
        url,
        infoInfo: info,
        infoData: data,
        session,
        response_time: String(time),
        typeNetwork: this.typeNetwork,
        infoClient: this.infoClient,
        userAgent: Platform.userAgent,
      }),
    );
  }
}

/** The generated clients sign their calls with the first field that is called a token. */
function authorization(call: object): { options?: { headers: { Authorization: string } } } {
  const token = Object.entries(call).find(([name]) => name.includes("token"));
  return token ? { options: { headers: bearer(token[1]) } } : {};
}

export const RestV2 = Rest.instance();
