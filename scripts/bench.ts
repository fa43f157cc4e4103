import { chromium } from "@playwright/test";
import { startStand } from "../server/start";
import { provideChromium } from "./chromium";
import { measurePhone, measureScroll, measureStart, type PhoneStart, type Scroll, type Start } from "./measure";
import { measureScreens, type Screens } from "./measureScreens";
import { buildWeb, WEB_APP } from "./webApp";

const BARE_PAGE = "dist/bare";
const ROUNDS = 11;
const LIST_ROUNDS = 3;
const PHONE_ROUNDS = 3;
/** At sixty a second. */
const ONE_FRAME = 17;
const CARS = "img[src*='/pictures/cars/']";
const SEARCH_BAR = "[aria-label=search_btn_searchInput]";

/** The kit's page with a list of a thousand cars. */
const LIST = new URLSearchParams({
  kit: "FlatList",
  props: JSON.stringify({
    data: Array.from({ length: 1000 }, (_, id) => ({ id, idCar: `${id}`, name: `Kia ${id}`, price: "1" })),
    style: { height: 800 },
    renderItem: { $: "CardAuto", props: { isPublished: true } },
  }),
});

function median(values: number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;
}

const executablePath = await provideChromium();
console.log(await buildWeb());
console.log(
  await buildWeb({
    project: "scripts/bare",
    inputs: ["scripts/bare", "package-lock.json"],
    target: BARE_PAGE,
    isPlain: true,
  }),
);

const bareServer = await startStand({ folder: BARE_PAGE, port: 0 });
const appServer = await startStand({ folder: WEB_APP, port: 0 });
const browser = await chromium.launch({ executablePath });
const bare: Start[] = [];
const app: Start[] = [];
const lists: Scroll[] = [];
const phoneApps: PhoneStart[] = [];
const phoneBrowsers: PhoneStart[] = [];
const screens: Screens[] = [];
// One after the other in each round, so that a busy moment of the machine slows both. The first round only warms up.
for (let round = 0; round <= ROUNDS; round++) {
  const bareStart = await measureStart(browser, bareServer.address, "#root div");
  // In this build nothing that greets a new user stands over the cars.
  const appStart = await measureStart(browser, `${appServer.address}/?build=autotesting`, CARS);
  if (round > 0) {
    bare.push(bareStart);
    app.push(appStart);
  }
}
for (let round = 0; round < LIST_ROUNDS; round++) {
  lists.push(await measureScroll(browser, `${appServer.address}/?${LIST}`, "[aria-label^=Kia]"));
  screens.push(await measureScreens(browser, appServer.address));
}
for (let round = 0; round < PHONE_ROUNDS; round++) {
  const address = `${appServer.address}/?build=autotesting`;
  phoneApps.push(await measurePhone(browser, address, CARS, SEARCH_BAR, "app"));
  phoneBrowsers.push(await measurePhone(browser, address, CARS, SEARCH_BAR, "browser"));
}
await browser.close();
await Promise.all([bareServer.close(), appServer.close()]);

interface Row {
  "bare page"?: number;
  app: number;
  limit: string;
  holds: boolean;
}

const medianOf = <Figures>(rounds: Figures[], read: (round: Figures) => number) => Math.round(median(rounds.map(read)));

/** At most so many times the figure of the bare page. */
function compare(read: (start: Start) => number, times: number): Row {
  const [bareValue, appValue] = [medianOf(bare, read), medianOf(app, read)];
  const ratio = appValue / bareValue;
  return {
    "bare page": bareValue,
    app: appValue,
    limit: `${ratio.toFixed(2)} of ${times} times`,
    holds: ratio <= times,
  };
}

function limit<Figures>(rounds: Figures[], read: (round: Figures) => number, most: number): Row {
  const value = medianOf(rounds, read);
  return { app: value, limit: `${most}`, holds: value <= most };
}

const phones = [...phoneApps, ...phoneBrowsers];
const figures: Record<string, Row> = {
  "first paint, ms": compare(({ firstPaint }) => firstPaint, 1),
  "home screen, ms": compare(({ content }) => content, 5),
  "home screen on the second start, ms": limit(
    app,
    ({ contentAgain }) => contentAgain,
    medianOf(app, ({ content }) => content),
  ),
  "scripts before it, KB": limit(app, ({ scriptKb }) => scriptKb, 450),
  "longest frame of a scrolled list, ms": limit(lists, ({ longestFrame }) => longestFrame, ONE_FRAME),
  "most rows drawn of 1,000": limit(lists, ({ mostRows }) => mostRows, 60),
  "a car's card after a press, ms": limit(screens, ({ card }) => card, 200),
  "longest frame as the card is scrolled, ms": limit(screens, ({ cardFrame }) => cardFrame, ONE_FRAME),
  "longest frame with 1,000 offers, ms": limit(screens, ({ offersFrame }) => offersFrame, ONE_FRAME),
  "longest frame with 5,000 messages, ms": limit(screens, ({ chatFrame }) => chatFrame, ONE_FRAME),
  "300 brands after a press, ms": limit(screens, ({ brands }) => brands, 200),
  "longest frame as one types among them, ms": limit(screens, ({ typingFrame }) => typingFrame, ONE_FRAME),
  "slow phone, app: first car's photo, ms": limit(phoneApps, ({ photo }) => photo, 2500),
  // Half of that time the scripts are on their way.
  "slow phone, browser: first car's photo, ms": limit(phoneBrowsers, ({ photo }) => photo, 5000),
  "slow phone, browser: all that came before it, KB": limit(phoneBrowsers, ({ kb }) => kb, 600),
  "slow phone: longest block after it, ms": limit(phones, ({ longestBlock }) => longestBlock, 200),
  "slow phone: answer to a press, ms": limit(phones, ({ answer }) => answer, 100),
};
console.table(figures);
process.exitCode = Object.values(figures).every(({ holds }) => holds) ? 0 : 1;
