import * as SystemNotifications from "expo-notifications";
import { isRemote, onTap, takeTap, toPushMessage } from "./nativeTaps";
import type { Push, PushPermission } from "./types";

const { IosAuthorizationStatus } = SystemNotifications;

function read({ granted, status, ios }: SystemNotifications.NotificationPermissionsStatus): PushPermission {
  if (ios?.status === IosAuthorizationStatus.PROVISIONAL) return 2;
  if (granted || ios?.status === IosAuthorizationStatus.EPHEMERAL) return 1;
  return status === "undetermined" ? -1 : 0;
}

/** Without its settings file a build has no push service; any other failure may pass and is worth another try. */
const hasNoService = (error: unknown) => error instanceof Error && /FirebaseApp/.test(error.message);

export const push: Push = {
  // The system's own service needs no switching on.
  setAutoInit: async () => undefined,
  async getToken() {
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
  // The system shows messages by itself while the app is away, and wakes nothing in it for them.
  setBackgroundHandler: () => undefined,
};
