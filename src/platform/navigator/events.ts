import { createListeners, type Listeners } from "../listeners";
import type { Off } from "../types";
import { getModel, type OpenScreen, updateModel } from "./model";
import { frontScreen, stacksOf } from "./tree";
import type { NavigatorEvents, ScreenInstance } from "./types";

const listeners: { [E in keyof NavigatorEvents]: Listeners<NavigatorEvents[E]> } = {
  appLaunched: createListeners(),
  componentDidAppear: createListeners(),
  componentDidDisappear: createListeners(),
  componentClosed: createListeners(),
  modalDismissed: createListeners(),
  modalAttemptedToDismiss: createListeners(),
  bottomTabPressed: createListeners(),
  bottomTabSelected: createListeners(),
  screenFailed: createListeners(),
};

interface Binding {
  instance: ScreenInstance;
  key: string;
  appeared: boolean;
}

const bindings = new Set<Binding>();
let queued: (() => void)[] = [];
let settled: (() => void)[] = [];
let isReportDue = false;
let shown: OpenScreen[] = [];
let shownTab = 0;

/** A listener that throws must not keep the others from being called. */
function guarded(call: () => void): void {
  try {
    call();
  } catch (error) {
    console.error(error);
  }
}

function emit<E extends keyof NavigatorEvents>(event: E, record: NavigatorEvents[E]): void {
  listeners[event].emit(record);
}

export function on<E extends keyof NavigatorEvents>(event: E, listener: (record: NavigatorEvents[E]) => void): Off {
  return listeners[event].add((record) => guarded(() => listener(record)));
}

/** The other events wait for the screens, which the listeners of this one set up. */
export const reportLaunch = () => void setTimeout(() => emit("appLaunched", {}), 0);

/** Emits an event in a later task, in order with the others. */
export function emitLater<E extends keyof NavigatorEvents>(event: E, record: NavigatorEvents[E]): void {
  queued.push(() => emit(event, record));
  reportLater();
}

/**
 * Emits what has changed in a later task, when the views are up to date. Changes made in the same task count as one: a
 * screen that was in front only between two calls has never appeared.
 */
export function reportLater(done?: () => void): void {
  if (done) settled.push(done);
  if (!isReportDue) {
    isReportDue = true;
    setTimeout(report, 0);
  }
}

export function bind(instance: ScreenInstance): Off {
  const { screenKey, componentId } = instance.props;
  const key = screenKey ?? Object.values(getModel().screens).findLast(({ id }) => id === componentId)?.key;
  if (key === undefined) return () => {};
  const binding = { instance, key, appeared: false };
  bindings.add(binding);
  reportLater();
  return () => {
    // A closed screen is unmounted before `componentDidDisappear` is called, and must still get that call.
    if (isOpen(key)) bindings.delete(binding);
  };
}

export const isBound = (key: string): boolean => [...bindings].some((binding) => binding.key === key);

function openKeys(): Set<string> {
  const { tree, overlays } = getModel();
  const standing = tree ? stacksOf(tree).flatMap(({ routes }) => routes.map(({ screen }) => screen)) : [];
  return new Set([...standing, ...overlays]);
}

const isOpen = (key: string) => openKeys().has(key);

function notifyInstances(key: string, appeared: boolean): void {
  for (const binding of [...bindings]) {
    if (binding.key === key && binding.appeared !== appeared) {
      binding.appeared = appeared;
      const { instance } = binding;
      guarded(() => (appeared ? instance.componentDidAppear?.() : instance.componentDidDisappear?.()));
    }
  }
}

function report(): void {
  isReportDue = false;
  const { tree, overlays, screens } = getModel();
  if (!tree) return;
  const done = settled;
  const first = queued;
  settled = [];
  queued = [];

  const open = openKeys();
  const closed = Object.values(screens).filter(({ key }) => !open.has(key));
  const front = frontScreen(tree);
  const visible = [...(front === undefined ? [] : [front]), ...overlays].flatMap((key) => screens[key] ?? []);
  const before = shown;
  const isIn = (list: OpenScreen[], key: string) => list.some((screen) => screen.key === key);
  shown = visible;

  if (closed.length > 0) {
    updateModel({ screens: Object.fromEntries(Object.entries(screens).filter(([key]) => open.has(key))) });
  }
  for (const send of first) send();
  if (tree.tabIndex !== shownTab) {
    shownTab = tree.tabIndex;
    emit("bottomTabSelected", { tabIndex: tree.tabIndex });
  }
  for (const { key, id } of before) {
    if (!isIn(visible, key)) {
      emit("componentDidDisappear", { componentId: id });
      notifyInstances(key, false);
    }
  }
  for (const { key, id } of visible) {
    if (!isIn(before, key)) emit("componentDidAppear", { componentId: id });
    notifyInstances(key, true);
  }
  // Closing several screens at once doesn't bring any of those in between into view.
  const newest = visible.at(-1)?.id ?? "";
  for (const { key, id, kind } of closed.reverse()) {
    if (kind === "modal") emit("modalDismissed", { componentId: id, modalsDismissed: 1, front: newest });
    else emit("componentClosed", { componentId: id, front: newest });
    for (const binding of bindings) {
      if (binding.key === key) bindings.delete(binding);
    }
  }
  for (const resolve of done) resolve();
}
