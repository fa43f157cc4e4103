import { outlineAt, PART, WALL } from "./car";
import type { Fragment } from "./render";
import type { CarShape } from "./shapes";
import { mix, smoothstep, type Vector } from "./vector";

/** How a spot of the car looks: how much of it is body paint, its own colour otherwise, how it mirrors, what it emits. */
export interface Finish {
  paint: number;
  colour: Vector;
  gloss: number;
  glow: number;
}

const PAINT: Finish = { paint: 1, colour: [0, 0, 0], gloss: 1, glow: 0 };
const finish = (colour: Vector, gloss = 0.2, glow = 0): Finish => ({ paint: 0, colour, gloss, glow });

const PLASTIC = finish([0.022, 0.023, 0.025], 0.15);
const GLASS = finish([0.01, 0.013, 0.016], 0.9);
const CHROME = finish([0.42, 0.43, 0.45], 2.5);
const RUBBER = finish([0.03, 0.03, 0.032], 0.12);
const ALLOY = finish([0.36, 0.37, 0.39], 1.2);
const DARK_ALLOY = finish([0.03, 0.031, 0.034], 0.4);
const SEAM = finish([0.01, 0.01, 0.012], 0);
const PLATE = finish([0.72, 0.73, 0.74], 0.1);

const WELL = finish([0.004, 0.004, 0.005], 0);

const between = (value: number, low: number, high: number) => value > low && value < high;

/** A number plate, whose signs are too small to read. */
function finishPlate(y: number, height: number, foot: number): Finish {
  const isSign = between(height - foot, 0.03, 0.1) && Math.abs(y) < 0.21 && Math.sin(y * 95) > -0.1;
  return Math.abs(y) > 0.245 || isSign ? SEAM : PLATE;
}

/** How a style dresses the nose: the grille's place, its bars and the share of the height that the lamps take. */
const NOSES = [
  { foot: 0.47, head: 0.84, half: 0.47, bars: 150, chrome: CHROME, lampFoot: 0.64 },
  { foot: 0.46, head: 0.72, half: 0.54, bars: 60, chrome: SEAM, lampFoot: 0.72 },
  { foot: 0.68, head: 0.8, half: 0.5, bars: 320, chrome: CHROME, lampFoot: 0.66 },
];

function finishNose(shape: CarShape, style: number, { place: [x, y, z] }: Fragment, height: number): Finish {
  const nose = NOSES[style] ?? NOSES[0];
  const aside = Math.abs(y);
  const back = shape.nose - x;
  if (!nose) return PAINT;
  if (between(height, 0.3, 0.43) && aside < 0.26) return finishPlate(y, height, 0.3);
  const lampFoot = nose.lampFoot + 0.1 * smoothstep(0.4, 0.9, aside);
  if (aside > 0.46 && back < 0.52 && between(height, lampFoot, 0.86)) {
    const isStrip = between(height, 0.82, 0.85) || (aside < 0.5 && height > 0.7);
    const isLens = ((aside - 0.62) / 0.055) ** 2 + ((height - 0.765) / 0.045) ** 2 < 1;
    return isStrip ? finish([0.9, 0.93, 1], 0.5, 0.8) : isLens ? finish([0.5, 0.53, 0.57], 2, 0.15) : GLASS;
  }
  const grille = nose.half - 0.08 * smoothstep(0.5, 0.8, height);
  if (aside < grille + 0.02 && between(height, nose.foot, nose.head)) {
    if (aside > grille || height > nose.head - 0.02 || height < nose.foot + 0.015) return nose.chrome;
    const bars = Math.sin(z * nose.bars) * (style === 1 ? Math.sin(y * nose.bars) : 1);
    return bars > 0.45 ? finish([0.09, 0.092, 0.097], 0.8) : WELL;
  }
  if (between(height, 0.06, 0.24) && aside < 0.62 - height * 0.3) return PLASTIC;
  if (between(height, 0.14, 0.42) && between(aside, 0.66, 0.76) && back < 0.3) return PLASTIC;
  return PAINT;
}

function finishTail(shape: CarShape, { place: [x, y] }: Fragment, height: number): Finish {
  const aside = Math.abs(y);
  const back = x - shape.tail;
  if (between(height, 0.44, 0.58) && aside < 0.26) return finishPlate(y, height, 0.44);
  if (between(height, 0.66, 0.9) && back < 0.45 && aside > 0.4) {
    const isStrip = between(height, 0.74, 0.79) || between(height, 0.85, 0.88);
    return isStrip ? finish([0.95, 0.05, 0.04], 0.5, 0.5) : finish([0.22, 0.006, 0.008], 1.6, 0.05);
  }
  if (between(height, 0.76, 0.785) && aside <= 0.4) return CHROME;
  if (between(height, 0.325, 0.34)) return SEAM;
  return height < 0.2 ? PLASTIC : PAINT;
}

