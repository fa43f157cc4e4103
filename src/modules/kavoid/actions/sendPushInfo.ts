import { ClientTokenType, RestV2 } from "@/api";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation } from "@/store/types";

/** Tells the server of a user whose device may not show push messages. A failure is the caller's. */
export const sendPushInfo: Action = () => async (_dispatch, getState) => {
  const { options, user } = getState();
  if (!options.isAuth || !user.id || (await Firebase.messaging.hasPermission())) return;
  await RestV2.request("disableDevicePush", {
    tokens: [ClientTokenType.JWT],
    userId: user.id,
    deviceId: await Platform.getDeviceId(),
    deviceToken: await SecureStorage.getItem("pushToken"),
  });
};

/** Asks whether the device may show push messages. */
export const offerPushes =
  (func: MethodRegistry): Operation =>
  (dispatch) =>
    void Firebase.messaging.requestUserPermission(() => void dispatch(sendPushInfo({}, func)));
