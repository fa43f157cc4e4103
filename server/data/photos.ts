import { readdirSync } from "node:fs";

/** A closed front, as only electric cars have it. */
const ELECTRIC = [
  "SEDAN-WHITE-3",
  "SEDAN-GRAY-2",
  "SEDAN-SILVER-1",
  "SEDAN-BLUE-1",
  "CROSSOVER-WHITE-2",
  "CROSSOVER-GRAY-1",
  "CROSSOVER-RED-1",
];

/** Photos that a user has taken of his own cars: the market has none like them. */
const OWN = [
  "CROSSOVER-BLUE-2",
  "HATCHBACK-WHITE-2",
  "SUV-BLACK-2",
  "LIFTBACK-WHITE-2",
  "WAGON-SILVER-1",
  "CROSSOVER-SILVER-2",
];

/** Photos of one car in one place, by the name of their folder: its body, its paint and a number. */
const SETS = readdirSync("server/pictures/cars")
  .sort()
  .map((name) => {
    const [body = "", paint = ""] = name.split("-");
    return { name, body, paint, isElectric: ELECTRIC.includes(name), isOwn: OWN.includes(name) };
  });

/** What is seen of a car on its photos. */
export interface Look {
  body: string;
  paint: string;
  isElectric?: boolean;
}

const findSets = ({ body, isElectric = false }: Omit<Look, "paint">, isOwn = false) =>
  SETS.filter((set) => set.body === body && set.isElectric === isElectric && set.isOwn === isOwn);

export const ownLooks: Look[] = OWN.flatMap((name) => SETS.filter((set) => set.name === name));

/** The paints in which such cars are photographed: there are no others on the market. */
export const paintsOf = (look: Omit<Look, "paint">) => new Set(findSets(look).map(({ paint }) => paint));

const VIEWS = ["front", "side", "rear"];
const INTERIORS = ["dark", "light", "brown"];

const urlsOf = (photo: string) => ({
  url_preview: `/pictures/${photo}-small.webp`,
  url_original: `/pictures/${photo}.webp`,
});

/** One photo of such a car, in another paint when there is none in this one. */
export function findPhoto(look: Look, view = "front") {
  const sets = findSets(look);
  return urlsOf(`cars/${(sets.find(({ paint }) => paint === look.paint) ?? sets[0])?.name}/${view}`);
}

/** Gives cars their photos, in the order of a list: neighbours get different ones as long as there are any. */
export function createPhotographer(isOwn = false) {
  const uses = new Map<string, { count: number; last: number }>();
  let cars = 0;

  /** The inside is photographed in cars with the steering wheel on the left only. */
  return (look: Look, hasInterior = true) => {
    cars += 1;
    const lastUse = ({ name }: { name: string }) => uses.get(name)?.last ?? 0;
    const [set] = findSets(look, isOwn)
      .filter(({ paint }) => paint === look.paint)
      .sort((left, right) => lastUse(left) - lastUse(right));
    if (!set) throw new Error(`no photos of ${look.body} in ${look.paint}`);
    const count = (uses.get(set.name)?.count ?? 0) + 1;
    uses.set(set.name, { count, last: cars });
    // Every other time the car is seen from its side first.
    const views = count % 2 ? VIEWS : ["side", "front", "rear"];
    const interior = INTERIORS[cars % INTERIORS.length];
    const outside = views.map((view) => `cars/${set.name}/${view}`);
    return [...outside, ...(hasInterior ? [`interiors/${interior}`] : [])].map(urlsOf);
  };
}
