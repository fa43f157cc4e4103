import { log } from "@/library/log";
import { notifications } from "@/platform/notifications";
import type { PushMessage } from "@/platform/types";
import { Platform } from "@/services/Platform";

const text = (value: unknown) => (typeof value === "string" ? value : undefined);

/** Notifications that the app shows itself, and the number on its icon. */
export class PushSenderService {
  private static service: PushSenderService | undefined;

  static instance(): PushSenderService {
    PushSenderService.service ??= new PushSenderService();
    return PushSenderService.service;
  }

  readonly channelId = "fcm_fallback_notification_channel";

  constructor() {
    if (Platform.PlatformType.isIos) return;
    notifications.channels((ids) => {
      log("@pushSender", "getChannels returned:", ids);
      if (!ids.includes(this.channelId)) this.createChannel();
    });
  }

  private createChannel(): void {
    notifications.createChannel(
      {
        channelId: this.channelId,
        channelName: "Notification",
        playSound: true,
        soundName: "default",
        importance: 4,
        vibrate: true,
      },
      (isCreated) => log("@pushSender", "createChannel returned:", isCreated),
    );
  }

  send(message: PushMessage): void {
    log("@pushSender", "send", message);
    const { messageId, notification, data } = message;
    if (!notification || !data) return;
    const { title, body } = notification;
    const userInfo = { ...data, messageId };
    if (!Platform.PlatformType.isIos) {
      notifications.postAndroid({
        messageId,
        channelId: this.channelId,
        smallIcon: "ic_notification",
        largeIconUrl: data.icon,
        vibrate: true,
        vibration: 300,
        group: data.topic_key,
        groupSummary: true,
        ongoing: false,
        priority: "high",
        visibility: "public",
        showInForeground: true,
        onlyAlertOnce: true,
        title,
        message: body ?? "",
        playSound: false,
        userInfo,
      });
    } else if (messageId) {
      notifications.postIos({ id: messageId, title, body, userInfo, category: "chat", isSilent: true });
    }
  }

  /** Listens for taps on notifications sent from here. Android reports them like any other opened push message. */
  addEventListener(listener: (message: PushMessage) => void): void {
    log("@pushSender", "addEventListener");
    if (!Platform.PlatformType.isIos) return;
    notifications.onIosTap(({ title, body, userInfo }) => {
      const fields = ["seq", "topic_key", "topic_name"].map((name) => [name, text(userInfo[name])]);
      listener({
        messageId: text(userInfo.messageId),
        data: Object.fromEntries(fields.filter(([, value]) => value !== undefined)),
        notification: { title, body },
      });
    });
  }

  /** Removes the notifications of a chat; all of them when none is named, since Android shows some itself that name none. */
  deleteGroupNotification(key?: string): void {
    log("@pushSender", "deleteGroupNotification", key);
    notifications.delivered((list) => {
      const ids = list.filter(({ group, identifier }) => identifier && (key === undefined || group === key));
      notifications.removeDelivered(ids.map(({ identifier }) => identifier));
    });
  }

  async setApplicationIconBadgeNumber(count: number): Promise<void> {
    log("@pushSender", "setApplicationIconBadgeNumber", count);
    try {
      if (Platform.PlatformType.isIos) notifications.badgeIos(count);
      else await notifications.badgeAndroid(count);
    } catch {
      // Not every launcher shows a number.
    }
  }
}

export const PushSender = PushSenderService.instance();
