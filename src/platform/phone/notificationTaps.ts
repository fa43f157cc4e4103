import * as SystemNotifications from "expo-notifications";
import { Platform } from "react-native";
import { createListeners } from "../listeners";
import { onlyStrings } from "../records";
import type { Off, PushMessage } from "../types";

/** A notification that the user tapped. */
export interface Tap {
  message: PushMessage;
  /**
   * false for a notification that the app itself has posted. Only iOS knows the difference: on Android it is always
   * true.
   */
  isPush: boolean;
}

const taps = createListeners<Tap>();
/** The tap that started the app is reported twice: as an event, and as the last response. */
const handled = new Set<string>();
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
  const data = onlyStrings(remote?.data ?? payload ?? content.data ?? {});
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

/** null if this tap has been reported before. */
export function takeTap({ notification }: SystemNotifications.NotificationResponse): Tap | null {
  const { identifier } = notification.request;
  if (handled.has(identifier)) return null;
  handled.add(identifier);
  return { message: toPushMessage(notification), isPush: Platform.OS !== "ios" || isRemote(notification) };
}

export function onTap(listener: (tap: Tap) => void): Off {
  if (!isSubscribed) {
    isSubscribed = true;
    SystemNotifications.addNotificationResponseReceivedListener((response) => {
      const tap = takeTap(response);
      if (tap) taps.emit(tap);
    });
  }
  return taps.add(listener);
}
