import type { SaveInOrder } from "./types";

/** A phone runs the app once. */
export const saveInOrder: SaveInOrder = async (_what, _madeAt, save) => {
  await save();
  return true;
};
