import { useSyncExternalStore } from "react";
import { createListeners } from "../listeners";
import { mergeDeep } from "./mergeDeep";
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
}

/** Everything the views draw from. Never changed in place: a change makes a new one. */
export interface Model {
  /** Counts the root layouts, so that a new one starts with fresh navigators. */
  run: number;
  layout: RootLayout | null;
  /** Screen keys of the tabs' root screens, by stack id. */
  roots: Record<string, string>;
  defaults: ScreenOptions;
  /** Options merged into stacks and tabs, by layout id. */
  layouts: Record<string, ScreenOptions>;
  screens: Record<string, OpenScreen>;
  overlays: string[];
  tree: Tree | null;
}

const EMPTY: ScreenOptions = {};

let model: Model = {
  run: 0,
  layout: null,
  roots: {},
  defaults: EMPTY,
  layouts: {},
  screens: {},
  overlays: [],
  tree: null,
};
const { add: subscribe, tell: redraw } = createListeners<void>();

export const getModel = (): Model => model;

export function updateModel(change: Partial<Model>): void {
  model = { ...model, ...change };
  redraw();
}

export const useModel = (): Model => useSyncExternalStore(subscribe, getModel, getModel);

/** What a screen's kind and options are read from. */
export type Screens = Pick<Model, "defaults" | "screens">;

/** Draws its reader again when a screen or its options change, but not for each step of the user. */
export function useScreens(): Screens {
  const readDefaults = () => model.defaults;
  const readScreens = () => model.screens;
  return {
    defaults: useSyncExternalStore(subscribe, readDefaults, readDefaults),
    screens: useSyncExternalStore(subscribe, readScreens, readScreens),
  };
}

/** The opened screen itself; an options change elsewhere doesn't draw its reader again. */
export const useScreen = (key: string): OpenScreen | undefined => {
  const read = () => model.screens[key];
  return useSyncExternalStore(subscribe, read, read);
};

export const optionsOf = ({ defaults, screens }: Screens, key: string | undefined): ScreenOptions =>
  mergeDeep(defaults, key === undefined ? undefined : screens[key]?.options);

export const layoutOptionsOf = ({ defaults, layouts }: Model, id: string): ScreenOptions =>
  mergeDeep(defaults, layouts[id]);
