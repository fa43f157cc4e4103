import * as SystemNotifications from "expo-notifications";
import { Platform } from "react-native";
import { createListeners } from "./listeners";
import { textsOf } from "./texts";
import type { Off, PushMessage } from "./types";

/** A notification that the user tapped. */
export interface Tap {
  message: PushMessage;
  /** Only iOS tells the taps on what the app itself had posted from those on push messages. */
  isPush: boolean;
}

const taps = createListeners<Tap>();
/** The tap that started the app is told of twice: as an event and as the last one. */
const taken = new Set<string>();
let isSubscribed = false;

function pushTrigger({ request: { trigger } }: SystemNotifications.Notification) {
  return trigger && "type" in trigger && trigger.type === "push" ? trigger : undefined;
}

export const isRemote = (notification: SystemNotifications.Notification) => pushTrigger(notification) !== undefined;

export function toPushMessage(notification: SystemNotifications.Notification): PushMessage {
  const { identifier, content } = notification.request;
  const trigger = pushTrigger(notification);
  const remote = trigger && "remoteMessage" in trigger ? trigger.remoteMessage : undefined;
  const payload = trigger && "payload" in trigger ? trigger.payload : undefined;
  const data = textsOf(remote?.data ?? payload ?? content.data ?? {});
  const hasText = content.title !== null || content.body !== null;
  return {
    messageId: remote?.messageId ?? data.messageId ?? data["gcm.message_id"] ?? identifier,
    data,
    ...(hasText && {
      notification: {
        title: content.title ?? undefined,
        body: content.body ?? undefined,
        marketing_label: data.marketing_label,
      },
    }),
  };
}

export function takeTap({ notification }: SystemNotifications.NotificationResponse): Tap | null {
  const { identifier } = notification.request;
  if (taken.has(identifier)) return null;
  taken.add(identifier);
  return { message: toPushMessage(notification), isPush: Platform.OS !== "ios" || isRemote(notification) };
}

export function onTap(listener: (tap: Tap) => void): Off {
  if (!isSubscribed) {
    isSubscribed = true;
    SystemNotifications.addNotificationResponseReceivedListener((response) => {
      const tap = takeTap(response);
      if (tap) taps.tell(tap);
    });
  }
  return taps.add(listener);
}
