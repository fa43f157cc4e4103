import { type NavigatorEvents, navigator } from "@/platform/navigator";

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

/** One for each kind of event. The tracker's own state is up to date before the callback hears of the event. */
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
