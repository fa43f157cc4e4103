import { colors } from "../data/dictionaries";
import { createCar, PART } from "./car";
import { finishSpot } from "./finish";
import { POINT_SIZE } from "./mesh";
import { encodePng } from "./png";
import { type Camera, look } from "./render";
import { type CarShape, findShape } from "./shapes";
import { clamp, mix, normalize, smoothstep, type Vector } from "./vector";

const WIDTH = 600;
const HEIGHT = 400;
const FINENESS = 2;
const SPOTS = FINENESS * FINENESS;
const GAMMA = 2.2;
/** Even white paint swallows some light. */
const WHITEST = 0.74;

const FRONT: Camera = { eye: [7.6, 5.4, 1.9], target: [0.05, 0, 0.68], zoom: 3.15 };
const CAMERAS: Record<string, Camera> = {
  front: FRONT,
  side: { eye: [0, 12.5, 1.35], target: [0, 0, 0.72], zoom: 3.75 },
  rear: { eye: [-7.6, 5.4, 2.0], target: [-0.05, 0, 0.7], zoom: 3.15 },
};
/** The car's length that the cameras are set for; from a longer one they step back. */
const USUAL_LENGTH = 4.6;

const KEY_LIGHT = normalize([0.35, 0.75, 1]);

/** A picture before the car is painted: the light that leaves each pixel, and how much of it the paint tints. */
interface Negative {
  light: Float32Array;
  painted: Float32Array;
  /** Only in a cutout, which has the car and its shadow but no studio around them. */
  opacity?: Float32Array;
}

/** The studio as a polished surface mirrors it: a dark floor line, a soft wall and a long lamp overhead. */
function surroundings(x: number, y: number, z: number): number {
  if (z < 0) return mix(0.2, 0.42, clamp(-z * 2));
  const wall = mix(0.07, 0.5, smoothstep(0.02, 0.22, z));
  const lamp = smoothstep(0.5, 0.56, z) * smoothstep(0.93, 0.87, z) * smoothstep(0.9, 0.7, Math.abs(x) - 0.1 * y);
  return wall + 3.2 * lamp;
}

/** The bare wall and floor behind the car, and how dark the car's shadow is there. */
function studio([x, y, z]: Vector, eye: Vector, shape: CarShape): [light: number, shadow: number] {
  const wall = mix(0.8, 0.93, smoothstep(-0.05, 0.25, z));
  if (z >= 0) return [wall, 0];
  const distance = -eye[2] / z;
  const along = eye[0] + x * distance;
  const across = eye[1] + y * distance;
  const floor = mix(0.72, wall, smoothstep(2, 9, Math.sqrt(along ** 2 + across ** 2)));
  const length = (shape.nose - shape.tail) / 2;
  const reach = ((along / length) ** 4 + (across / shape.halfWidth) ** 4) ** 0.25;
  return [floor, 0.94 * smoothstep(1.3, 0.8, reach)];
}

