import { ClientTokenType, RestV2 } from "@/api";
import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { productSettings } from "@/platform/productSettings";
import { Analytics } from "@/services/Analytics";
import { appStandMatchesWebClientStand, Config } from "@/services/Config";
import { CookieName } from "@/services/Cookie";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";
import type { SiteLogin } from "../loginWatch";

const THREE_HOURS = 10_800_000;

/** The pages can't renew a token, so they get one that lasts for a while. */
export const onRefresh: Action = () => async () => {
  void RestV2.refresh({ interval: THREE_HOURS, preUpdate: false });
};

/** Follows a login or logout on the product's site. `url` says which page tells of it: no other site is believed. */
export const onTryAuthByToken: Action<Partial<SiteLogin> & { url?: string }> =
  ({ url, cookies, wasSignedIn = true }, func) =>
  async (dispatch) => {
    log("@func", "webview.onTryAuthByToken params", url, Object.keys(cookies ?? {}));
    if (!url) {
      log("Если не удалось определить сайт, то ничего не делаем");
      return;
    }
    if (!appStandMatchesWebClientStand(url, Config)) {
      log("Если сайт открытый в вебВью не имеет отношения к нашему приложению или типу стенда, то ничего не делаем ");
      return;
    }
    const { [CookieName.KvClientT]: token, [CookieName.KvClientJ]: jwt } = cookies ?? {};
    const isSignedIn = Boolean(await SecureStorage.getItem(ClientTokenType.JWT));
    if (token && jwt) {
      if (isSignedIn) {
        log("Если мы уже авторизованы в апп");
      } else if (token !== productSettings.visitorToken) {
        log("запускаем процесс получения данных о пользователе");
        Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_INFO_DEBUG, { type: "login_by_webview" });
        await dispatch(func.kavoid.authByWebView({ token, jwt }, func));
      }
    } else if (!isSignedIn) {
      log("Мы уже разлогинены в апп");
    } else if (wasSignedIn) {
      log("если на сайте мы были разлогинены, то и на апп разлогиниваемся");
      Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_INFO_DEBUG, { type: "logout_by_webview" });
      await dispatch(func.profile.onLogout({}, func));
    }
  };
