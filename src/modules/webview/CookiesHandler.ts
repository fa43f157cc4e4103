import { log } from "@/library/log";
import { productSettings } from "@/platform/productSettings";
import type { Off } from "@/platform/types";
import { Cookie, CookieName } from "@/services/Cookie";
import { Platform } from "@/services/Platform";

const { KvClientJ, KvClientT } = CookieName;

/** Lets the pages of one web view know the user: his tokens are their cookies for as long as it is open. */
export class CookiesHandler {
  private static latest: CookiesHandler | undefined;
  private readonly offs: Off[] = [];
  private isReleased = false;

  /** `onReady` is called in any case: pages that don't know the user are better than none. */
  async setAuthCookies(onRefresh: () => unknown, onReady: () => void): Promise<void> {
    log("CookiesHandler setAuthCookies");
    CookiesHandler.latest = this;
    try {
      await this.follow(KvClientJ);
      if (Platform.PlatformType.isIos) {
        await this.follow(KvClientT);
      } else {
        onRefresh();
        // The permanent token itself never gets there.
        Cookie.setClientCookie(KvClientT, productSettings.visitorToken).catch(tellOfFailure);
      }
    } catch (error) {
      tellOfFailure(error);
    }
    if (!this.isReleased) onReady();
  }

  clearAuthCookies(): void {
    log("CookiesHandler clearAuthCookies");
    this.isReleased = true;
    for (const off of this.offs) off();
    // iOS keeps them for the next page. In a browser any script of the app's host could read them.
    const areKept = Platform.PlatformType.isIos && process.env.EXPO_OS !== "web";
    // The web view that has opened meanwhile needs them: a page that loses them takes it for a logout.
    if (areKept || CookiesHandler.latest !== this) return;
    for (const name of [KvClientJ, KvClientT]) Cookie.setClientCookie(name, "").catch(tellOfFailure);
  }

  private async follow(name: typeof KvClientJ | typeof KvClientT): Promise<void> {
    const { unsubscribe } = await Cookie.subscribeToAuthTokenUpdate(name);
    if (this.isReleased) unsubscribe();
    else this.offs.push(unsubscribe);
  }
}

const tellOfFailure = (error: unknown) => log("CookiesHandler setAuthCookies err", String(error));
