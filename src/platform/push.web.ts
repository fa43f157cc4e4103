import { appState } from "./appState";
import { asked, standAddress } from "./browser/address";
import { notificationCentre, openedPushes } from "./browser/notificationCentre";
import { createListeners } from "./listeners";
import type { Push, PushMessage, PushPermission } from "./types";
import { uuid4 } from "./uuid";
import { withTimeout } from "./withTimeout";

/** Messages come from the stand-in server. The app has no push service when a real web host serves it. */
const isLoopback = /^(localhost|127\.\d+\.\d+\.\d+|\[::1\])$/.test(window.location.hostname);
const stand = process.env.EXPO_PUBLIC_STAND || isLoopback ? standAddress : "";

const TOKEN_ENTRY = "velora.push";
/** Some browsers show the question so discreetly that users never answer it. */
const ANSWER_MS = 30_000;

interface StandEvent {
  kind?: string;
  message?: PushMessage;
  opened?: boolean;
}

const foreground = createListeners<PushMessage>();
let source: EventSource | undefined;
let inBackground: () => Promise<void> = async () => undefined;
let token = "";

function parse<T extends object>(text: string | null): T | null {
  try {
    const value = JSON.parse(text ?? "null");
    return typeof value === "object" && !Array.isArray(value) ? value : null;
  } catch {
    return null;
  }
}

let startPush = parse<PushMessage>(asked("push"));

function receive({ kind, message, opened }: StandEvent): void {
  if (kind !== "push" || !message || !appState.isInUse()) return;
  const received = { ...message, messageId: message.messageId ?? uuid4() };
  if (opened) openedPushes.emit(received);
  else if (document.visibilityState === "visible") foreground.emit(received);
  else {
    const { title = "", body = "" } = received.notification ?? {};
    const group = received.data?.topic_key;
    if (received.notification)
      notificationCentre.post({
        id: received.messageId,
        title,
        body,
        group,
        onTap: () => openedPushes.emit(received),
      });
    void inBackground();
  }
}

/** EventSource reconnects by itself after a break, but gives up if the server doesn't know the address. */
function connect(): void {
  if (source || !stand || typeof EventSource === "undefined") return;
  source = new EventSource(`${stand}/_stand/events`);
  source.onmessage = (event) => receive(parse<StandEvent>(event.data) ?? {});
}

function readToken(): string {
  if (token) return token;
  token = uuid4();
  try {
    token = localStorage.getItem(TOKEN_ENTRY) || token;
    localStorage.setItem(TOKEN_ENTRY, token);
  } catch {
    // A browser that stores nothing gets a new token each time the app is loaded.
  }
  return token;
}

const PERMISSIONS: Record<NotificationPermission, PushPermission> = { default: -1, denied: 0, granted: 1 };
const permission = (): PushPermission =>
  !stand || typeof Notification === "undefined" ? 0 : PERMISSIONS[Notification.permission];

export const push: Push = {
  setAutoInit: async () => undefined,
  async getToken() {
    if (!stand) return "";
    connect();
    return readToken();
  },
  async deleteToken() {
    token = "";
    try {
      localStorage.removeItem(TOKEN_ENTRY);
    } catch {
      // Then nothing was stored either.
    }
  },
  getHuaweiToken: async () => "",
  async requestPermission() {
    // Browsers want the question to follow a press, and a page that asks as it opens is soon refused for good.
    if (permission() === -1 && navigator.userActivation?.isActive !== false) {
      await withTimeout(Notification.requestPermission(), ANSWER_MS).catch(() => undefined);
    }
    return permission();
  },
  permission: async () => permission(),
  onForeground(listener) {
    connect();
    return foreground.add(listener);
  },
  onOpenedFromBackground(listener) {
    connect();
    return openedPushes.add(listener);
  },
  async takeStartPush() {
    const taken = startPush;
    startPush = null;
    return taken;
  },
  setBackgroundHandler(handler) {
    inBackground = handler;
  },
};
