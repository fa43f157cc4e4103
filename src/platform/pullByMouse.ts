import type { Off } from "./types";

/** A phone has no mouse. */
export const pullByMouse =
  (_row: unknown): Off =>
  () => {};
