import { type Link, linkText } from "@/feature";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation } from "@/store/types";
import { parseURL } from "../stands";
import { type ApiStand, TOOLS_SAVE, TOOLS_SAVE_DEFAULT, TOOLS_SAVE_SUCCESS } from "../types";

/** The busy sign is drawn before the work begins. */
const PAUSE_MS = 300;

const isInUse = ({ scheme, host }: ApiStand, inUse: Partial<ApiStand>) =>
  scheme === inUse.scheme && host === inUse.host;

const turnTo =
  (stand: ApiStand): Operation<void> =>
  (dispatch) => {
    dispatch({ type: TOOLS_SAVE_DEFAULT, payload: { defaultUrl: stand } });
    Config.setConfigUrl(stand);
  };

/** Nothing of the user may reach the new servers, so he is signed out first. */
const switchTo =
  (stand: ApiStand, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch) => {
    const { favorites, profile, search, app } = func;
    try {
      void dispatch(favorites.clearLocal({}, func));
      await dispatch(profile.onLogout({}, func));
      dispatch(turnTo(stand));
      void dispatch(search.onResetFilterRegion({}, func));
      for (const load of [app.geolocateUser, app.loadInfo]) {
        dispatch(load()).catch((error) => log("@func", "tools.onSetStand", String(error)));
      }
      // It belongs to the old servers.
      void SecureStorage.setItem("clientId", "");
    } finally {
      dispatch({ type: TOOLS_SAVE_SUCCESS });
    }
  };

/** Lets the app talk to other servers, from now on and after the next start. */
export const onSetStand: Action<ApiStand> =
  ({ scheme, host }, func) =>
  async (dispatch, getState) => {
    if (Platform.BuildType.isProd || isInUse({ scheme, host }, getState().dev.defaultUrl)) return;
    dispatch({ type: TOOLS_SAVE });
    void sleep(PAUSE_MS).then(() => dispatch(switchTo({ scheme, host }, func)));
  };

/** The link that starts a test run: it names the stand, and the user by his token. */
export const onInitDeeplink: Action<Link> = (link, func) => async (dispatch, getState) => {
  if (Platform.BuildType.isProd) return;
  const [token, mod, address] = ["token", "mod", "stand"].map((name) => linkText(link, name));
  log("@func", "tools.onInitDeeplink", { mod, stand: address });
  const logOut = async () => {
    if (getState().options.isAuth) await dispatch(func.profile.onLogout({}, func));
  };
  if (address) {
    const { protocol: scheme, host } = parseURL(address);
    if (!/^https?$/.test(scheme)) throw new Error("No stand has such an address");
    if (!isInUse({ scheme, host }, getState().dev.defaultUrl)) {
      await logOut();
      dispatch(turnTo({ scheme, host }));
      await SecureStorage.setItem("clientId", "");
    }
  }
  if (mod === "auth" && token) {
    await logOut();
    await SecureStorage.setItem("token", token);
    await dispatch(func.kavoid.auth({}, func));
  }
};
