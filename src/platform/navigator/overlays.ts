import type { Model } from "./model";

/**
 * An overlay that lets touches pass lies beside the screens (a toast). Any other is a dialog: what it covers can't be
 * reached until it closes.
 */
export const letsTouchesPass = ({ screens }: Model, key: string): boolean =>
  screens[key]?.options.overlay?.interceptTouchOutside === false;

/** Its position among the overlays; -1 when the screens are free. */
export const frontDialog = (model: Model): number =>
  model.overlays.findLastIndex((key) => !letsTouchesPass(model, key));
