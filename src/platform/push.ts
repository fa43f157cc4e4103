import * as SystemNotifications from "expo-notifications";
import { Platform } from "react-native";
import { isRemote, onTap, takeTap, toPushMessage } from "./phone/notificationTaps";
import type { Push, PushPermission } from "./types";

const { IosAuthorizationStatus } = SystemNotifications;

function read({ granted, status, ios }: SystemNotifications.NotificationPermissionsStatus): PushPermission {
  if (ios?.status === IosAuthorizationStatus.PROVISIONAL) return 2;
  if (granted || ios?.status === IosAuthorizationStatus.EPHEMERAL) return 1;
  return status === "undetermined" ? -1 : 0;
}

/** A build without the Firebase settings file has no push service. After any other failure it is worth trying again. */
const hasNoService = (error: unknown) => error instanceof Error && /FirebaseApp/.test(error.message);

export const push: Push = {
  // The system's push service is always on.
  setAutoInit: async () => undefined,
  async getToken() {
    // There the module gives Apple's token. The server takes only that of its push service, whose kit would trade it in.
    if (Platform.OS === "ios") return "";
    try {
      const { data } = await SystemNotifications.getDevicePushTokenAsync();
      return typeof data === "string" ? data : "";
    } catch (error) {
      if (hasNoService(error)) return "";
      throw error;
    }
  },
  deleteToken: () => SystemNotifications.unregisterForNotificationsAsync(),
  getHuaweiToken: async () => "",
  requestPermission: async () =>
    read(
      await SystemNotifications.requestPermissionsAsync({
        ios: { allowAlert: true, allowBadge: true, allowSound: true },
      }),
    ),
  permission: async () => read(await SystemNotifications.getPermissionsAsync()),
  onForeground(listener) {
    const subscription = SystemNotifications.addNotificationReceivedListener((notification) => {
      if (isRemote(notification)) listener(toPushMessage(notification));
    });
    return () => subscription.remove();
  },
  onOpenedFromBackground: (listener) =>
    onTap((tap) => {
      if (tap.isPush) listener(tap.message);
    }),
  async takeStartPush() {
    const response = SystemNotifications.getLastNotificationResponse();
    return response ? (takeTap(response)?.message ?? null) : null;
  },
  // While the app is in the background the system shows messages itself, without running any of the app's code.
  setBackgroundHandler: () => undefined,
};
