import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { push } from "@/platform/push";
import { Config } from "@/services/Config";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";

interface PushAddress {
  token?: string;
  provider: "hpk_v1" | "";
}

const readPushAddress = async (): Promise<PushAddress> =>
  Platform.selectMobileService<Promise<PushAddress>>({
    [Platform.MobileServices.GMS]: async () => ({ token: await Firebase.messaging.getToken(), provider: "" }),
    [Platform.MobileServices.HMS]: async () => ({ token: await push.getHuaweiToken(), provider: "hpk_v1" }),
    default: async () => ({ provider: "" }),
  });

/** Tells the server where this device takes push messages. Works for guests, too; tries again a few times on its own. */
export const registerDevice: Action<{ attempts?: number }> =
  ({ attempts = 0 }, func) =>
  async (dispatch, getState) => {
    const { countAttempt, timeAwait } = Config.config.constants.rest.default;
    if (attempts >= countAttempt) return;
    try {
      const { token, provider } = await readPushAddress();
      if (!token) throw new Error("The device has no push token yet");
      await SecureStorage.setItem("pushToken", token);
      dispatch(func.tools.onSetInfo({ fcmToken: provider ? "" : token, hmsToken: provider ? token : "" }, func));
      const { app, user } = getState();
      await RestV2.request("addDevice", {
        tokens: [ClientTokenType.JWT],
        userId: user.id,
        deviceId: await Platform.getDeviceId(),
        deviceType: String(app.infoDevice.device_type ?? Platform.platformType),
        deviceToken: token,
        tokenProvider: provider,
      });
    } catch (error) {
      log("@func", "kavoid.registerDevice err", error);
      await sleep(timeAwait);
      void dispatch(registerDevice({ attempts: attempts + 1 }, func));
    }
  };
