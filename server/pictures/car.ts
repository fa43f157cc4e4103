import { createSurface, type Mesh } from "./mesh";
import type { CarShape } from "./shapes";
import { clamp, curve, mix, smoothstep, type Vector } from "./vector";

export const PART = { body: 0, cabin: 1, tyre: 2, rim: 3, well: 4, mirror: 5 };

/** Walls take this share of a solid's rows, the rounded edge and the lid the rest. */
export const WALL = 0.62;
const EDGE = 0.74;
const SHARPNESS = 6.5;

const COLUMNS = 256;
const ROWS = 56;

/** The points of a square with rounded corners, one for each column of a solid. */
const outline = Array.from({ length: COLUMNS + 1 }, (_, column) => {
  const angle = (column / COLUMNS) * 2 * Math.PI;
  const x = Math.cos(angle);
  const y = Math.sin(angle);
  const radius = (Math.abs(x) ** SHARPNESS + Math.abs(y) ** SHARPNESS) ** (1 / SHARPNESS);
  return { ahead: x / radius, aside: y / radius };
});

/** How far ahead and aside of a solid's middle a column lies, from -1 to 1. */
export function outlineAt(column: number) {
  return outline[Math.round(column * COLUMNS)] ?? { ahead: 1, aside: 0 };
}

interface Solid {
  part: number;
  edge: number;
  /** Half extents and middle at a height of the wall, 0 at its foot, 1 at its top. */
  section: (height: number) => { front: number; rear: number; halfWidth: number };
  /** Moves a point of the wall sideways or lengthwise. */
  bend: (place: { x: number; y: number; ahead: number; aside: number }, height: number) => [x: number, y: number];
  foot: (x: number) => number;
  top: (x: number) => number;
  dome: number;
}

function createSolid({ part, edge, section, bend, foot, top, dome }: Solid): Mesh {
  return createSurface(part, COLUMNS, ROWS, (column, row) => {
    const { ahead, aside } = outlineAt(column);
    const height = clamp(row / WALL);
    const turn = (clamp((row - WALL) / (EDGE - WALL)) * Math.PI) / 2;
    const lid = clamp((row - EDGE) / (1 - EDGE));
    const { front, rear, halfWidth } = section(height);
    const inset = edge * (1 - Math.cos(turn));
    const scale = 1 - lid;
    const length = (front - rear) / 2 - inset;
    const [x, y] = bend(
      {
        x: (front + rear) / 2 + ahead * length * scale,
        y: aside * (halfWidth - inset) * scale,
        ahead: ahead * scale,
        aside: aside * scale,
      },
      height,
    );
    const low = foot(x);
    const high = top(x);
    const z = mix(low, high - edge, height) + edge * Math.sin(turn) + dome * (1 - scale * scale);
    return { place: [x, y, z], u: column, v: row };
  });
}

function createBody(shape: CarShape): Mesh {
  const { nose, tail, halfWidth, sill, waist, axles, wheelRadius } = shape;
  const width = curve([
    [0, 0.93],
    [0.22, 0.985],
    [0.5, 1],
    [0.7, 0.985],
    [0.77, 0.998],
    [1, 0.95],
  ]);
  const reach = curve([
    [0, 0.955],
    [0.25, 0.995],
    [0.5, 1],
    [0.75, 0.985],
    [1, 0.95],
  ]);
  return createSolid({
    part: PART.body,
    edge: 0.07,
    section: (height) => ({
      front: nose * reach(height),
      rear: tail * reach(height),
      halfWidth: halfWidth * width(height),
    }),
    bend({ x, y, ahead, aside }, height) {
      const end = smoothstep(0.55, 1, Math.abs(ahead));
      const narrowed = 1 - end * (ahead > 0 ? 0.1 : 0.07);
      const flare = axles.reduce((sum, axle) => sum + Math.exp(-(((x - axle) / (wheelRadius * 1.5)) ** 2)), 0);
      const bulge = 0.022 * flare * Math.sin(Math.PI * clamp(height * 1.05)) * smoothstep(0.7, 1, Math.abs(aside));
      return [x - Math.sign(ahead) * 0.17 * aside * aside * end, y * narrowed + Math.sign(aside) * bulge];
    },
    foot: (x) => sill + 0.05 * smoothstep(0.75, 1, Math.abs(x) / nose),
    top: waist,
    dome: 0.025,
  });
}

