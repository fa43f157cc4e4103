import type { OtherPages } from "./types";

/** A phone runs the app once. */
export const otherPages: OtherPages = { tell() {}, onTold() {}, startAnew() {} };
