import type { Off } from "./types";

/** After a drag by the mouse nothing is pressed where it ends. Phones have no such press. */
export const ignoreClick = (): void => {};

/** Lets the user drag a row that scrolls sideways with the mouse, too. */
export const dragByMouse =
  (_row: unknown): Off =>
  () => {};