function createCabin({ cabin, halfWidth, waist, roof }: CarShape): Mesh {
  return createSolid({
    part: PART.cabin,
    edge: 0.03,
    section: (height) => ({
      front: mix(cabin.frontBase, cabin.frontTop, height ** 1.12),
      rear: mix(cabin.rearBase, cabin.rearTop, height ** 1.25),
      halfWidth: halfWidth * mix(0.93, 0.69, height ** 1.25),
    }),
    bend: ({ x, y, ahead, aside }) => [
      x - Math.sign(ahead) * 0.16 * aside * aside * smoothstep(0.5, 1, Math.abs(ahead)),
      y * (1 - 0.05 * smoothstep(0.2, 1, -ahead)),
    ],
    foot: (x) => waist(x) - 0.06,
    top: roof,
    dome: 0.05,
  });
}

function createWheel(x: number, side: number, radius: number, halfWidth: number): Mesh[] {
  const outer = side * (halfWidth - 0.05);
  const width = 0.22;
  // The tyre's cross-section from the rim outwards, over the tread and back.
  const profile = (row: number): [depth: number, radius: number] => {
    const angle = row * Math.PI;
    const across = -Math.cos(angle);
    return [
      width * (0.5 + 0.5 * Math.sign(across) * Math.abs(across) ** 0.35),
      radius * (0.7 + 0.3 * Math.sin(angle) ** 0.3),
    ];
  };
  const turned = (column: number) => column * 2 * Math.PI * side;
  const tyre = createSurface(PART.tyre, 64, 16, (column, row) => {
    const [depth, reach] = profile(1 - row);
    const angle = turned(column);
    return {
      place: [x + Math.cos(angle) * reach, outer - side * depth, radius + Math.sin(angle) * reach],
      u: column,
      v: reach / radius,
    };
  });
  const rim = createSurface(PART.rim, 64, 6, (column, row) => {
    const angle = -turned(column);
    const reach = radius * 0.72 * (1 - row);
    const depth = 0.012 + 0.035 * (1 - (reach / radius / 0.72) ** 2);
    return {
      place: [x + Math.cos(angle) * reach, outer - side * depth, radius + Math.sin(angle) * reach],
      u: column,
      v: reach / radius,
    };
  });
  return [tyre, rim];
}

function createWell({ nose, tail, halfWidth, sill, waist }: CarShape): Mesh {
  return createSolid({
    part: PART.well,
    edge: 0.02,
    section: () => ({ front: nose - 0.22, rear: tail + 0.22, halfWidth: halfWidth - 0.26 }),
    bend: ({ x, y }) => [x, y],
    foot: () => sill + 0.02,
    top: (x) => waist(x) - 0.12,
    dome: 0,
  });
}

function createMirror(side: number, { cabin, halfWidth, waist }: CarShape): Mesh {
  const middle: Vector = [cabin.frontBase - 0.46, side * (halfWidth + 0.025), waist(cabin.frontBase) + 0.08];
  return createSurface(PART.mirror, 24, 12, (column, row) => {
    const angle = column * 2 * Math.PI;
    const rise = (row - 0.5) * Math.PI;
    const flat = Math.cos(rise) ** 0.6;
    return {
      place: [
        middle[0] + Math.cos(angle) * flat * 0.075,
        middle[1] + Math.sin(angle) * flat * 0.12,
        middle[2] + Math.sin(rise) * 0.075,
      ],
      u: column,
      v: row,
    };
  });
}

export function createCar(shape: CarShape): Mesh[] {
  return [
    createBody(shape),
    createCabin(shape),
    createWell(shape),
    ...shape.axles.flatMap((axle) =>
      [1, -1].flatMap((side) => createWheel(axle, side, shape.wheelRadius, shape.halfWidth)),
    ),
    createMirror(1, shape),
    createMirror(-1, shape),
  ];
}
