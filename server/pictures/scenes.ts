/*
 * Composes banners and stories as SVG files with a car before a coloured ground. The name chooses
 * colours, photo and text, the kind chooses the size and the photo's place, and drawScene joins
 * the two. It gets the photo through a function passed in and embeds it, along with the letters
 * when there is text, so the file needs nothing from outside. The table of scenes also serves
 * index.ts, which makes covers from its colours and photos.
 */
import { letters } from "./letters";

// Pictures for stories and banners: a car or a drawing before a coloured ground.
interface Scene {
  colours: [from: string, to: string];
  photo: string;
  /** The lines written on the banner of this name. */
  lines: string[];
}

/**
 * The keys are the names in the addresses. The photos follow the pattern that drawPhoto splits at
 * the hyphens, and their "cutout" ending lets the ground show around the car.
 */
export const SCENES: Record<string, Scene> = {
  credit_offer: {
    colours: ["#0f8f7d", "#4fd1b3"],
    photo: "CROSSOVER-WHITE-1-front-cutout",
    lines: ["Автокредит", "за один день"],
  },
  safe_deal: { colours: ["#20415f", "#5b93c4"], photo: "SEDAN-SILVER-2-front-cutout", lines: ["Безопасная", "сделка"] },
  tradein_offer: {
    colours: ["#c65a21", "#f6b35c"],
    photo: "HATCHBACK-BLUE-3-front-cutout",
    lines: ["Обмен", "с выгодой"],
  },
  new_cars: { colours: ["#5b3fb0", "#a493f0"], photo: "SUV-BLACK-1-front-cutout", lines: ["Новые авто", "в наличии"] },
  credit_online: { colours: ["#0b7d6d", "#6fe0c5"], photo: "CROSSOVER-RED-2-front-cutout", lines: [] },
  check_history: { colours: ["#1d3b5c", "#6ea6d8"], photo: "SEDAN-BLACK-1-rear-cutout", lines: [] },
  winter_tips: { colours: ["#5f93c2", "#dcecf8"], photo: "WAGON-BLUE-3-front-cutout", lines: [] },
  sell_fast: { colours: ["#d0622a", "#f9c479"], photo: "HATCHBACK-WHITE-1-front-cutout", lines: [] },
  car_helper: { colours: ["#4c3a9c", "#b3a3f5"], photo: "COUPE-SILVER-2-front-cutout", lines: [] },
  tesla: { colours: ["#3a4250", "#aab5c4"], photo: "SEDAN-WHITE-3-front-cutout", lines: [] },
  chery: { colours: ["#7c1d2b", "#d98a90"], photo: "CROSSOVER-GRAY-2-front-cutout", lines: [] },
};

/** Sizes of the kinds of pictures, and the place of the car's photo in them. */
const KINDS: Record<string, { size: [width: number, height: number]; photo: [x: number, y: number, width: number] }> = {
  banners: { size: [686, 224], photo: [318, -12, 372] },
  stories: { size: [750, 1334], photo: [-30, 500, 812] },
};

/**
 * Matches the 600 by 400 of the photos. On a banner a width of 372 gives a height of 248, so from
 * -12 the photo runs to 236, past the lower edge at 224.
 */
const PHOTO_PROPORTION = 2 / 3;

export type DrawPhoto = (name: string) => Promise<Uint8Array>;

export async function drawScene(kind: string, name: string, drawPhoto: DrawPhoto): Promise<string | undefined> {
  const scene = SCENES[name];
  const form = KINDS[kind];
  // Comes before the photo is drawn, so an unknown kind or name costs no rendering; index.ts sends
  // every kind without a drawing of its own here.
  if (!scene || !form) return undefined;
  const [width, height] = form.size;
  const [x, y, photoWidth] = form.photo;
  const place = `x="${x}" y="${y}" width="${photoWidth}" height="${photoWidth * PHOTO_PROPORTION}"`;
  const photo = Buffer.from(await drawPhoto(scene.photo)).toString("base64");
  // Stories stay without text even if their scene has lines, and without text the fonts are left
  // out of the file.
  const lines = kind === "banners" ? scene.lines : [];
  const style = lines.length > 0 ? await letters() : "";
  // The mask hides the photo's left edge and reveals it over the first 14 percent of its width,
  // about 52 units on a banner.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${style}
<defs><linearGradient id="ground" x2="1" y2="1"><stop stop-color="${scene.colours[0]}"/><stop offset="1" stop-color="${scene.colours[1]}"/></linearGradient><linearGradient id="fade"><stop stop-color="#000"/><stop offset=".14" stop-color="#fff"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#ground)"/>
<circle cx="${width * 0.82}" cy="${height * 0.42}" r="${height * 0.55}" fill="#fff" opacity=".16"/>
<mask id="edge"><rect x="${x}" y="${y}" width="${photoWidth}" height="${photoWidth}" fill="url(#fade)"/></mask>
<image mask="url(#edge)" ${place} href="data:image/png;base64,${photo}"/>
${lines.map((line, index) => `<text x="32" y="${96 + index * 46}" font-family="Letters" font-size="38" font-weight="700" fill="#fff">${line}</text>`).join("\n")}
</svg>`;
}
