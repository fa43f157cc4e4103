import { isRequestFailure, RestV2 } from "@/api";
import { Looper } from "@/library/Looper";
import { log, redact } from "@/library/log";
import { toSnakecaseKeysData } from "@/library/Utils/objects";
import { appState } from "@/platform/appState";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { AppStore } from "@/store/types";
import { type Answer, BatchSender } from "./BatchSender";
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
/** A failed request may quote a whole page. */
const LONGEST_VALUE = 1000;

/** Who calls too often, too slowly or without a right may call again later with the same events. */
const PASSING = [401, 408, 425, 429];

function readFailure(error: unknown): Answer {
  if (!isRequestFailure(error)) return "missed";
  const { status } = error;
  const isRefused = typeof status === "number" && status >= 400 && status <= 500 && !PASSING.includes(status);
  return isRefused || status === "inBlockSecurity" ? "refused" : "missed";
}

const postBatch = (events: ClickstreamRecord[]): Promise<Answer> =>
  RestV2.request("clickstreamAddEvents", { body: { events } }).then(() => "taken", readFailure);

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
  private readonly sender = new BatchSender(this.queue, postBatch);
  /** What couldn't leave any more when the app was left. */
  private leftBehind: Queue<ClickstreamRecord> | undefined;
  private lastLink: Promise<unknown> = Promise.resolve();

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
    this.leftBehind = new Queue("clickstreamQueue", true, MOST_WAITING);
    void this.takeBack();
    appState.listen((state) => void (state === "active" ? this.takeBack() : this.leave()));
    Looper.start("clickstream", () => void this.next(), timeClickStream / 1000);
  }

  makeEvent(event: string, data: DataItem[], extra: Record<string, unknown> = {}): ClickstreamRecord {
    return {
      event,
      data: data.map(({ name, value }) => ({ name, value: redact(value).slice(0, LONGEST_VALUE) })),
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
    RestV2.request("clickstreamAddEvent", { body: record }).catch(() => this.addEventToQueue(record));
  }

  updateUserInfo({ userId }: { userId?: UserId }): void {
    log("@clickStream", "updateUserInfo", { userId });
    this.userId = userId || null;
  }

  async onSendLinkDeviceWithSubject(): Promise<void> {
    log("@clickStream", "onSendLinkDeviceWithSubject");
    const body = { deviceId: this.deviceId, ...(this.userId ? { subjectId: String(this.userId) } : {}) };
    // One after the other: the last one tells whose device it is.
    this.lastLink = this.lastLink.then(() =>
      RestV2.request("clickstreamLinkDeviceWithSubject", { body }).catch((error) =>
        log("@clickStream", "err.onSendLinkDeviceWithSubject", error),
      ),
    );
    await this.lastLink;
  }

  /** Sends the waiting events, oldest first. */
  async next(): Promise<void> {
    this.followUser();
    await this.sender.send();
  }

  /** Nothing may run any more after this: one batch leaves at once, and what is more than that is kept on the device. */
  private leave(): void {
    this.followUser();
    // Without a network the batch would only wait in memory.
    if (RestV2.isOnline) void this.sender.sendAside();
    if (this.queue.size > 0) this.leftBehind?.push(this.queue.popAll());
  }

  private async takeBack(): Promise<void> {
    const { leftBehind } = this;
    // Another window may have sent it by now.
    await leftBehind?.loadFromStorage();
    if (leftBehind?.size) this.queue.unshift(leftBehind.popAll());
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
