import { frontDialog, getModel } from "./model";
import { screensInOrder } from "./tree";

/** The keys of the dialog over the screens and of the screens themselves, from the front to the back. */
export function inOrder(): string[] {
  const model = getModel();
  const dialog = model.overlays[frontDialog(model)];
  return [...(dialog ? [dialog] : []), ...(model.tree ? screensInOrder(model.tree) : [])];
}

export const isInFront = (key: string): boolean => inOrder()[0] === key;
