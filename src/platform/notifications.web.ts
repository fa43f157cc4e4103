import { notificationCentre, openedPushes } from "./browser/notificationCentre";
import { createListeners } from "./listeners";
import { textsOf } from "./texts";
import type { Notifications } from "./types";
import { uuid4 } from "./uuid";

type IosTap = Parameters<Parameters<Notifications["onIosTap"]>[0]>[0];

const channels = new Set<string>();
const iosTaps = createListeners<IosTap>();

const textOf = (value: unknown) => (typeof value === "string" ? value : undefined);

/** An installed app has an icon to put the number on; else it stands in the title, of the outer page when framed. */
function badge(count: number): void {
  if (window.matchMedia("(display-mode: standalone)").matches && "setAppBadge" in navigator) {
    navigator.setAppBadge(count).catch(() => undefined);
    return;
  }
  const page = window.parent.document;
  const title = page.title.replace(/^\(\d+\) /, "");
  page.title = count > 0 ? `(${count}) ${title}` : title;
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
      tapped: () => openedPushes.tell({ messageId, data: textsOf(userInfo), notification: { title, body: message } }),
    });
  },
  postIos({ id, title = "", body = "", userInfo }) {
    notificationCentre.post({
      id,
      title,
      body,
      group: textOf(userInfo.topic_key),
      tapped: () => iosTaps.tell({ title, body, userInfo }),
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
