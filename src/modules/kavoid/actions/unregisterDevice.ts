import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";

/**
 * Ends the push messages for the user who leaves, and forgets his tokens. Never fails: what the server didn't take is
 * tried again aside, until the user is signed out.
 */
export const unregisterDevice: Action<{ attempts?: number; userId?: number | string }> =
  ({ attempts = 0, userId }, func) =>
  async (dispatch, getState) => {
    const { options, user } = getState();
    // By the time of a later attempt somebody else may have signed in.
    if (attempts > 0 && options.isAuth && user.id !== userId) return;
    const { countAttempt, timeAwait } = Config.config.constants.rest.default;
    if (!options.isAuth || attempts >= countAttempt) return RestV2.logoutClient();
    try {
      const deviceToken = await SecureStorage.getItem("pushToken");
      if (!deviceToken) throw new Error("The device has no push token");
      await RestV2.request("unregisterDevice", {
        tokens: [ClientTokenType.JWT],
        userId: user.id,
        deviceId: await Platform.getDeviceId(),
        deviceToken,
      });
      await RestV2.logoutClient();
      await Firebase.messaging.deleteToken();
    } catch (error) {
      log("@func", "kavoid.unregisterDevice err", error);
      await sleep(timeAwait);
      void dispatch(unregisterDevice({ attempts: attempts + 1, userId: user.id }, func));
    }
  };
