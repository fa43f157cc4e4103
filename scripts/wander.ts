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
}

/** Walks by chance, or once more as it was. */
async function wander(seed: number, again?: TimedStep[]): Promise<Outcome> {
  const browser = await chromium.launch({ executablePath });
  const walk = await Walk.begin(browser, server.address, seed);
  try {
    const decide = createWill(createRandom(seed));
    if (again) for (const step of again) await inTime(walk.do(step));
    for (let left = again ? 0 : STEPS; left > 0; left -= 1) {
      const sight = await inTime(walk.look());
      const step = decide(sight);
      if (given !== undefined) console.log(`  ${sight.user ?? "guest"}: ${tell(step)}`);
      await inTime(walk.do(step));
    }
    await inTime(walk.comeToRest());
    return { steps: walk.done };
  } catch (error) {
    const fault = error instanceof Fault ? error.message : `the walk itself: ${error}`;
    if (!again) await walk.photograph(`dist/wander-${seed}.png`).catch(() => undefined);
    return { steps: walk.done, fault };
  } finally {
    await browser.close();
  }
}

/** Leaves out whatever the fault doesn't need. */
async function shorten(seed: number, { steps, fault }: Outcome): Promise<TimedStep[]> {
  const kindOf = (text = "") => text.replace(/\d+|Зюй\S*/g, "").slice(0, 30);
  let shortest = steps;
  let tries = 0;
  for (
    let size = Math.ceil(steps.length / 2);
    size >= 1 && tries < MOST_TRIES;
    size = size > 1 ? Math.ceil(size / 2) : 0
  ) {
    for (let from = 0; from < shortest.length && tries < MOST_TRIES; ) {
      const fewer = shortest.toSpliced(from, size);
      tries += 1;
      const outcome = await wander(seed, fewer);
      if (kindOf(outcome.fault) === kindOf(fault)) shortest = outcome.steps;
      else from += size;
    }
  }
  return shortest;
}

const end = Date.now() + MINUTES * 60_000;
const first = Number(given ?? Date.now() % 1_000_000);
let found = 0;
for (let seed = first; seed === first || (given === undefined && Date.now() < end); seed += 1) {
  const outcome = await wander(seed);
  if (!outcome.fault) {
    console.log(`ok     ${seed}`);
    continue;
  }
  found += 1;
  console.log(`FAILED ${seed}: ${outcome.fault}\n  in ${outcome.steps.length} steps, being shortened ...`);
  const steps = await shorten(seed, outcome);
  for (const step of steps) console.log(`  ${tell(step)}`);
}
await server.close();
process.exitCode = found > 0 ? 1 : 0;
