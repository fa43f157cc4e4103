import { readdirSync } from "node:fs";

/** Photos of one car in one place, by the name of their folder: its body, its paint and a number. */
const SETS = readdirSync("server/pictures/cars")
  .sort()
  .map((name) => {
    const [body = "", paint = ""] = name.split("-");
    return { name, body, paint };
  });

/** Bodies and paints that pass for each other on a photo, the most alike first. */
const LIKE: Record<string, string[]> = {
  SEDAN: ["LIFTBACK"],
  LIFTBACK: ["SEDAN"],
  HATCHBACK: ["CROSSOVER"],
  WAGON: ["CROSSOVER"],
  SUV: ["CROSSOVER"],
  GRAY: ["SILVER", "BLACK"],
  SILVER: ["GRAY", "WHITE"],
  BLACK: ["GRAY"],
  BEIGE: ["WHITE", "SILVER"],
  LIGHT_BLUE: ["BLUE"],
  ORANGE: ["RED"],
  BROWN: ["RED"],
};

/** 0 for the same, more for what is less alike. */
function difference(wanted: string, other: string): number {
  if (wanted === other) return 0;
  const place = (LIKE[wanted] ?? []).indexOf(other);
  return place === -1 ? 10 : place + 1;
}

interface Found {
  names: string[];
  away: number;
}
const found = new Map<string, Found>();

/** The sets of this body and paint; the nearest ones when there are none. */
function findSets(body: string, paint: string): Found {
  const key = `${body}-${paint}`;
  const known = found.get(key);
  if (known) return known;
  const sets = SETS.map((set) => ({
    name: set.name,
    // A wrong paint is a worse surprise than a wrong body.
    away: difference(body, set.body) + 1.5 * difference(paint, set.paint),
  }));
  const away = Math.min(...sets.map((set) => set.away));
  const nearest = { names: sets.filter((set) => set.away === away).map(({ name }) => name), away };
  found.set(key, nearest);
  return nearest;
}

/** Whether cars of this body can be shown in this paint. */
export const isPainted = (body: string, paint: string) => findSets(body, paint).away < 3;

const VIEWS = ["front", "side", "rear"];
const INTERIORS = ["dark", "light", "brown"];

const urlsOf = (photo: string) => ({
  url_preview: `/pictures/${photo}-small.webp`,
  url_original: `/pictures/${photo}.webp`,
});

/** One photo of such a car. */
export const findPhoto = (body: string, paint: string, view = "front") =>
  urlsOf(`cars/${findSets(body, paint).names[0]}/${view}`);

/** Gives cars their photos, in the order of a list: neighbours get different ones as long as there are any. */
export function createPhotographer() {
  const uses = new Map<string, { count: number; last: number }>();
  let cars = 0;

  return (body: string, paint: string) => {
    cars += 1;
    const lastUse = (name: string) => uses.get(name)?.last ?? 0;
    const [name = ""] = [...findSets(body, paint).names].sort((left, right) => lastUse(left) - lastUse(right));
    const count = (uses.get(name)?.count ?? 0) + 1;
    uses.set(name, { count, last: cars });
    // Every other time the car is seen from its side first.
    const views = count % 2 ? VIEWS : ["side", "front", "rear"];
    const interior = INTERIORS[cars % INTERIORS.length];
    return [...views.map((view) => `cars/${name}/${view}`), `interiors/${interior}`].map(urlsOf);
  };
}
