import { existsSync, readdirSync, readFileSync } from "node:fs";
import { dirname, join, relative } from "node:path";

const SOURCE = __dirname;

/** From the bottom up. A file may use its own layer and those below it; `modules` also have walls between them. */
const LAYERS: [name: string, folders: RegExp][] = [
  ["platform", /^platform\//],
  ["helpers", /^library\/(?:Utils|Validates|constants|log|theme|Looper|I|al|connections)\b/],
  ["ground", /^(?:api|store|services)\/|^library\/Toast\b/],
  ["kit", /^library\//],
  ["shared components", /^smartComponents\//],
  ["feature", /^feature\//],
  ["modules", /^modules\//],
  ["start", /^start\//],
];
const layerOf = (file: string) => LAYERS.findIndex(([, folders]) => folders.test(file));

const IMPORT = /(?:from|import|require)\s*\(?\s*"([^"]+)"/g;

/** The file that an import means, as a path below `src`; nothing for a package. */
function resolve(file: string, name: string): string | undefined {
  if (!/^(?:@\/|\.)/.test(name)) return undefined;
  const path = name.startsWith("@/") ? join(SOURCE, name.slice(2)) : join(SOURCE, dirname(file), name);
  const endings = ["", ".ts", ".tsx", "/index.ts", "/index.tsx"];
  const found = endings.map((ending) => path + ending).find((one) => /\.\w+$/.test(one) && existsSync(one));
  return relative(SOURCE, found ?? path);
}

/** Why a file may not use another one. */
function findFault(file: string, used: string): string | undefined {
  const [own, other] = [layerOf(file), layerOf(used)];
  if (other > own) return `${LAYERS[own][0]} knows nothing of ${LAYERS[other][0]}`;
  const [, feature] = file.split("/");
  const [folder, otherFeature, part] = used.split("/");
  const isInside = feature === otherFeature || file === "modules/features.ts" || used === "modules/features.ts";
  if (folder !== "modules" || isInside || part === "types.ts") return undefined;
  return "a feature calls another one through the registry, and knows only its types";
}

const files = readdirSync(SOURCE, { recursive: true, encoding: "utf8" }).filter(
  (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$|\/test(?:App|Server|Store)\.ts$/.test(file),
);

test("every file uses only what lies below it, however it writes the path", () => {
  const faults = files.flatMap((file) =>
    [...readFileSync(join(SOURCE, file), "utf8").matchAll(IMPORT)].flatMap(([, name]) => {
      const used = resolve(file, name);
      const fault = used && findFault(file, used);
      return fault ? [`${file} uses ${used}: ${fault}`] : [];
    }),
  );
  expect(faults).toEqual([]);
});

/** What a file brings with it: neither types, which are gone by then, nor what it fetches later. */
function importsOf(file: string): string[] {
  const text = readFileSync(join(SOURCE, file), "utf8");
  return [...text.matchAll(/^(?:import|export)\s+(?!type\b)(?:([^;"]*?)\s+from\s+)?"([^"]+)"/gm)].flatMap(
    ([, what, name]) => {
      const isTypes = what && /^\{(?:\s*type\s+\w+(?:\s+as\s+\w+)?\s*,?)+\s*\}$/.test(what);
      return (!isTypes && resolve(file, name)) || [];
    },
  );
}

test("the code that can come after the first screen isn't loaded with it", () => {
  /** Each file with the one that has brought it. */
  const atStart = new Map([["modules/features.ts", ""]]);
  for (const [file] of atStart) {
    if (!/\.tsx?$/.test(file)) continue;
    for (const used of importsOf(file)) if (!atStart.has(used)) atStart.set(used, file);
  }
  const later = files
    .filter((file) => /^modules\/\w+\/code\.ts$/.test(file))
    .flatMap((file) => [file, ...importsOf(file)]);
  const faults = later
    .filter((file) => atStart.has(file))
    .map((file) => `${atStart.get(file)} imports ${file}: take it from \`laterCode\``);
  expect(later.length).toBeGreaterThan(50);
  expect(faults).toEqual([]);
});

test("the walls stand", () => {
  expect(findFault("modules/story/index.ts", "modules/suggest/actions/search.ts")).toContain("registry");
  expect(findFault("modules/story/index.ts", "modules/suggest/types.ts")).toBeUndefined();
  expect(findFault("store/bind.ts", "modules/suggest/types.ts")).toContain("nothing");
  expect(resolve("modules/story/actions/steps.ts", "../../suggest/actions")).toBe("modules/suggest/actions/index.ts");
});
