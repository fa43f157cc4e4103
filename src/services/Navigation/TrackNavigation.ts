import { connections } from "@/library/connections";
import { log } from "@/library/log";
import { RegistersEvent, type TrackerEvents, trackers } from "./trackers";

type Callbacks = { [K in keyof TrackerEvents]?: (event: TrackerEvents[K]) => void };

/** Knows which screen is in front, which tab is selected, and what was shown before. */
export class TrackNavigationService {
  readonly RegisterEvents = RegistersEvent;
  readonly sizeQueue = 15;
  readonly sizeBuff = 10;
  /** Screens that come and go without ever being the current one. */
  readonly blackList = ["offline"];

  /** The way back, newest last. */
  queue: string[] = [];
  /** Every visit, newest last. */
  buff: string[] = [];
  mapEvents: Callbacks = {};

  private screen = "";
  private tabIndex = 0;

  get targetScreen(): string {
    return this.screen;
  }

  get currentBottomTabIndex(): number {
    return this.tabIndex;
  }

  registerEvent<K extends keyof TrackerEvents>(kind: K, callback: (event: TrackerEvents[K]) => void): void {
    this.mapEvents = { ...this.mapEvents, [kind]: callback };
  }

  init(): void {
    const { registerScreen, goToLastScreen, registerBottomTabIndex } = this;
    for (const tracker of trackers) {
      tracker.start({ registerScreen, goToLastScreen, registerBottomTabIndex, callbacks: this.mapEvents });
    }
  }

  registerScreen = (name: string): void => {
    if (name === this.screen || this.checkBlackList(name)) return;
    log("@navigation", "trackers registerScreen newScreen", name, this.queue, this.buff);
    this.screen = name;
    this.addScreenInQueue(name);
    this.addScreenInBuff(name);
    connections.trackScreenView?.(name, { addProviders: ["ziraderiror"] });
  };

  /** The screen closed: the one below is current again, unless something else was in front. */
  goToLastScreen = (name: string): void => {
    if (!this.checkBlackList(name) && this.getScreenFromQueue(0) === name) {
      this.removeLastScreenInQueue();
      this.registerScreen(this.getScreenFromQueue(0));
    }
  };

  registerBottomTabIndex = (index: number): void => {
    log("@navigation", "trackers registerBottomTabIndex", "id", index);
    this.tabIndex = index;
  };

  getNumberScreen(steps: number): string {
    return this.getScreenFromBuff(steps);
  }

  addScreenInQueue(name: string): void {
    if (this.queue.at(-1) !== name) this.queue = this.add(this.queue, name, this.sizeQueue);
  }

  removeLastScreenInQueue(): void {
    this.queue = this.queue.slice(0, -1);
  }

  getScreenFromQueue(steps: number): string {
    return this.getScreenFrom(this.queue, steps);
  }

  addScreenInBuff(name: string): void {
    this.buff = this.add(this.buff, name, this.sizeBuff);
  }

  getScreenFromBuff(steps: number): string {
    return this.getScreenFrom(this.buff, steps);
  }

  /** Further back than the list goes, it is the newest entry again. */
  getScreenFrom(list: string[], steps: number): string {
    return list[list.length - (steps + 1)] ?? list.at(-1) ?? "";
  }

  checkBlackList(name: string): boolean {
    return this.blackList.includes(name);
  }

  private add(list: string[], name: string, size: number): string[] {
    const longer = [...list, name];
    return longer.length >= size ? longer.slice(1) : longer;
  }
}

export const TrackNavigation = new TrackNavigationService();
