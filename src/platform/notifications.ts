import * as SystemNotifications from "expo-notifications";
import { isRemote, onTap, toPushMessage } from "./phone/notificationTaps";
import type { Notifications } from "./types";

// While the app is open, push messages are passed to it instead of being shown. The notifications that it posts are
// shown. They say themselves that they have no sound: without the right to one, Android neither vibrates nor brings them
// into sight.
SystemNotifications.setNotificationHandler({
  async handleNotification(notification) {
    const isOwn = !isRemote(notification);
    return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: isOwn, shouldSetBadge: false };
  },
});

const ignore = () => undefined;

export const notifications: Notifications = {
  channels(answer) {
    SystemNotifications.getNotificationChannelsAsync().then((list) => answer(list.map(({ id }) => id)), ignore);
  },
  createChannel({ channelId, channelName, soundName }, answer) {
    SystemNotifications.setNotificationChannelAsync(channelId, {
      name: channelName,
      importance: SystemNotifications.AndroidImportance.HIGH,
      sound: soundName,
      enableVibrate: true,
    }).then(
      (channel) => answer(channel !== null),
      () => answer(false),
    );
  },
  postAndroid({ messageId, channelId, title, message, vibration, userInfo }) {
    SystemNotifications.scheduleNotificationAsync({
      identifier: messageId,
      content: {
        title,
        body: message,
        data: userInfo,
        sound: false,
        vibrate: [0, vibration],
        priority: SystemNotifications.AndroidNotificationPriority.HIGH,
      },
      trigger: { channelId },
    }).catch(ignore);
  },
  postIos({ id, title, body, userInfo, category }) {
    SystemNotifications.scheduleNotificationAsync({
      identifier: id,
      content: { title, body, data: userInfo, sound: false, categoryIdentifier: category },
      trigger: null,
    }).catch(ignore);
  },
  onIosTap: (listener) =>
    onTap(({ message, isPush }) => {
      const { title = "", body = "" } = message.notification ?? {};
      if (!isPush) listener({ title, body, userInfo: message.data ?? {} });
    }),
  delivered(answer) {
    SystemNotifications.getPresentedNotificationsAsync().then((list) => {
      answer(
        list.map((notification) => ({
          identifier: notification.request.identifier,
          group: toPushMessage(notification).data?.topic_key,
        })),
      );
    }, ignore);
  },
  removeDelivered(ids) {
    for (const id of ids) SystemNotifications.dismissNotificationAsync(id).catch(ignore);
  },
  // Android marks the icon of an app that has notifications by itself. The module can't take a number back: for 0 it removes
  // all of the app's notifications instead.
  badgeAndroid: async () => undefined,
  badgeIos: (count) => void SystemNotifications.setBadgeCountAsync(count).catch(ignore),
};
