export type Vector = readonly [x: number, y: number, z: number];

export const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const subtract = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const cross = (a: Vector, b: Vector): Vector => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

export function normalize(a: Vector): Vector {
  const length = Math.sqrt(dot(a, a)) || 1;
  return [a[0] / length, a[1] / length, a[2] / length];
}

export const clamp = (value: number, low = 0, high = 1) => Math.min(high, Math.max(low, value));
export const mix = (from: number, to: number, share: number) => from + (to - from) * share;

export function smoothstep(from: number, to: number, value: number): number {
  const share = clamp((value - from) / (to - from));
  return share * share * (3 - 2 * share);
}

/** Reads a curve given by its points, smoothed between them. */
export function curve(points: readonly (readonly [at: number, value: number])[]) {
  return (at: number): number => {
    const next = points.findIndex(([position]) => position >= at);
    const [first] = points;
    const last = points.at(-1);
    if (next === 0 || !first || !last) return first?.[1] ?? 0;
    if (next === -1) return last[1];
    const [x1, y1] = points[next] ?? last;
    const [x0, y0] = points[next - 1] ?? first;
    const [xa, ya] = points[next - 2] ?? [x0 - (x1 - x0), y0 - (y1 - y0)];
    const [xb, yb] = points[next + 1] ?? [x1 + (x1 - x0), y1 + (y1 - y0)];
    const width = x1 - x0;
    const share = (at - x0) / width;
    const before = ((y1 - ya) / (x1 - xa)) * width;
    const after = ((yb - y0) / (xb - x0)) * width;
    const s2 = share * share;
    const s3 = s2 * share;
    return (2 * s3 - 3 * s2 + 1) * y0 + (s3 - 2 * s2 + share) * before + (3 * s2 - 2 * s3) * y1 + (s3 - s2) * after;
  };
}
