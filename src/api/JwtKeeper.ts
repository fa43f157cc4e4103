import { JwtRefreshEvent, JwtRefreshPlace } from "@/library/constants/analytics";
import { log, redact } from "@/library/log";
import { tryToFill } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import { codec } from "@/platform/codec";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import { report } from "./measure";

export interface RefreshOptions {
  interval?: number;
  preUpdate?: boolean;
}

interface JwtTimes {
  expirationTime: number;
  lifeTime: number;
}

const PLACE = JwtRefreshPlace.RestClient;
const START_CHECK_MS = 10_000;
const PATIENCE_MS = 3000;

/** When the device's clock shows a time before the token was issued, nobody can say how long it is still valid. */
const isWorn = ({ expirationTime, lifeTime }: JwtTimes, ahead: number): boolean =>
  Date.now() + ahead >= expirationTime || Date.now() < expirationTime - lifeTime;

/** Renews the JWT in time. Calls that need it wait for that here. */
export class JwtKeeper {
  isRefreshing = false;
  /** Ends when the JWT that was stored at the start of the app may be used. */
  checked: Promise<void> | undefined;
  private endStartCheck = () => {};
  private renewal: Promise<void> | undefined;
  /** While there is one, calls that need the JWT wait for it. */
  private held: Promise<void> | undefined;
  private release = () => {};
  /** Why the JWT should have been renewed by now: the last renewal failed in passing, or the server refused the JWT. */
  private missed: "failed" | "refused" | undefined;

  /** `fetchNew` stores a new JWT, and throws when that fails. */
  constructor(private readonly fetchNew: () => Promise<void>) {}

  /** Whether calls that need the JWT have to wait. */
  get isAwaited(): boolean {
    return this.held !== undefined;
  }

  async untilGood(): Promise<void> {
    if (this.missed && !this.isRefreshing) void this.refresh();
    await this.held;
  }

  /** The server takes it no longer, whatever the device's clock says. */
  refuse(): void {
    this.missed = "refused";
  }

  /** undefined when the stored JWT has no times. */
  async readTimes(): Promise<JwtTimes | undefined> {
    try {
      const { exp, iat } = codec.jwtClaims((await SecureStorage.getItem(ClientTokenType.JWT)) ?? "");
      if (!exp || !iat) return undefined;
      return { expirationTime: Number(exp) * 1000, lifeTime: (Number(exp) - Number(iat)) * 1000 };
    } catch (error) {
      report(JwtRefreshEvent.DecodeError, { place: PLACE, error: redact(error) });
      return undefined;
    }
  }

  /**
   * Renews the JWT when half its life is over (unless `preUpdate` is off) or less than `interval` ms are left. Never
   * throws; while one renewal runs, another call returns at once. One that failed is repeated after a pause, or before
   * the next call that needs the JWT.
   */
  async refresh(options: RefreshOptions = {}): Promise<void> {
    log("@rest", "refresh");
    report(JwtRefreshEvent.Init, { place: PLACE, isRefreshing: this.isRefreshing });
    if (this.isRefreshing) return;
    this.isRefreshing = true;
    this.held = new Promise((resolve) => {
      this.release = () => {
        this.held = undefined;
        this.endStartCheck();
        resolve();
      };
    });
    const { missed } = this;
    const renewal = this.renew(options);
    this.renewal = renewal;
    const isRenewed = await renewal.then(
      () => true,
      () => false,
    );
    // A logout has ended it, and the next user may have one of his own.
    if (this.renewal !== renewal) return;
    this.endRenewal();
    if (isRenewed) return;
    this.missed = missed ?? "failed";
    tryToFill(
      "session",
      () => this.missed !== undefined,
      () => this.refresh(),
    );
  }

  private async renew({ interval, preUpdate = true }: RefreshOptions): Promise<void> {
    const { release, missed } = this;
    let patience: ReturnType<typeof setTimeout> | undefined;
    try {
      const tokenTime = await this.readTimes();
      const isDue =
        missed !== undefined ||
        !tokenTime ||
        isWorn(tokenTime, (preUpdate ? tokenTime.lifeTime / 2 : 0) + (interval ?? 0));
      if (tokenTime && !isWorn(tokenTime, 0) && missed !== "refused") {
        // When the new one takes long, the calls that wait leave with this one.
        patience = setTimeout(release, missed ? 0 : PATIENCE_MS);
      }
      if (isDue) await this.fetchNew();
      report(isDue ? JwtRefreshEvent.Success : JwtRefreshEvent.Skip, { place: PLACE, interval, tokenTime, preUpdate });
    } catch (error) {
      log("@func", "Rest.refresh err:", error);
      report(JwtRefreshEvent.Fail, { place: PLACE, error: redact(error), interval, preUpdate });
      throw error;
    } finally {
      clearTimeout(patience);
    }
  }

  /** Lets go whoever waits for it, also when it is still under way. */
  endRenewal(): void {
    this.renewal = undefined;
    this.isRefreshing = false;
    this.missed = undefined;
    this.release();
    this.endStartCheck();
  }

  /**
   * For the start of the app, when the stored JWT may have expired. Calls that need it wait until it has been checked,
   * renewed, dropped, or replaced by a login. If the start fails on the way, they go on after a while.
   */
  checkAtStart(): void {
    this.checked = new Promise((resolve) => {
      this.endStartCheck = resolve;
      setTimeout(resolve, START_CHECK_MS);
    });
    // Both are read while the app starts: later each read would wait for the screen that is being drawn. Not in a window that
    // a browser opens in the background: when its user turns to it, he may have signed in elsewhere.
    if (appState.isActive()) {
      for (const name of [ClientTokenType.JWT, ClientTokenType.Permanent]) void SecureStorage.getItem(name);
    }
    SecureStorage.subscribeToStorage({
      storageKey: ClientTokenType.JWT,
      callback: () => {
        if (!this.isRefreshing) this.endStartCheck();
      },
    });
  }
}
