import { log } from "@/library/log";
import { cookies } from "@/platform/cookies";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";

/** The cookies by which the product's web pages know the user. */
export const CookieName = { KvClientJ: "kv_client_j", KvClientT: "kv_client_t" } as const;
type CookieNameValue = (typeof CookieName)[keyof typeof CookieName];

const STORED_AS = {
  [CookieName.KvClientJ]: ClientTokenType.JWT,
  [CookieName.KvClientT]: ClientTokenType.Permanent,
} as const;

/** Keeps the web pages that the app shows signed in as the same user as the app. */
export class CookieService {
  readonly manager = {
    ...cookies,
    clearCookie: (host: string, name: string, useWebKit?: boolean) => this.clearCookie(host, name, useWebKit),
  };

  constructor() {
    // A cookie outlives the page that it was set for and the run of the app, so a logout always takes it along.
    for (const name of Object.values(CookieName)) this.follow(name, (token) => !token);
  }

  init(): void {
    log("@cookie", "init");
  }

  start(): void {
    log("@cookie", "start");
  }

  /** An empty value signs the pages out. */
  async setClientCookie(name: CookieNameValue, value?: string | null): Promise<void> {
    log("@cookie", "setClientCookie");
    if (value === undefined || value === null) return;
    const hosts = Config.config.other.cookie[name] ?? [];
    await Promise.all(
      hosts.map(({ host, domain }) =>
        value ? cookies.set(host, { name, domain, value }, true) : this.signOut(host, domain, name),
      ),
    );
    log("@cookie", "setClientCookie success");
  }

  async clearCookie(host: string, name: string, useWebKit?: boolean): Promise<boolean> {
    log("@cookie", "clearCookie", name);
    return Platform.PlatformType.isIos
      ? cookies.clearByName(host, name, useWebKit)
      : cookies.set(host, { name, value: "" });
  }

  /** The cookie has the stored token's value from now on, until `unsubscribe`. */
  async subscribeToAuthTokenUpdate(name: CookieNameValue): Promise<{ unsubscribe: () => void }> {
    log("@cookie", "subscribeToAuthTokenUpdate", name);
    const unsubscribe = this.follow(name, Boolean);
    try {
      await this.setClientCookie(name, await SecureStorage.getItem(STORED_AS[name]));
    } catch (error) {
      unsubscribe();
      throw error;
    }
    return { unsubscribe };
  }

  /** Takes over those of the newly stored tokens that are wanted. */
  private follow(name: CookieNameValue, isWanted: (token?: string) => boolean): () => void {
    const storageKey = STORED_AS[name];
    return SecureStorage.subscribeToStorage({
      storageKey,
      callback: ({ [storageKey]: token }) => {
        if (!isWanted(token)) return;
        this.setClientCookie(name, token).catch((error) => log.warn("@cookie", "not updated", name, String(error)));
      },
    });
  }

  private async signOut(host: string, domain: string, name: string): Promise<void> {
    // The cookie was set in the store of the web view, and only there it can be cleared.
    await this.clearCookie(host, name, true);
    // A cookie of a wider domain is another cookie than the one of the host itself.
    await cookies.set(host, { name, domain, value: "" }, true);
  }
}

export const Cookie = new CookieService();
