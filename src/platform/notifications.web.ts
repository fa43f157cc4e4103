import { notificationCentre, openedPushes } from "./browser/notificationCentre";
import { createListeners } from "./listeners";
import { onlyStrings } from "./records";
import type { Notifications } from "./types";
import { uuid4 } from "./uuid";

type IosTap = Parameters<Parameters<Notifications["onIosTap"]>[0]>[0];

const channels = new Set<string>();
const iosTaps = createListeners<IosTap>();

const asString = (value: unknown) => (typeof value === "string" ? value : undefined);

/**
 * Shows the number on the icon of an installed app, else in the title, which belongs to the outer window if there is
 * one.
 */
function badge(count: number): void {
  if (window.matchMedia("(display-mode: standalone)").matches && "setAppBadge" in navigator) {
    navigator.setAppBadge(count).catch(() => undefined);
    return;
  }
  const outer = window.parent.document;
  const title = outer.title.replace(/^\(\d+\) /, "");
  outer.title = count > 0 ? `(${count}) ${title}` : title;
}

export const notifications: Notifications = {
  channels: (answer) => void setTimeout(() => answer([...channels]), 0),
  createChannel({ channelId }, answer) {
    const isNew = !channels.has(channelId);
    channels.add(channelId);
    setTimeout(() => answer(isNew), 0);
  },

  postAndroid({ messageId, title = "", message, group, userInfo }) {
    notificationCentre.post({
      id: messageId ?? uuid4(),
      title,
      body: message,
      group,
      onTap: () =>
        openedPushes.emit({ messageId, data: onlyStrings(userInfo), notification: { title, body: message } }),
    });
  },
  postIos({ id, title = "", body = "", userInfo }) {
    notificationCentre.post({
      id,
      title,
      body,
      group: asString(userInfo.topic_key),
      onTap: () => iosTaps.emit({ title, body, userInfo }),
    });
  },
  onIosTap: iosTaps.add,

  delivered(answer) {
    const list = notificationCentre.list().map(({ id, group }) => ({ identifier: id, group }));
    setTimeout(() => answer(list), 0);
  },
  removeDelivered: (ids) => ids.forEach(notificationCentre.remove),
  badgeAndroid: async (count) => badge(count),
  badgeIos: badge,
};
