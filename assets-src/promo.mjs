// Pictures that advertise: a photo that fades into a ground of one colour, with words on it.
import sharp from "sharp";
import { white } from "./palette.mjs";

const PHOTOS = "server/pictures";
const FONTS = "src/assets/fonts/DORoraZura";

/** Of the font's size. */
const LINE = 1.21;
const CAPITAL = 0.73;
const ONE_LINE = 0.85;

/** Words as a picture, broken into lines that fit; no line ends with a short word that belongs to the next one. */
async function write(words, { size, width, weight = "Regular", opacity = 100 }) {
  const marks = `foreground="${white}" alpha="${opacity}%" size="${size}pt"`;
  const bound = words.replace(/(?<![\p{L}\d])(\p{L}{1,3}|—) /gu, "$1\u00a0").replace(/ (?=[—%₽])/g, "\u00a0");
  const { data, info } = await sharp({
    text: {
      text: `<span ${marks}>${bound}</span>`,
      font: `DORoraZura ${weight}`,
      fontfile: `${FONTS}-${weight}.ttf`,
      width,
      rgba: true,
      dpi: 72,
    },
  })
    .png()
    .toBuffer({ resolveWithObject: true });
  const moreLines = Math.round((info.height / size - ONE_LINE) / LINE);
  // Down to the foot of the last line, whatever hangs below it.
  return { input: data, height: Math.round((moreLines * LINE + CAPITAL) * size) };
}

/** Words one below the other; `top` is their upper edge, or `middle` the height of their middle. */
async function stack(texts, { left, gap, top, middle }) {
  const drawn = await Promise.all(texts.map(([words, look]) => write(words, look)));
  const whole = drawn.reduce((sum, { height }) => sum + height, (drawn.length - 1) * gap);
  let edge = top ?? Math.round((2 * middle - whole) / 2);
  return drawn.map(({ input, height }) => {
    const place = { input, left, top: edge };
    edge += height + gap;
    return place;
  });
}

const svg = (width, height, body) =>
  Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`);

/** A veil of one colour; each stop is a place from 0 to 1 and how much the veil hides there. */
function veil(width, height, colour, stops, isAcross) {
  const drawn = stops.map(([at, hides]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${hides}"/>`);
  const end = isAcross ? 'x2="1" y2="0"' : 'x2="0" y2="1"';
  const body = `<linearGradient id="veil" ${end}>${drawn.join("")}</linearGradient><rect width="100%" height="100%" fill="url(#veil)"/>`;
  return { input: svg(width, height, body), left: 0, top: 0 };
}

const open = (photo) => sharp(`${PHOTOS}/${photo}.webp`);
const finish = (picture, quality) => picture.webp({ quality, effort: 6, smartSubsample: true });

/** Ends the name of a photo in the size of a list. */
export const SMALL = "-small";

/** For cards, which are up to 224 points wide: three pixels to a point, in some 20 KB. */
export const drawSmall = (photo) => finish(open(photo).resize(672), 40);

/**
 * Lies in a row on the home screen, as wide as the screen: 358 by 117 points, three pixels to a point.
 * Without a title, the app writes on it. `beyond` moves the photo so far over the right edge, for cars that stand on
 * its left.
 */
export async function drawBanner({ photo, colour, title, note, beyond = 0 }) {
  const [width, height] = [1074, 351];
  const shown = { width: 700, height: 467 };
  const left = width - shown.width + beyond;
  const picture = await open(photo)
    .resize(shown.width, shown.height)
    .extract({ left: 0, top: shown.height - height - 30, width: shown.width - beyond, height })
    .toBuffer();
  const words = title
    ? [
        [title, { size: 54, width: 500, weight: "Bold" }],
        [note, { size: 35, width: 440, opacity: 88 }],
      ]
    : [];
  const edge = left / width;
  const layers = [
    { input: picture, left, top: 0 },
    veil(
      width,
      height,
      colour,
      [
        [edge, 1],
        [edge + 0.05, 0.8],
        [edge + 0.14, 0.15],
        [edge + 0.24, 0],
      ],
      true,
    ),
    ...(await stack(words, { left: 48, gap: 32, middle: height / 2 })),
  ];
  return finish(sharp({ create: { width, height, channels: 3, background: colour } }).composite(layers), 62);
}

/** The tile of a story, 104 points wide. The app writes its name over the lower half. */
export async function drawCover({ photo, colour, crop: [left, top, side] }) {
  const size = 312;
  const picture = await open(photo).extract({ left, top, width: side, height: side }).resize(size).toBuffer();
  return finish(
    sharp(picture).composite([
      veil(size, size, colour, [
        [0.4, 0],
        [0.85, 0.7],
        [1, 0.85],
      ]),
    ]),
    60,
  );
}

/**
 * Fills a phone's screen, of which long ones cut the sides: nothing that matters lies within 80 pixels of them.
 * `centre` is the middle of what the photo shows, from its left edge.
 */
export async function drawSlide({ photo, colour, title, description, centre = 365 }) {
  const [width, height] = [900, 1600];
  const scale = 1.32;
  const shown = { width: Math.round(840 * scale), height: Math.round(560 * scale), top: 700 };
  const left = Math.round(Math.min(Math.max(centre * scale - width / 2, 0), shown.width - width));
  const picture = await open(photo)
    .resize(shown.width, shown.height)
    .extract({ left, top: 0, width, height: shown.height })
    .toBuffer();
  const words = [
    [title, { size: 70, width: 660, weight: "Bold" }],
    [description, { size: 40, width: 640, opacity: 90 }],
  ];
  const from = shown.top / height;
  const to = (shown.top + shown.height) / height;
  const layers = [
    { input: picture, left: 0, top: shown.top },
    veil(width, height, colour, [
      [from, 1],
      [from + 0.12, 0],
      [to - 0.13, 0],
      [to, 1],
    ]),
    veil(width, height, "#000", [
      [0, 0],
      [0.7, 0],
      [1, 0.5],
    ]),
    ...(await stack(words, { left: 124, gap: 48, top: 290 })),
  ];
  return finish(sharp({ create: { width, height, channels: 3, background: colour } }).composite(layers), 62);
}

/**
 * Heads the page of a brand, 440 points high. `drawn` is how high the app draws the picture there, to cut the rest. Below
 * the photo is room for a title and a button.
 */
export async function drawHero({ photo, colour, drawn, centre }) {
  const [width, scale] = [900, 2.1];
  const seen = Math.round(440 * scale);
  const shown = { height: seen - 240, width: Math.round((seen - 240) * 1.5) };
  const left = Math.round(Math.min(Math.max((centre / 840) * shown.width - width / 2, 0), shown.width - width));
  const picture = await open(photo)
    .resize(shown.width, shown.height)
    .extract({ left, top: 0, width, height: shown.height })
    .toBuffer();
  const height = Math.round(drawn * scale);
  const end = shown.height / height;
  const layers = [
    { input: picture, left: 0, top: 0 },
    veil(width, height, colour, [
      [0.75 * end, 0],
      [end, 1],
    ]),
  ];
  return finish(sharp({ create: { width, height, channels: 3, background: colour } }).composite(layers), 62);
}