function expose(shape: CarShape, style: number, view: string, isCutout: boolean): Negative {
  const { eye, target, zoom } = CAMERAS[view] ?? FRONT;
  const camera = { eye, target, zoom: zoom * Math.min(1, USUAL_LENGTH / (shape.nose - shape.tail)) };
  const width = WIDTH * FINENESS;
  const { parts, values, rays } = look({
    meshes: createCar(shape),
    inside: PART.well,
    camera,
    width,
    height: HEIGHT * FINENESS,
    pierced: PART.body,
    isHole: (x, y, z) => {
      const toAxle = Math.min((x - shape.axles[0]) ** 2, (x - shape.axles[1]) ** 2);
      return Math.abs(y) > 0.5 && toAxle + (z - shape.wheelRadius) ** 2 < (shape.wheelRadius * 1.1) ** 2;
    },
  });

  const light = new Float32Array(WIDTH * HEIGHT * 3);
  const painted = new Float32Array(WIDTH * HEIGHT);
  const opacity = isCutout ? new Float32Array(WIDTH * HEIGHT) : undefined;

  const addSpot = (pixel: number, spot: number, ray: Vector) => {
    const at = spot * POINT_SIZE;
    const read = (index: number) => values[at + index] ?? 0;
    const [x, y, z] = normalize([read(3), read(4), read(5)]);
    const height = read(2);
    const look = finishSpot(shape, style, {
      part: parts[spot] ?? PART.well,
      place: [read(0), read(1), height],
      u: read(6),
      v: read(7),
    });

    const facing = -(ray[0] * x + ray[1] * y + ray[2] * z);
    const mirrored = surroundings(ray[0] + 2 * facing * x, ray[1] + 2 * facing * y, ray[2] + 2 * facing * z);
    const mirror = look.gloss * (0.042 + 0.7 * (1 - clamp(facing)) ** 5) * mirrored;
    const sky = mix(0.25, 0.8, z * 0.5 + 0.5);
    const lamp = 0.45 * clamp(x * KEY_LIGHT[0] + y * KEY_LIGHT[1] + z * KEY_LIGHT[2]);
    const lit = (sky + lamp) * mix(0.45, 1, smoothstep(0.05, 0.6, height)) + look.glow * 2;

    painted[pixel] = (painted[pixel] ?? 0) + (look.paint * lit) / SPOTS;
    look.colour.forEach((share, channel) => {
      const place = pixel * 3 + channel;
      light[place] = (light[place] ?? 0) + Math.min(1, (1 - look.paint) * share * lit + mirror) / SPOTS;
    });
  };

  for (let row = 0; row < HEIGHT; row += 1) {
    for (let column = 0; column < WIDTH; column += 1) {
      const pixel = row * WIDTH + column;
      const first = row * FINENESS * width + column * FINENESS;
      const ray = rays((column + 0.5) * FINENESS, (row + 0.5) * FINENESS);
      let seen = 0;
      for (let spot = 0; spot < SPOTS; spot += 1) {
        const at = first + (spot % FINENESS) + Math.floor(spot / FINENESS) * width;
        if ((parts[at] ?? -1) >= 0) {
          addSpot(pixel, at, ray);
          seen += 1;
        }
      }
      const free = 1 - seen / SPOTS;
      const [wall, shadow] = free > 0 ? studio(ray, camera.eye, shape) : [0, 0];
      if (opacity) {
        opacity[pixel] = 1 - free * (1 - shadow);
      } else {
        [0.985, 0.99, 1].forEach((tint, channel) => {
          const place = pixel * 3 + channel;
          light[place] = (light[place] ?? 0) + free * wall * (1 - shadow) * tint;
        });
      }
    }
  }
  return { light, painted, opacity };
}

// Brightness on the screen for each of so many steps of light.
const STEPS = 4096;
const brightness = Uint8Array.from({ length: STEPS + 1 }, (_, step) => Math.round(255 * (step / STEPS) ** (1 / GAMMA)));

function develop({ light, painted, opacity }: Negative, paint: string): Promise<Buffer> {
  const colour = [1, 3, 5].map((at) => WHITEST * (Number.parseInt(paint.slice(at, at + 2), 16) / 255) ** GAMMA);
  const depth = opacity ? 4 : 3;
  const pixels = new Uint8Array(painted.length * depth);
  for (let pixel = 0; pixel < painted.length; pixel += 1) {
    const cover = opacity?.[pixel] ?? 1;
    for (let channel = 0; channel < 3; channel += 1) {
      const tinted = (light[pixel * 3 + channel] ?? 0) + (painted[pixel] ?? 0) * (colour[channel] ?? 0);
      const step = Math.min(STEPS, Math.round((tinted / (cover || 1)) * STEPS));
      pixels[pixel * depth + channel] = brightness[step] ?? 0;
    }
    if (opacity) pixels[pixel * depth + 3] = Math.round(cover * 255);
  }
  return encodePng(pixels, WIDTH, HEIGHT);
}

// Cars that differ only in their paint come from one negative. Each takes 4 MB, so only the latest are kept.
const MAX_NEGATIVES = 12;
const negatives = new Map<string, Negative>();

/** Draws the photo named BODY-PAINT-STYLE-VIEW, such as "SEDAN-BLUE-2-front"; "-cutout" leaves out the studio. */
export function drawPhoto(name: string): Promise<Buffer> {
  const [body = "", paint, style, view = "", cut] = name.split("-");
  const key = `${body}-${style}-${view}-${cut}`;
  const negative = negatives.get(key) ?? expose(findShape(body), Number(style) - 1, view, cut !== undefined);
  negatives.delete(key);
  negatives.set(key, negative);
  const [oldest] = negatives.keys();
  if (negatives.size > MAX_NEGATIVES && oldest) negatives.delete(oldest);
  return develop(negative, colors.find(({ code }) => code === paint)?.color_code ?? "#FFFFFF");
}
