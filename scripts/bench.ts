import { chromium } from "@playwright/test";
import { startStand } from "../server/start";
import { provideChromium } from "./chromium";
import { measureScroll, measureStart, type Scroll, type Start } from "./measure";
import { buildWeb, WEB_APP } from "./webApp";

const BARE_PAGE = "dist/bare";
const ROUNDS = 11;
const CARS = "img[src*='/pictures/cars/']";

/** The kit's page with a list of a thousand cars. */
const LIST = new URLSearchParams({
  kit: "FlatList",
  props: JSON.stringify({
    data: Array.from({ length: 1000 }, (_, id) => ({ id, idCar: `${id}`, name: `Kia ${id}`, price: "1" })),
    style: { height: 800 },
    renderItem: { $: "CardAuto", props: { isPublished: true, accessibilityLabel: "car" } },
  }),
});

function median(values: number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;
}

const executablePath = await provideChromium();
console.log(await buildWeb());
console.log(
  await buildWeb({ project: "scripts/bare", inputs: ["scripts/bare", "package-lock.json"], target: BARE_PAGE }),
);

const bareServer = await startStand({ folder: BARE_PAGE, port: 0 });
const appServer = await startStand({ folder: WEB_APP, port: 0 });
const browser = await chromium.launch({ executablePath });
const bare: Start[] = [];
const app: Start[] = [];
const lists: Scroll[] = [];
// One after the other in each round, so that a busy moment of the machine slows both. The first round only warms up.
for (let round = 0; round <= ROUNDS; round++) {
  const bareStart = await measureStart(browser, bareServer.address, "#root div");
  // In this build nothing that greets a new user stands over the cars.
  const appStart = await measureStart(browser, `${appServer.address}/?build=autotesting`, CARS);
  const list = await measureScroll(browser, `${appServer.address}/?${LIST}`, "[aria-label=car]");
  if (round > 0) {
    bare.push(bareStart);
    app.push(appStart);
    lists.push(list);
  }
}
await browser.close();
await Promise.all([bareServer.close(), appServer.close()]);

interface Row {
  "bare page"?: number;
  app: number;
  ratio?: string;
  limit: string;
  holds: boolean;
}

/** Beside the bare page: at most so many times its figure. */
function compare(value: keyof Start, times: number): Row {
  const [bareValue, appValue] = [bare, app].map((starts) => median(starts.map((start) => start[value])));
  const ratio = appValue / bareValue;
  return {
    "bare page": Math.round(bareValue),
    app: Math.round(appValue),
    ratio: ratio.toFixed(2),
    limit: `ratio ${times}`,
    holds: ratio <= times,
  };
}

function limit(values: number[], most: number): Row {
  const value = Math.round(median(values));
  return { app: value, limit: `${most}`, holds: value <= most };
}

const figures: Record<string, Row> = {
  "first paint, ms": compare("firstPaint", 2),
  "home screen, ms": compare("content", 5),
  "home screen on the second start, ms": compare("contentAgain", 5),
  "scripts before it, KB": limit(
    app.map(({ scriptKb }) => scriptKb),
    500,
  ),
  "longest frame of a scrolled list, ms": limit(
    lists.map(({ longestFrame }) => longestFrame),
    33,
  ),
  "most rows drawn of 1,000": limit(
    lists.map(({ mostRows }) => mostRows),
    60,
  ),
};
console.table(figures);
process.exitCode = Object.values(figures).every(({ holds }) => holds) ? 0 : 1;
