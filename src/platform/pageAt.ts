export interface Pages {
  count: number;
  /** In points, along the row. */
  size: number;
}

/** The page that covers the larger part of the window; where two cover the same, the later one. */
export function pageAt(offset: number, { count, size }: Pages): number {
  "worklet";
  const page = size > 0 ? Math.floor(offset / size + 0.5) : 0;
  return Math.max(0, Math.min(page, count - 1));
}
