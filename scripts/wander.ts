import { readFile, writeFile } from "node:fs/promises";
import { chromium } from "@playwright/test";
import { startStand } from "../server/start";
import { provideChromium } from "./chromium";
import { createRandom, createWill, type TimedStep, tell } from "./wander/steps";
import { Fault, Walk } from "./wander/walk";
import { buildWeb, WEB_APP } from "./webApp";

const MINUTES = 30;
const STEPS = 80;
/** So often a fault is looked for again with fewer steps. */
const MOST_TRIES = 40;

const given = process.argv[2];
const executablePath = await provideChromium();
console.log(await buildWeb());
const server = await startStand({ folder: WEB_APP, port: 0, isPacking: false });

/** A page that hangs is a fault, too. */
const LONGEST_STEP_MS = 120_000;
const inTime = <Result>(work: Promise<Result>): Promise<Result> => {
  let timer: NodeJS.Timeout | undefined;
  const hangs = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Fault("the page hangs")), LONGEST_STEP_MS);
  });
  return Promise.race([work, hangs]).finally(() => clearTimeout(timer));
};

interface Outcome {
  steps: TimedStep[];
  fault?: string;
  /** Whether the walk was through: then the fault is one that stays. */
  isThrough: boolean;
  worth?: string;
}

/** Walks by chance, or once more as it was. */
async function wander(seed: number, again?: Outcome): Promise<Outcome> {
  const browser = await chromium.launch({ executablePath });
  let isThrough = false;
  let walk: Walk | undefined;
  try {
    walk = await inTime(Walk.begin(browser, server.address, seed));
    const decide = createWill(createRandom(seed));
    for (const step of again?.steps ?? []) await inTime(walk.do(step));
    for (let left = again ? 0 : STEPS; left > 0; left -= 1) {
      const sight = await inTime(walk.look());
      const step = decide(sight);
      if (given !== undefined) console.log(`  ${sight.user ?? "guest"}: ${tell(step)}`);
      await inTime(walk.do(step));
    }
    isThrough = true;
    if (again?.isThrough !== false) await inTime(walk.comeToRest());
    return { steps: walk.done, isThrough, worth: walk.sum() };
  } catch (error) {
    const fault = error instanceof Fault ? error.message : `the walk itself: ${error}`;
    if (!again) await walk?.photograph(`dist/wander-${seed}.png`).catch(() => undefined);
    return { steps: walk?.done ?? [], fault, isThrough };
  } finally {
    await browser.close();
  }
}

/** Leaves out whatever the fault doesn't need. */
async function shorten(seed: number, outcome: Outcome): Promise<TimedStep[]> {
  const kindOf = ({ fault = "" }: Outcome) => fault.replace(/\d+|Зюй\S*/g, "").slice(0, 30);
  let shortest = outcome.steps;
  let tries = 0;
  const isEnough = async (steps: TimedStep[]): Promise<boolean> => {
    tries += 1;
    const next = await wander(seed, { ...outcome, steps });
    if (kindOf(next) !== kindOf(outcome)) return false;
    shortest = next.steps;
    return true;
  };
  // Most faults need only what came last, and the user of it.
  for (const last of [5, 10, 20, 40]) {
    const before = shortest.slice(0, -last);
    const login = before.findLast(({ does }) => does.startsWith("sign"));
    if (before.length > 1 && (await isEnough([...(login ? [login] : []), ...shortest.slice(-last)]))) break;
  }
  for (let size = Math.ceil(shortest.length / 4); size > 0; size = Math.floor(size / 2)) {
    for (let from = 0; from < shortest.length && tries < MOST_TRIES; ) {
      if (!(await isEnough(shortest.toSpliced(from, size)))) from += size;
    }
  }
  return shortest;
}

/** Where the steps to a fault are kept, to be gone again until it is mended. */
const fileOf = (seed: number) => `dist/wander-${seed}.json`;

const end = Date.now() + MINUTES * 60_000;
const first = Number(given ?? Date.now() % 1_000_000);
let found = 0;
for (let seed = first; seed === first || (given === undefined && Date.now() < end); seed += 1) {
  const kept = given && (await readFile(fileOf(seed), "utf8").catch(() => ""));
  const outcome = await wander(seed, kept ? JSON.parse(kept) : undefined);
  if (!outcome.fault) {
    console.log(`ok     ${seed}: ${outcome.worth}`);
    continue;
  }
  found += 1;
  console.log(`FAILED ${seed}: ${outcome.fault}`);
  if (kept) continue;
  const keep = (steps: TimedStep[]) => writeFile(fileOf(seed), JSON.stringify({ ...outcome, steps }, null, 2));
  await keep(outcome.steps);
  console.log(`  after ${outcome.steps.slice(-3).map(tell).join(", ")}: being shortened ...`);
  const steps = await shorten(seed, outcome);
  await keep(steps);
  for (const step of steps) console.log(`  ${tell(step)}`);
}
await server.close();
process.exitCode = found > 0 ? 1 : 0;
