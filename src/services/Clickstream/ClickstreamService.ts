import { RestV2 } from "@/api";
import { Looper } from "@/library/Looper";
import { log } from "@/library/log";
import { toSnakecaseKeysData } from "@/library/Utils/objects";
import { appState } from "@/platform/appState";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { AppStore } from "@/store/types";
import { Queue } from "./Queue";

export interface DataItem {
  name: string;
  value: string;
}

/** An event as the server takes it. */
export interface ClickstreamRecord {
  event: string;
  data: DataItem[];
  device_type: string;
  device_id: string;
  /** The signed-in user. */
  subject_id?: string;
  /** A car, or "0" for leads. */
  object_id?: string;
}

export type UserId = string | number | null;

const MOST_WAITING = 5000;
/** While the server is down the same batch is posted again and again, so it must stay small. */
const MOST_IN_BATCH = 200;

/** Sends one request after the other: `RestV2` holds them back while the device is offline, and may mix up their order. */
function createTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return (post: () => Promise<unknown>): Promise<unknown> => {
    last = last.then(post);
    return last;
  };
}

/** The product's own analytics: records what happens on this device, and who does it. */
export class ClickstreamService {
  private static service: ClickstreamService | undefined;

  static instance(): ClickstreamService {
    ClickstreamService.service ??= new ClickstreamService();
    return ClickstreamService.service;
  }

  readonly queue = new Queue<ClickstreamRecord>("clickstreamQueue", false, MOST_WAITING);
  deviceId = "";
  userId: UserId = null;

  private appStore: AppStore | undefined;
  private readonly urgentTurns = createTurns();
  private readonly linkTurns = createTurns();
  private isPosting = false;
  private isMoreAsked = false;

  get store(): AppStore {
    if (!this.appStore) throw new Error("ClickstreamService is not init");
    return this.appStore;
  }

  init(store: AppStore): void {
    log("@clickStream", "init", this.queue.queue);
    this.appStore = store;
    this.userId = null;
  }

  start(): void {
    if (!Config.config.boolean.isClickStream) return;
    const { timeClickStream } = Config.getConstants("timeConstant");
    log("@clickStream", "start", timeClickStream);
    this.deviceId = Platform.deviceId;
    this.updateUserInfo({ userId: this.signedInUser() });
    void this.onSendLinkDeviceWithSubject();
    this.stampAgain();
    appState.listen((state) => {
      if (state !== "active") void this.next();
    });
    Looper.start("clickstream", () => void this.next(), timeClickStream / 1000);
  }

  makeEvent(event: string, data: DataItem[], extra: Record<string, unknown> = {}): ClickstreamRecord {
    return {
      event,
      data,
      device_type: Platform.platformType,
      device_id: this.deviceId,
      ...(this.userId ? { subject_id: String(this.userId) } : {}),
      ...toSnakecaseKeysData(extra),
    };
  }

  addEventToQueue(record: ClickstreamRecord): void {
    this.queue.push([record]);
  }

  /** Sends an event with the next batch. */
  onSendCustomEvent(event: string, data: DataItem[], extra?: Record<string, unknown>): void {
    log("@clickStream", "onSendCustomEvent", event, data, extra);
    this.addEventToQueue(this.makeEvent(event, data, extra));
  }

  /** Sends an event at once, or with the next batch when that fails. */
  onForceSendCustomEvent(event: string, data: DataItem[], extra?: Record<string, unknown>): void {
    log("@clickStream", "onForceSendCustomEvent", event, data, extra);
    const record = this.makeEvent(event, data, extra);
    void this.urgentTurns(() =>
      RestV2.request("clickstreamAddEvent", { body: record }).catch(() => this.addEventToQueue(record)),
    );
  }

  updateUserInfo({ userId }: { userId?: UserId }): void {
    log("@clickStream", "updateUserInfo", { userId });
    this.userId = userId || null;
  }

  async onSendLinkDeviceWithSubject(): Promise<void> {
    log("@clickStream", "onSendLinkDeviceWithSubject");
    const body = { deviceId: this.deviceId, ...(this.userId ? { subjectId: String(this.userId) } : {}) };
    await this.linkTurns(() =>
      RestV2.request("clickstreamLinkDeviceWithSubject", { body }).catch((error) =>
        log("@clickStream", "err.onSendLinkDeviceWithSubject", error),
      ),
    );
  }

  /** Sends the waiting events, oldest first. A call during a running batch makes the next batch follow it. */
  async next(): Promise<void> {
    this.followUser();
    this.isMoreAsked = true;
    if (this.isPosting) return;
    this.isPosting = true;
    while (this.isMoreAsked) {
      this.isMoreAsked = false;
      await this.postBatch();
    }
    this.isPosting = false;
  }

  private async postBatch(): Promise<void> {
    const waiting = this.queue.popAll();
    const events = waiting.slice(0, MOST_IN_BATCH);
    this.queue.push(waiting.slice(MOST_IN_BATCH));
    if (events.length === 0) return;
    try {
      await RestV2.request("clickstreamAddEvents", { body: { events } });
      if (events.length === MOST_IN_BATCH) this.isMoreAsked = true;
    } catch {
      this.queue.push([...events, ...this.queue.popAll()]);
      this.isMoreAsked = false;
    }
  }

  private signedInUser(): UserId {
    return this.store.getState().user.id || null;
  }

  private followUser(): void {
    const userId = this.signedInUser();
    if (userId === this.userId) return;
    this.updateUserInfo({ userId });
    void this.onSendLinkDeviceWithSubject();
  }

  /** Events that were recorded before the start have neither the device's id nor the user's: adds them. */
  private stampAgain(): void {
    const records = this.queue.popAll();
    this.queue.push(
      records.map(({ event, data, device_type, device_id, subject_id, ...extra }) =>
        this.makeEvent(event, data, extra),
      ),
    );
  }
}

export const Clickstream = ClickstreamService.instance();
