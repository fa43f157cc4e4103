import { useSyncExternalStore } from "react";
import { createListeners } from "../listeners";
import { mergeDeep } from "../records";
import type { Tree } from "./tree";
import type { PassProps, RootLayout, ScreenComponent, ScreenOptions } from "./types";

export type ScreenKind = "root" | "pushed" | "modal" | "overlay";

export interface OpenScreen {
  key: string;
  id: string;
  kind: ScreenKind;
  component: ScreenComponent;
  options: ScreenOptions;
  passProps: PassProps;
  /** It lies above all that is pushed: a card that can be swiped away, what shines through, and what opens over such. */
  isRaised?: boolean;
}

/** Everything that the views are rendered from. Immutable: every change creates a new one. */
export interface Model {
  /** How many root layouts there have been. Each gets new navigators, which take this as their React key. */
  layoutCount: number;
  layout: RootLayout | null;
  /** The keys of the tabs' root screens, by stack id. */
  roots: Record<string, string>;
  defaults: ScreenOptions;
  /** The options of stacks and tabs, by layout id. */
  layouts: Record<string, ScreenOptions>;
  screens: Record<string, OpenScreen>;
  overlays: string[];
  tree: Tree | null;
}

const EMPTY: ScreenOptions = {};

let model: Model = {
  layoutCount: 0,
  layout: null,
  roots: {},
  defaults: EMPTY,
  layouts: {},
  screens: {},
  overlays: [],
  tree: null,
};
const { add: subscribe, emit: notify } = createListeners<void>();
export const watchModel = subscribe;

export const getModel = (): Model => model;

export function updateModel(change: Partial<Model>): void {
  model = { ...model, ...change };
  notify();
}

/** What `read` takes from the model, kept up to date. Rerenders only when that changes. */
export function useFromModel<Value>(read: (current: Model) => Value): Value {
  const readNow = () => read(model);
  return useSyncExternalStore(subscribe, readNow, readNow);
}

/** Rerenders at every step of the user: for what is small, or looks at all of it. */
export const useModel = (): Model => useFromModel((current) => current);

/** What the kind and the options of a screen are read from. */
export type Screens = Pick<Model, "defaults" | "screens">;

/** Rerenders when a screen or its options change, but not every time the user navigates. */
export function useScreens(): Screens {
  return {
    defaults: useFromModel(({ defaults }) => defaults),
    screens: useFromModel(({ screens }) => screens),
  };
}

/** What the options of stacks and tabs are read from. */
type Layouts = Pick<Model, "defaults" | "layouts">;

/** Rerenders when the options of a stack or a tab change. */
export function useLayouts(): Layouts {
  return {
    defaults: useFromModel(({ defaults }) => defaults),
    layouts: useFromModel(({ layouts }) => layouts),
  };
}

/** Rerenders only when this screen changes. */
export const useScreen = (key: string): OpenScreen | undefined => useFromModel(({ screens }) => screens[key]);

export const optionsOf = ({ defaults, screens }: Screens, key: string | undefined): ScreenOptions =>
  mergeDeep(defaults, key === undefined ? undefined : screens[key]?.options);

export const layoutOptionsOf = ({ defaults, layouts }: Layouts, id: string): ScreenOptions =>
  mergeDeep(defaults, layouts[id]);

/**
 * An overlay that lets touches pass is shown beside the screens, such as a toast. Any other one is a dialog: nothing
 * below it can be reached until it closes.
 */
export const letsTouchesPass = ({ screens }: Model, key: string): boolean =>
  screens[key]?.options.overlay?.interceptTouchOutside === false;

/** The index of the dialog in front among the overlays; -1 if there is none. */
export const frontDialog = (model: Model): number =>
  model.overlays.findLastIndex((key) => !letsTouchesPass(model, key));
