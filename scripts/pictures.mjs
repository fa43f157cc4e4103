// Draws the app's pictures from their vector sources, once for each density that phones have.
// node scripts/pictures.mjs [part of a name]: only the pictures whose name holds that part
import { mkdir } from "node:fs/promises";
import { dirname } from "node:path";
import sharp from "sharp";
import { defaults, icons } from "../assets-src/icons.mjs";
import { illustrations } from "../assets-src/illustrations.mjs";

const TARGET = "src/assets/source";
const [wanted = ""] = process.argv.slice(2);

const iconSources = Object.entries(icons).map(([name, icon]) => {
  const { body, box, size, width, ink } = { ...defaults, ...(typeof icon === "string" ? { body: icon } : icon) };
  const line = `fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return [name, { box, size, body: `<g color="${ink}" ${line}>${body}</g>` }];
});

async function draw(name, { size, box, body }) {
  const [width, height = width] = [size].flat();
  const view = box ?? `0 0 ${width} ${height}`;
  await mkdir(dirname(`${TARGET}/${name}`), { recursive: true });
  for (const density of [1, 2, 3]) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * density}" height="${height * density}" viewBox="${view}">${body}</svg>`;
    await sharp(Buffer.from(svg))
      .png({ palette: true, quality: 90, effort: 10, dither: 0.5 })
      .toFile(`${TARGET}/${name}${density > 1 ? `@${density}x` : ""}.png`);
  }
}

const sources = [...iconSources, ...Object.entries(illustrations)].filter(([name]) => name.includes(wanted));
await Promise.all(sources.map(([name, source]) => draw(name, source)));
console.log(`${sources.length} pictures drawn`);
