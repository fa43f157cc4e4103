import { log } from "@/library/log";
import { type NavigatorEvents, navigator } from "@/platform/navigator";
import { Analytics } from "@/services/Analytics";

export const RegistersEvent = {
  ComponentDidAppear: "ComponentDidAppear",
  ComponentClosed: "ComponentClosed",
  ModalDismissed: "ModalDismissed",
  ModalAttemptedToDismiss: "ModalAttemptedToDismiss",
  BottomTabPressed: "BottomTabPressed",
  BottomTabSelected: "BottomTabSelected",
} as const;

export interface TrackerEvents {
  ComponentDidAppear: NavigatorEvents["componentDidAppear"];
  ComponentClosed: NavigatorEvents["componentClosed"];
  ModalDismissed: NavigatorEvents["modalDismissed"];
  ModalAttemptedToDismiss: NavigatorEvents["modalAttemptedToDismiss"];
  BottomTabPressed: NavigatorEvents["bottomTabPressed"];
  BottomTabSelected: NavigatorEvents["bottomTabSelected"];
}

interface TrackerTools {
  registerScreen(name: string): void;
  goToLastScreen(name: string): void;
  registerBottomTabIndex(index: number): void;
  callbacks: { [K in keyof TrackerEvents]?: (event: TrackerEvents[K]) => void };
}

interface Tracker {
  name: keyof TrackerEvents;
  start(tools: TrackerTools): void;
}

/** One for each kind of event. Each updates the state of `TrackNavigation` before it runs the callback. */
export const trackers: Tracker[] = [
  {
    name: RegistersEvent.ComponentDidAppear,
    start: ({ registerScreen, callbacks }) =>
      navigator.on("componentDidAppear", (event) => {
        registerScreen(event.componentId);
        callbacks.ComponentDidAppear?.(event);
      }),
  },
  {
    name: RegistersEvent.ComponentClosed,
    start: ({ goToLastScreen, registerScreen, callbacks }) =>
      navigator.on("componentClosed", (event) => {
        goToLastScreen(event.componentId);
        // The screen below may have been closed before the one above it.
        registerScreen(event.front);
        callbacks.ComponentClosed?.(event);
      }),
  },
  {
    name: RegistersEvent.ModalDismissed,
    start: ({ goToLastScreen, registerScreen, callbacks }) =>
      navigator.on("modalDismissed", (event) => {
        goToLastScreen(event.componentId);
        // The screen below may have been closed before the one above it.
        registerScreen(event.front);
        callbacks.ModalDismissed?.(event);
      }),
  },
  {
    name: RegistersEvent.ModalAttemptedToDismiss,
    start: ({ callbacks }) =>
      navigator.on("modalAttemptedToDismiss", (event) => callbacks.ModalAttemptedToDismiss?.(event)),
  },
  {
    name: RegistersEvent.BottomTabPressed,
    start: ({ callbacks }) => navigator.on("bottomTabPressed", (event) => callbacks.BottomTabPressed?.(event)),
  },
  {
    name: RegistersEvent.BottomTabSelected,
    start: ({ registerBottomTabIndex, callbacks }) =>
      navigator.on("bottomTabSelected", (event) => {
        registerBottomTabIndex(event.tabIndex);
        callbacks.BottomTabSelected?.(event);
      }),
  },
];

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
    Analytics.trackScreenView(name, { addProviders: ["ziraderiror"] });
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
