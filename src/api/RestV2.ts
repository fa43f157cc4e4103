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

/** What a call asks for, and on whose behalf. */
interface Question {
  name: string;
  params: object;
  owner?: string;
  alongside: boolean;
}
interface SharedCall {
  question: Question;
  begun: number;
  controller: AbortController;
  answer: Promise<unknown>;
}

type WithTokens<Params> = Params & { tokens?: readonly TokenName[] };
/** The first number of the count of offline attempts; behind the last one a call only waits for the network. */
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

type Exchange = CallOptions & { tokens: readonly TokenName[]; controller: AbortController };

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
  /** The number of the latest call that was sent, by name. */
  private readonly passed = new Map<string, { number: number; question: Question }>();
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
   * The road of a call. Each step relies on those before it:
   *
   * | It                                       | here because                                              |
   * | ---------------------------------------- | --------------------------------------------------------- |
   * | 1. takes a number                        | calls replace each other in the order they were made in   |
   * | 2. notes its owner, the user who is here | he may leave during the next step                         |
   * | 3. waits for tokens and the network      | the next steps must hold when it leaves, hours later      |
   * | 4. ends if owner or caller gave up       | it must not disturb the calls of the next user            |
   * | 5. looks whether a newer one has passed  | then 7 cancels it, not the other one                      |
   * | 6. joins an equal one that is under way  | else 7 would cancel that one                              |
   * | 7. cancels the older one of its name     | `exchange` sends it                                       |
   */
  request<Name extends RequestName>(
    name: Name,
    ...rest: RequestArguments<RequestParams<Name>>
  ): Promise<RequestAnswer<Name>>;
  async request(
    name: string,
    { tokens = [], ...params }: WithTokens<object> = {},
    { isRefresh = false, as, alongside = false, isWanted }: CallOptions = {},
    attempt = 0,
  ): Promise<unknown> {
    this.callCount += 1;
    const number = this.callCount;
    if (tokens.includes(ClientTokenType.JWT)) await this.jwt.checked;
    const owner = tokens.length > 0 ? await SecureStorage.getItem(ClientTokenType.Permanent) : undefined;

    const needsGoodJwt = tokens.length > 0 && !isRefresh;
    if (needsGoodJwt) await this.jwt.untilGood();
    await this.passGate(name, () => !needsGoodJwt || !this.jwt.isAwaited, attempt);
    await this.endUnwanted(owner, isWanted);

    const question = { name, params, owner, alongside };
    const isOutdated = !alongside && this.isOutdated(number, question);
    const equal = this.findShared(question);
    if (equal) return equal.answer;

    const controller = new AbortController();
    if (isOutdated) controller.abort();
    else if (!alongside) this.registerController(name, controller);
    const answer = this.exchange(question, { tokens, isRefresh, as, controller, isWanted });
    return findEndpoint(name)?.isShared ? this.share({ question, begun: Date.now(), controller, answer }) : answer;
  }

  /** A call whose user has left, or which its caller no longer wants, ends here. */
  private async endUnwanted(owner: string | undefined, isWanted?: () => boolean): Promise<void> {
    if (await this.hasLeft(owner)) throw OUTDATED;
    if (isWanted?.() === false) throw CANCELLED;
  }

  /** Whether a newer call of this name, which asked for something else, was sent while this one waited. */
  private isOutdated(number: number, question: Question): boolean {
    const newest = this.passed.get(question.name);
    if (newest && newest.number > number) return !isEqualObject(newest.question, question);
    this.passed.set(question.name, { number, question });
    return false;
  }

  private findShared(question: Question): SharedCall | undefined {
    return [...this.shared].find(
      ({ begun, controller, question: asked }) =>
        !controller.signal.aborted && Date.now() - begun < MOST_SHARED_MS && isEqualObject(asked, question),
    );
  }

  /** Lets equal calls have the answer, too, for as long as it is awaited. */
  private share(call: SharedCall): Promise<unknown> {
    this.shared.add(call);
    return call.answer.finally(() => this.shared.delete(call));
  }

  /** Sends a call, and once more with a new JWT when the server refuses the one that it has. */
  private async exchange(question: Question, options: Exchange): Promise<unknown> {
    const { name, owner } = question;
    const { tokens, isRefresh, controller, isWanted } = options;
    try {
      return await this.sendFor(question, options);
    } catch (error) {
      const hasJwt = owner && !isRefresh && tokens.includes(ClientTokenType.JWT);
      if (!hasJwt || !isRequestFailure(error) || error.status !== 401) throw error;
      this.jwt.refuse();
      await this.jwt.untilGood();
      await this.endUnwanted(owner, isWanted);
      return await this.sendFor(question, options);
    } finally {
      if (this.abortControllers.get(name) === controller) this.abortControllers.delete(name);
    }
  }

  /** Whatever comes, an answer or a failure, it is nothing to the next user. */
  private async sendFor({ name, params, owner }: Question, { tokens, as, controller }: Exchange): Promise<unknown> {
    try {
      const call = { ...params, ...(await this.getTokens(tokens)), ...as, controller };
      const answer = await this.send(name, params, { ...call, ...authorization(call) });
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

  /** Waits, as long as it takes, until the device is online and the call may use its tokens. */
  private async passGate(name: string, mayUseTokens: () => boolean, firstAttempt: number): Promise<void> {
    let attempt = firstAttempt;
    while (!this.isOnline || !mayUseTokens()) {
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

  /** A call cancels the one of its name before it, if its endpoint takes the controller. */
  registerController(name: string, controller: AbortController): void {
    this.abortControllers.get(name)?.abort();
    this.abortControllers.set(name, controller);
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
