import { minMax } from "@/library/Utils/numbers";

export interface Range {
  min: number;
  max: number;
  step: number;
}

/** How far along the track a value stands, from 0 to 1. */
export const partOf = (value: number, { min, max }: Pick<Range, "min" | "max">): number =>
  max > min ? minMax({ value: (value - min) / (max - min), min: 0, max: 1 }) : 0;

/** Steps of 0.1 add up to 0.30000000000000004 and the like. */
const tidy = (value: number) => Number(value.toPrecision(12));

/** The nearest step from `min` on. The last one may be shorter: `max` can always be reached. */
export const snapToSteps =
  ({ min, max, step }: Range) =>
  (value: number): number => {
    if (!(step > 0)) return minMax({ value, min, max });
    const snapped = tidy(min + Math.round((value - min) / step) * step);
    return snapped > max || max - value < Math.abs(value - snapped) ? max : snapped;
  };
