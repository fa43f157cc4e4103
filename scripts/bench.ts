import { gzipSync } from "node:zlib";
import { type Browser, chromium } from "@playwright/test";
import { startStand } from "../server/start";
import { provideChromium } from "./chromium";
import { buildWeb, WEB_APP } from "./webApp";

const BARE_PAGE = "dist/bare";
const ROUNDS = 9;

interface Start {
  /** When anything was painted, the launch screen too. */
  firstPaint: number;
  /** When the page's own content stood, free of the launch screen. */
  content: number;
  /** Compressed size of the scripts that were loaded until then. */
  scriptKb: number;
}

/** Runs in the page, before its own scripts: notes the frame in which the content stands. */
function watchContent(selector: string): void {
  const look = () => {
    const splash = document.getElementById("splash");
    if (document.querySelector(selector) && (!splash || splash.style.opacity === "0")) {
      // A task that follows the frame's own callbacks runs after the frame was painted.
      requestAnimationFrame(() => setTimeout(() => performance.mark("content")));
    } else {
      requestAnimationFrame(look);
    }
  };
  look();
}

async function start(browser: Browser, address: string, selector: string): Promise<Start> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: "ru-RU" });
  try {
    const page = await context.newPage();
    const scripts: Promise<Buffer>[] = [];
    page.on("response", (response) => {
      if (response.request().resourceType() === "script") scripts.push(response.body());
    });
    await page.addInitScript(watchContent, selector);
    await page.goto(address);
    await page.waitForFunction(() => performance.getEntriesByName("content").length > 0);
    const bodies = await Promise.all([...scripts]);
    const times = await page.evaluate(() =>
      ["first-contentful-paint", "content"].map((name) => performance.getEntriesByName(name)[0]?.startTime ?? NaN),
    );
    return {
      firstPaint: times[0] ?? NaN,
      content: times[1] ?? NaN,
      scriptKb: bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1024,
    };
  } finally {
    await context.close();
  }
}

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
// One after the other in each round, so that a busy moment of the machine slows both. The first round only warms up.
for (let round = 0; round <= ROUNDS; round++) {
  const bareStart = await start(browser, bareServer.address, "#root div");
  // In this build nothing that greets a new user stands over the cars.
  const appStart = await start(browser, `${appServer.address}/?build=autotesting`, "img[src*='/pictures/cars/']");
  if (round > 0) {
    bare.push(bareStart);
    app.push(appStart);
  }
}
await browser.close();
await Promise.all([bareServer.close(), appServer.close()]);

const medianOf = (starts: Start[], value: keyof Start) => median(starts.map((each) => each[value]));
const figures = [
  { figure: "first paint, ms", value: "firstPaint", times: 2 },
  { figure: "home screen, ms", value: "content", times: 5 },
  { figure: "scripts before it, KB", value: "scriptKb", most: 500 },
] as const;

let isBeyond = false;
console.table(
  Object.fromEntries(
    figures.map(({ figure, value, ...limit }) => {
      const [bareValue, appValue] = [medianOf(bare, value), medianOf(app, value)];
      const ratio = appValue / bareValue;
      const holds = "times" in limit ? ratio <= limit.times : appValue <= limit.most;
      isBeyond ||= !holds;
      return [
        figure,
        {
          "bare page": Math.round(bareValue),
          app: Math.round(appValue),
          ratio: ratio.toFixed(2),
          limit: "times" in limit ? `ratio ${limit.times}` : `${limit.most}`,
          holds,
        },
      ];
    }),
  ),
);
process.exitCode = isBeyond ? 1 : 0;