function finishSide(shape: CarShape, { place: [x, , z] }: Fragment, height: number): Finish {
  const { doors, axles, wheelRadius, isRugged, cabin } = shape;
  const toWheel = Math.sqrt(Math.min((x - axles[0]) ** 2, (x - axles[1]) ** 2) + (z - wheelRadius) ** 2);
  if (isRugged && toWheel < wheelRadius * 1.32) return PLASTIC;
  if (height < (isRugged ? 0.2 : 0.07)) return PLASTIC;
  const [first = 0, , last = 0] = doors;
  const isDoor = between(x, last, first);
  // The rear door's edge follows the wheel arch.
  const bent = (door: number) => (door === last && toWheel < wheelRadius * 1.5 ? wheelRadius * 1.5 - toWheel : 0);
  if (height > 0.1 && doors.some((door) => Math.abs(x - door - bent(door)) < 0.008)) return SEAM;
  if (isDoor && between(height, 0.1, 0.118)) return SEAM;
  if (doors.slice(1).some((door) => between(x, door + 0.05, door + 0.21)) && between(height, 0.8, 0.835)) {
    return { ...PAINT, gloss: 2.2 };
  }
  return x > cabin.frontBase + 0.4 && between(height, 0.985, 1) ? SEAM : PAINT;
}

function finishBody(shape: CarShape, style: number, fragment: Fragment): Finish {
  const height = fragment.v / WALL;
  const [x, y] = fragment.place;
  if (height > 1.02) {
    const isBonnetEdge = x > shape.cabin.frontBase && Math.abs(Math.abs(y) - shape.halfWidth * 0.84) < 0.006;
    return isBonnetEdge ? SEAM : PAINT;
  }
  const { ahead, aside } = outlineAt(fragment.u);
  if (ahead > 0.78 && (Math.abs(aside) < 0.985 || x > shape.nose - 0.5)) {
    return finishNose(shape, style, fragment, height);
  }
  if (ahead < -0.78 && (Math.abs(aside) < 0.985 || x < shape.tail + 0.45)) return finishTail(shape, fragment, height);
  return finishSide(shape, fragment, height);
}

function finishCabin(shape: CarShape, { place: [x, y], u, v }: Fragment): Finish {
  const height = v / WALL;
  const { ahead, aside } = outlineAt(u);
  if (height > 0.97) return PAINT;
  const side = Math.abs(aside);
  if (Math.abs(ahead) > side) return between(height, 0.02, 0.95) && side < 0.93 ? GLASS : PAINT;
  const { cabin, doors } = shape;
  const front = mix(cabin.frontBase, cabin.frontTop, height) - 0.13;
  const rear = mix(cabin.rearBase, cabin.rearTop, height) + 0.34;
  if (!between(x, rear, front) || !between(height, 0.14, 0.9)) {
    const isTrim = between(x, rear - 0.02, front + 0.02) && between(height, 0.115, 0.92);
    return isTrim ? (height < 0.15 ? CHROME : SEAM) : PAINT;
  }
  return doors.slice(1).some((door) => Math.abs(x - door - 0.02) < 0.035) ? PLASTIC : y === 0 ? PAINT : GLASS;
}

function finishRim(style: number, { u, v }: Fragment): Finish {
  const reach = v / 0.72;
  if (reach > 0.93) return ALLOY;
  if (reach < 0.16) return reach < 0.1 ? CHROME : ALLOY;
  const spokes = [5, 10, 7][style] ?? 5;
  const turn = (u * spokes) % 1;
  const off = Math.abs(turn - 0.5) * 2;
  const half = mix(0.2, 0.3, reach) * (0.5 / Math.max(reach, 0.3));
  const isSplit = style === 0 && off < 0.07 && reach > 0.4;
  return off < half && !isSplit ? ALLOY : reach < 0.62 ? DARK_ALLOY : WELL;
}

export function finishSpot(shape: CarShape, style: number, fragment: Fragment): Finish {
  switch (fragment.part) {
    case PART.body:
      return finishBody(shape, style, fragment);
    case PART.cabin:
      return finishCabin(shape, fragment);
    case PART.tyre:
      return RUBBER;
    case PART.rim:
      return finishRim(style, fragment);
    case PART.mirror:
      return fragment.place[2] < shape.waist(shape.cabin.frontBase) + 0.06 ? PLASTIC : PAINT;
    default:
      return WELL;
  }
}
