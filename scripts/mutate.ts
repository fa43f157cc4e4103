import { chromium } from "@playwright/test";
import { startStand } from "../server/start";
import { provideChromium } from "./chromium";
import { listTasks } from "./mutate/run";
import { buildWeb, WEB_APP } from "./webApp";

const AT_ONCE = 3;

const waiting = listTasks(process.argv[2]);
if (waiting.length === 0) throw new Error(`Nothing in scripts/mutate has "${process.argv[2]}" in its name`);

const executablePath = await provideChromium();
console.log(await buildWeb());
const server = await startStand({ folder: WEB_APP, port: 0, isPacking: false });
const browser = await chromium.launch({ executablePath });

let tried = 0;
let failed = 0;
async function work(): Promise<void> {
  for (let task = waiting.shift(); task; task = waiting.shift()) {
    const [name, run] = task;
    const outcome = await run(browser, server.address).catch((error) => ({ tried: 0, faults: [String(error)] }));
    tried += outcome.tried;
    failed += outcome.faults.length;
    console.log(`${outcome.faults.length > 0 ? "FAILED" : "ok    "} ${name}, ${outcome.tried} changes`);
    for (const fault of outcome.faults) console.log(`  ${fault}`);
  }
}
await Promise.all(Array.from({ length: AT_ONCE }, work));

await browser.close();
await server.close();
console.log(`\n${tried} changes, ${failed} of them broke something`);
process.exitCode = failed > 0 ? 1 : 0;
