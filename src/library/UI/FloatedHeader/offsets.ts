export interface Offsets {
  interpolationStartOffset?: number;
  interpolationEndOffset: number;
  interpolationTitleStartOffset?: number;
  interpolationTitleEndOffset?: number;
}

/** A ramp without a length has no values. */
const LEAST = 0.00001;

/**
 * Where the fades begin and end, as scroll offsets: a content point is there when it reaches the lower edge of a bar of
 * this height.
 */
export function fadesOf(offsets: Offsets, bar: number) {
  const { interpolationStartOffset, interpolationEndOffset } = offsets;
  const end = interpolationEndOffset - bar;
  const start =
    interpolationStartOffset === undefined ? interpolationEndOffset - 1.5 * bar : interpolationStartOffset - bar;
  const { interpolationTitleStartOffset, interpolationTitleEndOffset } = offsets;
  const titleStart = interpolationTitleStartOffset === undefined ? 0 : interpolationTitleStartOffset - bar;
  const titleEnd = interpolationTitleEndOffset ? interpolationTitleEndOffset - bar : titleStart;
  return {
    bar: [start, Math.max(start, end) + LEAST],
    title: [titleStart, Math.max(titleStart, titleEnd) + LEAST],
    /** Halfway between, where the status bar changes. */
    middle: end - (end - start) / 2,
  };
}
