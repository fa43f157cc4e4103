import { createListeners } from "../listeners";
import { getModel, letsTouchesPass, watchModel } from "../navigator/model";
import type { Off } from "../types";

/** Something that lies open over the first screen, and that the back button closes. */
export interface Step {
  key: string;
  /** Where the site shows the same. */
  address?: string;
}

const { add, emit } = createListeners<void>();
/** Sheets and questions, the newest last. */
const layers: Step[] = [];
const addresses = new Map<string, string>();

/** A layer over the screens counts as a step until the returned function is called. */
export function addLayer(): Off {
  const layer = { key: `layer:${performance.now()}` };
  layers.push(layer);
  emit();
  return () => {
    if (layers.includes(layer)) layers.splice(layers.indexOf(layer), 1);
    emit();
  };
}

export function setAddress(screen: string, address: string | undefined): void {
  if (address) addresses.set(screen, address);
  else addresses.delete(screen);
  emit();
}

/** From the bottom to the top. */
export function readSteps(): Step[] {
  const model = getModel();
  const { tree, overlays, screens } = model;
  const standing = tree ? [...(tree.tabs[tree.tabIndex]?.routes ?? []), ...tree.main.routes] : [];
  const opened = standing.map(({ screen }) => screen).filter((key) => screens[key]?.kind !== "root");
  const dialogs = overlays.filter((key) => !letsTouchesPass(model, key));
  return [...[...opened, ...dialogs].map((key) => ({ key, address: addresses.get(key) })), ...layers];
}

export function watchSteps(listener: () => void): void {
  add(listener);
  watchModel(listener);
}
