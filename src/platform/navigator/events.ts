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

/** One listener that fails must not keep the others from their event. */
function guarded(call: () => void): void {
  try {
    call();
  } catch (error) {
    console.error(error);
  }
}

function emit<E extends keyof NavigatorEvents>(event: E, record: NavigatorEvents[E]): void {
  listeners[event].tell(record);
}

export function on<E extends keyof NavigatorEvents>(event: E, listener: (record: NavigatorEvents[E]) => void): Off {
  return listeners[event].add((record) => guarded(() => listener(record)));
}

/** Sends an event in a later task, in its place among the others. */
export function emitLater<E extends keyof NavigatorEvents>(event: E, record: NavigatorEvents[E]): void {
  queued.push(() => emit(event, record));
  reportLater();
}

/**
 * What has changed is told in a task of its own, when the views have followed. Changes made in one go are told as one:
 * a screen that was in front only between two calls never appeared.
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
    // A closed screen is unmounted before its end is told, and must still hear of it.
    if (isOpen(key)) bindings.delete(binding);
  };
}

function openKeys(): Set<string> {
  const { tree, overlays } = getModel();
  const standing = tree ? stacksOf(tree).flatMap(({ routes }) => routes.map(({ screen }) => screen)) : [];
  return new Set([...standing, ...overlays]);
}

const isOpen = (key: string) => openKeys().has(key);

function tellInstances(key: string, appeared: boolean): void {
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
      tellInstances(key, false);
    }
  }
  for (const { key, id } of visible) {
    if (!isIn(before, key)) emit("componentDidAppear", { componentId: id });
    tellInstances(key, true);
  }
  // What is in front by now has been told: closing several at once brings none of those between into view.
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
