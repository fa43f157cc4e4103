// Draws the app's pictures from their vector sources, once for each density that phones have, and what the stand-in
// server makes of photos: small ones for lists, banners and stories.
// node scripts/run.mjs scripts/pictures.mjs [part of a name]: only the pictures whose name holds that part
import { mkdir, readdir } from "node:fs/promises";
import { dirname } from "node:path";
import sharp from "sharp";
import { defaults, icons } from "../assets-src/icons.mjs";
import { appPictures, illustrations } from "../assets-src/illustrations.mjs";
import { drawBanner, drawCover, drawHero, drawSlide, drawSmall, SMALL } from "../assets-src/promo.mjs";
import { flyerPicture, offers } from "../server/data/content/banners";
import { heroes } from "../server/data/content/heroes";
import { stories } from "../server/data/content/stories";

const PICTURES = "src/assets/source";
const APP_PICTURES = "src/assets/app";
const SERVER_PICTURES = "server/pictures";
const [wanted = ""] = process.argv.slice(2);

const iconSources = Object.entries(icons).map(([name, icon]) => {
  const { body, box, size, width, ink } = { ...defaults, ...(typeof icon === "string" ? { body: icon } : icon) };
  const line = `fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return [name, { box, size, body: `<g color="${ink}" ${line}>${body}</g>` }];
});

async function draw(path, { size, box, body }, densities) {
  const [width, height = width] = [size].flat();
  const view = box ?? `0 0 ${width} ${height}`;
  await mkdir(dirname(path), { recursive: true });
  for (const density of densities) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * density}" height="${height * density}" viewBox="${view}">${body}</svg>`;
    await sharp(Buffer.from(svg))
      .png({ palette: true, quality: 90, effort: 10, dither: 0.5 })
      .toFile(`${path}${density > 1 ? `@${density}x` : ""}.png`);
  }
}

const photos = (await readdir(SERVER_PICTURES, { recursive: true }))
  .filter((name) => /^(cars|interiors)\/.*\.webp$/.test(name) && !name.endsWith(`${SMALL}.webp`))
  .map((name) => name.replace(".webp", ""));
const promo = [
  ...photos.map((photo) => [`${photo}${SMALL}`, () => drawSmall(photo)]),
  ...[...offers, flyerPicture].map((offer) => [`banners/${offer.alias}`, () => drawBanner(offer)]),
  ...heroes.map((hero) => [`heroes/${hero.alias}`, () => drawHero(hero)]),
  ...stories.flatMap(({ alias, colour, cover, slides }) => [
    [`covers/${alias}`, () => drawCover({ ...cover, colour })],
    ...slides.map((slide, index) => [`slides/${alias}-${index + 1}`, () => drawSlide({ ...slide, colour })]),
  ]),
];

async function drawPromo([name, compose]) {
  const path = `${SERVER_PICTURES}/${name}.webp`;
  await mkdir(dirname(path), { recursive: true });
  await (await compose()).toFile(path);
}

const isWanted = ([name]) => name.includes(wanted);
const pictures = [...iconSources, ...Object.entries(illustrations)].filter(isWanted);
const forApp = Object.entries(appPictures).filter(isWanted);
const forServer = promo.filter(isWanted);
await Promise.all([
  ...pictures.map(([name, source]) => draw(`${PICTURES}/${name}`, source, [1, 2, 3])),
  ...forApp.map(([name, source]) => draw(`${APP_PICTURES}/${name}`, source, [1])),
  ...forServer.map(drawPromo),
]);
console.log(`${pictures.length + forApp.length + forServer.length} pictures drawn`);
