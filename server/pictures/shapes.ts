import { curve } from "./vector";

/** Sizes of a build in metres: x runs from tail to nose, z upwards, 0 is the middle of the car on the road. */
interface Build {
  nose: number;
  tail: number;
  halfWidth: number;
  sill: number;
  /** Heights of the bonnet's front edge, of the waist below the windows, of the boot and of the roof. */
  heights: { bonnet: number; waist: number; boot: number; roof: number };
  /** Where the windscreen and the rear window begin below and end above. */
  cabin: { frontBase: number; frontTop: number; rearBase: number; rearTop: number };
  axles: [front: number, rear: number];
  wheelRadius: number;
  /** Unpainted sills and arches. */
  isRugged?: boolean;
  /** Edges of the doors, from the front. */
  doors: number[];
}

export type CarShape = ReturnType<typeof createShape>;

function createShape(build: Build) {
  const { nose, tail, heights, cabin } = build;
  const { bonnet, waist, boot, roof } = heights;
  const bootEdge = Math.max(tail + 0.25, cabin.rearBase - 0.1);
  return {
    ...build,
    isRugged: build.isRugged ?? false,
    /** Height of bonnet, waist and boot along the car. */
    waist: curve([
      [tail - 0.05, boot - 0.06],
      [bootEdge, boot],
      [bootEdge + 0.5, Math.max(boot, waist) - 0.01],
      [0, waist],
      [cabin.frontBase - 0.15, waist - 0.015],
      [(cabin.frontBase + nose) / 2, (waist + bonnet) / 2 + 0.025],
      [nose - 0.27, bonnet + 0.05],
      [nose + 0.03, bonnet - 0.03],
    ]),
    roof: curve([
      [cabin.rearTop - 0.6, roof - 0.17],
      [cabin.rearTop, roof - 0.07],
      [(cabin.rearTop + cabin.frontTop) / 2, roof],
      [cabin.frontTop + 0.1, roof - 0.04],
    ]),
  };
}

const sedan: Build = {
  nose: 2.32,
  tail: -2.36,
  halfWidth: 0.91,
  sill: 0.2,
  heights: { bonnet: 0.77, waist: 0.97, boot: 1.05, roof: 1.46 },
  cabin: { frontBase: 1.12, frontTop: 0.28, rearBase: -1.82, rearTop: -0.98 },
  axles: [1.42, -1.36],
  wheelRadius: 0.335,
  doors: [0.86, -0.22, -1.12],
};

const crossover: Build = {
  nose: 2.22,
  tail: -2.24,
  halfWidth: 0.93,
  sill: 0.27,
  heights: { bonnet: 0.93, waist: 1.08, boot: 1.13, roof: 1.67 },
  cabin: { frontBase: 1.1, frontTop: 0.36, rearBase: -2.14, rearTop: -1.72 },
  axles: [1.36, -1.32],
  wheelRadius: 0.37,
  isRugged: true,
  doors: [0.88, -0.18, -1.06],
};

const builds: Record<string, Build> = {
  SEDAN: sedan,
  LIFTBACK: { ...sedan, cabin: { frontBase: 1.12, frontTop: 0.26, rearBase: -2.12, rearTop: -0.92 } },
  WAGON: {
    ...sedan,
    heights: { bonnet: 0.77, waist: 0.97, boot: 1.0, roof: 1.49 },
    cabin: { frontBase: 1.12, frontTop: 0.3, rearBase: -2.26, rearTop: -1.84 },
  },
  HATCHBACK: {
    ...sedan,
    nose: 2.12,
    tail: -2.06,
    heights: { bonnet: 0.8, waist: 0.99, boot: 1.02, roof: 1.48 },
    cabin: { frontBase: 1.06, frontTop: 0.3, rearBase: -1.97, rearTop: -1.5 },
    axles: [1.32, -1.3],
  },
  COUPE: {
    ...sedan,
    nose: 2.3,
    tail: -2.3,
    halfWidth: 0.93,
    sill: 0.17,
    heights: { bonnet: 0.74, waist: 0.93, boot: 0.99, roof: 1.36 },
    cabin: { frontBase: 0.98, frontTop: 0.08, rearBase: -1.92, rearTop: -0.86 },
    wheelRadius: 0.35,
    doors: [0.72, -0.62],
  },
  CROSSOVER: crossover,
  SUV: {
    ...crossover,
    nose: 2.34,
    tail: -2.34,
    halfWidth: 0.95,
    sill: 0.33,
    heights: { bonnet: 1.08, waist: 1.18, boot: 1.2, roof: 1.84 },
    cabin: { frontBase: 0.98, frontTop: 0.52, rearBase: -2.28, rearTop: -2.1 },
    axles: [1.44, -1.36],
    wheelRadius: 0.395,
  },
  MINIVAN: {
    ...sedan,
    nose: 2.5,
    tail: -2.5,
    halfWidth: 0.95,
    sill: 0.22,
    heights: { bonnet: 0.98, waist: 1.13, boot: 1.14, roof: 1.88 },
    cabin: { frontBase: 1.72, frontTop: 0.92, rearBase: -2.44, rearTop: -2.24 },
    axles: [1.62, -1.56],
    wheelRadius: 0.345,
    doors: [1.28, 0.3, -0.92],
  },
  PICKUP: {
    ...crossover,
    nose: 2.6,
    tail: -2.66,
    halfWidth: 0.93,
    sill: 0.36,
    heights: { bonnet: 1.06, waist: 1.16, boot: 1.2, roof: 1.8 },
    cabin: { frontBase: 1.26, frontTop: 0.7, rearBase: -0.98, rearTop: -0.82 },
    axles: [1.66, -1.5],
    wheelRadius: 0.385,
    doors: [1.04, 0.04, -0.84],
  },
};

const shapes = new Map(Object.entries(builds).map(([body, build]) => [body, createShape(build)]));

/** The build of a body type; a saloon stands in for types that have none. */
export function findShape(body: string): CarShape {
  return shapes.get(body) ?? createShape(sedan);
}
