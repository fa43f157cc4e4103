/** Colours that are given from outside, mostly by a server: without one the look keeps its own. */
export const tint = (color?: string) => (color ? { color } : undefined);
export const ground = (backgroundColor?: string) => (backgroundColor ? { backgroundColor } : undefined);
