import { isRequestFailure, RestV2, type Tokens } from "@/api";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";

/** Who has left: by now the app has forgotten him, and somebody else may have signed in. */
interface Leaver extends Tokens {
  userId?: number | string;
  /** The servers that know him: a test build may have turned to others. */
  UrlHost: string;
}

/** Ends the push messages for a user who has left. Never fails: what the server didn't take is tried again a few times. */
export const unregisterDevice: Action<Leaver> =
  ({ userId, UrlHost, token, tokenKavo }) =>
  async () => {
    const deviceToken = await SecureStorage.getItem("pushToken");
    // Also when the server never learns of it, the messages for him end here.
    Firebase.messaging.deleteToken().catch((error) => log("@func", "kavoid.unregisterDevice err", error));
    if (!deviceToken || !token) return;

    const device = { userId, deviceId: await Platform.getDeviceId(), deviceToken };
    const { countAttempt, timeAwait } = Config.config.constants.rest.default;
    let jwt = tokenKavo;
    for (let attempt = 0; attempt < countAttempt; attempt += 1) {
      try {
        jwt ||= (await RestV2.request("authenticateByToken", {}, { as: { UrlHost, token } })).jwt;
        await RestV2.request("unregisterDevice", device, { as: { UrlHost, tokenKavo: jwt } });
        return;
      } catch (error) {
        log("@func", "kavoid.unregisterDevice err", error);
        if (isRequestFailure(error) && error.status === 401) {
          if (!jwt) return;
          // It may have been a long time until the device was online again.
          jwt = undefined;
        }
        await sleep(timeAwait);
      }
    }
  };
