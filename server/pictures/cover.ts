import { drawPhoto } from "./photo";
import { decodePng, encodePng } from "./png";
import { clamp, mix } from "./vector";

const SIZE = 320;
/** Where the car's photo lies, and how much of its width fades in. */
const PHOTO = { left: -22, top: -14, width: 364, fade: 0.14 };
const CIRCLE = { x: 0.82 * SIZE, y: 0.42 * SIZE, radius: 0.55 * SIZE, light: 0.16 };
/** The app writes the title over the lower third. */
const SHADE = { from: 0.5, to: 0.78 };
const CHANNELS = [0, 1, 2];

const readColour = (hex: string) =>
  CHANNELS.map((channel) => Number.parseInt(hex.slice(2 * channel, 2 * channel + 2), 16));

const COVER = /^cover-(\w{6})-(\w{6})-(.+)$/;

/** Names the picture by all that it is drawn from. */
export const nameCover = (colours: string[], photo: string) =>
  ["cover", ...colours.map((colour) => colour.slice(1)), photo].join("-");

/**
 * The small picture of a story: a cut-out car before a coloured ground. A plain picture, like those of the product: a
 * browser takes longer over a drawing, and the home screen begins with a row of them.
 */
async function drawCover(colours: string[], cutout: string): Promise<Buffer> {
  const photo = await decodePng(await drawPhoto(cutout));
  const [from = [], to = []] = colours.map(readColour);
  const scale = photo.width / PHOTO.width;

  /** The photo's colour, weighted with its opacity, and the opacity, of the four pixels around a place. */
  const look = (x: number, y: number): number[] => {
    const sum = [0, 0, 0, 0];
    for (const [column, row] of [
      [0, 0],
      [1, 0],
      [0, 1],
      [1, 1],
    ]) {
      const [left, top] = [Math.floor(x) + (column ?? 0), Math.floor(y) + (row ?? 0)];
      if (left < 0 || top < 0 || left >= photo.width || top >= photo.height) continue;
      const at = (top * photo.width + left) * photo.depth;
      const opacity = (photo.pixels[at + 3] ?? 0) / 255 / 4;
      for (const channel of CHANNELS) sum[channel] = (sum[channel] ?? 0) + (photo.pixels[at + channel] ?? 0) * opacity;
      sum[3] = (sum[3] ?? 0) + opacity;
    }
    return sum;
  };

  const pixels = new Uint8Array(SIZE * SIZE * CHANNELS.length);
  for (let y = 0; y < SIZE; y += 1) {
    const shade = clamp((y / SIZE - SHADE.from) / (SHADE.to - SHADE.from));
    for (let x = 0; x < SIZE; x += 1) {
      const light = Math.hypot(x - CIRCLE.x, y - CIRCLE.y) < CIRCLE.radius ? CIRCLE.light : 0;
      const car = look((x - PHOTO.left) * scale, (y - PHOTO.top) * scale);
      const shown = clamp((x - PHOTO.left) / PHOTO.width / PHOTO.fade);
      for (const channel of CHANNELS) {
        const own = from[channel] ?? 0;
        const ground = mix(mix(own, to[channel] ?? 0, (x + y) / (2 * SIZE)), 255, light);
        const withCar = ground * (1 - shown * (car[3] ?? 0)) + shown * (car[channel] ?? 0);
        pixels[(y * SIZE + x) * CHANNELS.length + channel] = Math.round(mix(withCar, own, shade));
      }
    }
  }
  return encodePng(pixels, SIZE, SIZE);
}

export function drawPicture(name: string): Promise<Uint8Array> {
  const [, from, to, cutout] = COVER.exec(name) ?? [];
  return from && to && cutout ? drawCover([from, to], cutout) : drawPhoto(name);
}
