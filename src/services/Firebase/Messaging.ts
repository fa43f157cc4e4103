import { log } from "@/library/log";
import { push } from "@/platform/push";
import type { PushMessage } from "@/platform/types";
import { Config } from "@/services/Config";
import { PushSender } from "@/services/PushSender";
import type { MethodRegistry } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { PushRoutes } from "./PushRoutes";

const LAST_ATTEMPT = 5;
const RETRY_MS = 1000;

interface Settings {
  active: boolean;
  store: AppStore;
  methods: MethodRegistry;
}

/** The device's token for push messages, the permission to show them, and the listeners for those that come. */
export class Messaging extends PushRoutes {
  /** Until then the user is not asked for his permission. */
  active: boolean;
  /** Empty after it was given back. */
  fcmToken: string | undefined;
  /** The last token is being given back. */
  private deletion: Promise<unknown> | undefined;
  timerGetFcmtokenId: ReturnType<typeof setTimeout> | undefined;
  isBackgroundState = false;
  /** The messages that were taken while the user was in the app: the service may bring one twice. */
  readonly pushId: Record<string, true> = {};

  constructor({ active, store, methods }: Settings) {
    super(store, methods);
    this.active = active;
    void this.getFcmtoken();
  }

  start(): void {
    this.active = true;
  }

  setIsReady(): void {
    this.isReady = true;
  }

  async getFcmtoken(attempt = 0): Promise<void> {
    try {
      await push.setAutoInit(true);
      this.fcmToken = await push.getToken();
      log("@firebase", "messaging", "token received");
    } catch (error) {
      if (attempt < LAST_ATTEMPT) {
        this.timerGetFcmtokenId = setTimeout(() => this.getFcmtoken(attempt + 1), RETRY_MS);
      } else this.errorEvent("getFcmtoken", error);
    }
  }

  async getToken(): Promise<string | undefined> {
    log("@firebase", "messaging", "getToken");
    await this.deletion;
    // After a logout the device has none, until somebody needs it.
    if (!this.fcmToken) await this.getFcmtoken(LAST_ATTEMPT);
    return this.fcmToken;
  }

  async deleteToken(): Promise<void> {
    // A late fetch would bring the device back under the user who has left.
    clearTimeout(this.timerGetFcmtokenId);
    this.fcmToken = "";
    const deletion = push.deleteToken();
    this.deletion = deletion.catch(() => undefined);
    await deletion;
  }

  async hasPermission(): Promise<boolean> {
    return (await push.permission()) === 1;
  }

  async requestUserPermission(onGranted?: () => void, onDenied?: () => void): Promise<void> {
    if (!Config.config.boolean.isRequestPushPermission) {
      onDenied?.();
      return;
    }
    if (!this.active) return;
    const ask = () => push.requestPermission({ provisional: false });
    let status = await ask();
    // He may have left the question open.
    if (status === -1) status = await ask();
    log("@firebase", "messaging", "permission", status);
    if (status > 0) onGranted?.();
    else onDenied?.();
  }

  /** Listens for messages from now on. Called again, it only looks for one that has brought the app back. */
  async notificationListener(): Promise<void> {
    log("@firebase", "messaging", "registration notificationListener");
    await this.untilReady();
    if (!this.isBackgroundState) {
      this.isBackgroundState = true;
      push.onOpenedFromBackground(this.onOpened);
      push.onForeground(this.onForeground);
      PushSender.addEventListener(this.onOpened);
    }
    await this.takeStartPush();
  }

  private async takeStartPush(): Promise<void> {
    try {
      const message = await push.takeStartPush();
      if (message) this.onOpened(message);
    } catch (error) {
      log("error", String(error));
    }
  }

  private onOpened = (message: PushMessage): void => {
    this.pushAnalytics(message);
    this.runAction(message);
  };

  private onForeground = (message: PushMessage): void => {
    const { messageId } = message;
    if (!messageId || this.pushId[messageId]) return;
    this.pushId[messageId] = true;
    this.runAction(message, true);
  };
}
