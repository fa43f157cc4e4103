import { createListeners } from "../listeners";
import type { PushMessage } from "../types";

interface Notice {
  id: string;
  title: string;
  body: string;
  group?: string;
  onTap(): void;
}

const BANNER_MS = 5000;
const delivered = new Map<string, { notice: Notice; dismiss(): void }>();

/** Emits the push messages that the user opened, wherever they were shown. */
export const openedPushes = createListeners<PushMessage>();

function tap(notice: Notice): void {
  remove(notice.id);
  notice.onTap();
}

/** Throws if the browser has no notifications, or allows them only from a service worker. */
function showBySystem(notice: Notice): () => void {
  if (Notification.permission !== "granted") throw new Error("Notifications are not permitted");
  const shown = new Notification(notice.title, { body: notice.body, tag: notice.id });
  shown.onclick = () => {
    window.focus();
    tap(notice);
  };
  return () => shown.close();
}

function showBanner(notice: Notice): () => void {
  const place = document.createElement("div");
  place.setAttribute("role", "status");
  Object.assign(place.style, { position: "fixed", inset: "8px 8px auto", zIndex: "2147483001" });
  document.body.append(place);

  const banner = document.createElement("button");
  banner.type = "button";
  Object.assign(banner.style, {
    display: "block",
    boxSizing: "border-box",
    width: "100%",
    maxWidth: "480px",
    margin: "0 auto",
    padding: "12px 16px",
    border: "0",
    borderRadius: "16px",
    background: "#fff",
    color: "#1c1f24",
    boxShadow: "0 4px 24px #0004",
    font: "400 14px/20px system-ui, Roboto, sans-serif",
    textAlign: "left",
    overflowWrap: "anywhere",
    cursor: "pointer",
  });
  const title = document.createElement("strong");
  title.textContent = notice.title;
  title.style.display = "block";
  banner.append(title, notice.body);
  banner.addEventListener("click", () => tap(notice));
  place.append(banner);
  setTimeout(() => place.remove(), BANNER_MS);
  return () => place.remove();
}

function remove(id: string): void {
  delivered.get(id)?.dismiss();
  delivered.delete(id);
}

export const notificationCentre = {
  post(notice: Notice): void {
    remove(notice.id);
    let dismiss: () => void;
    try {
      dismiss = showBySystem(notice);
    } catch {
      dismiss = showBanner(notice);
    }
    delivered.set(notice.id, { notice, dismiss });
  },
  list: (): Notice[] => [...delivered.values()].map(({ notice }) => notice),
  remove,
};
