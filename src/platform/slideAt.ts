/** The slides of a row: equally wide, and as wide as the row itself. */
export interface Slides {
  count: number;
  /** The width of one, in points. */
  size: number;
}

/** The index of the slide that covers more of the row than any other; of two that cover half each, the later one. */
export function slideAt(offset: number, { count, size }: Slides): number {
  "worklet";
  const index = size > 0 ? Math.floor(offset / size + 0.5) : 0;
  return Math.max(0, Math.min(index, count - 1));
}
