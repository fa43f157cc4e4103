import type { Feature } from "./Feature";

/** The texts about the slices that a door brings: the compiler wants them all, and no other. */
type SlicesOf<Door> = Door extends { slices: infer Slices } ? [{ [slice in keyof Slices]: string }] : [];

/** A feature as the product's map lists it: with what the user sees of it, and what each of its slices holds. */
export const shows = <Door extends Feature>(door: Door, _what: string, ..._slices: SlicesOf<Door>): Door => door;
