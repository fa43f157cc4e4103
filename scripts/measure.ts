import { gzipSync } from "node:zlib";
import type { Browser, CDPSession, Page, Response } from "@playwright/test";

export interface Start {
  /** When anything was painted, the launch screen too. */
  firstPaint: number;
  /** When the page's own content stood, free of the launch screen. */
  content: number;
  /** The same when the page is opened once more. */
  contentAgain: number;
  /** Compressed size of the scripts that were loaded until then. */
  scriptKb: number;
}

export interface Scroll {
  longestFrame: number;
  mostRows: number;
}

const STANDS = "The content stands: ";
/** The app stores its state when nothing has changed for a moment. */
const UNTIL_STORED_MS = 1500;

/** Runs in the page, before its own scripts. It tells by itself: questions from outside would slow the page down. */
function watchContent([selector, stands]: [selector: string, stands: string]): void {
  const paint = new Promise<number>((resolve) => {
    const observer = new PerformanceObserver((list) => {
      const first = list.getEntriesByName("first-contentful-paint")[0];
      if (first) resolve(first.startTime);
    });
    observer.observe({ type: "paint", buffered: true });
  });
  const isScript = ({ name }: PerformanceEntry) => name.endsWith(".js");
  const content = new Promise<[number, string[]]>((resolve) => {
    const stand = () =>
      resolve([
        performance.now(),
        performance
          .getEntriesByType("resource")
          .filter(isScript)
          .map(({ name }) => name),
      ]);
    const look = () => {
      const splash = document.getElementById("splash");
      if (document.querySelector(selector) && (!splash || splash.style.opacity === "0")) {
        // A task that follows the frame's own callbacks runs after the frame was painted.
        requestAnimationFrame(() => setTimeout(stand));
      } else {
        requestAnimationFrame(look);
      }
    };
    look();
  });
  void Promise.all([paint, content]).then(([painted, [stood, scripts]]) =>
    console.debug(stands + JSON.stringify([painted, stood, scripts])),
  );
}

async function open(page: Page, address: string): Promise<[firstPaint: number, content: number, scripts: string[]]> {
  const told = page.waitForEvent("console", (message) => message.text().startsWith(STANDS));
  await page.goto(address);
  return JSON.parse((await told).text().slice(STANDS.length));
}

export const openPhone = (browser: Browser) =>
  browser.newContext({ viewport: { width: 390, height: 844 }, locale: "ru-RU", hasTouch: true });

/** A new user's first two starts. The content stands when the page has an element of the selector. */
export async function measureStart(browser: Browser, address: string, selector: string): Promise<Start> {
  const context = await openPhone(browser);
  try {
    const page = await context.newPage();
    const scripts: Response[] = [];
    page.on("response", (response) => {
      if (response.request().resourceType() === "script") scripts.push(response);
    });
    await page.addInitScript(watchContent, [selector, STANDS] as [string, string]);
    const [firstPaint, content, loaded] = await open(page, address);
    // Only now: the page hands them out itself, and has better things to do while it starts.
    const bodies = await Promise.all(
      scripts.filter((script) => loaded.includes(script.url())).map((one) => one.body()),
    );
    await page.waitForTimeout(UNTIL_STORED_MS);
    const [, contentAgain] = await open(page, address);
    const scriptKb = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1024;
    return { firstPaint, content, contentAgain, scriptKb };
  } finally {
    await context.close();
  }
}

/** Runs in the page: scrolls on in every frame, as fast as a finger throws a list. */
export async function scrollThrough(row: string): Promise<Scroll> {
  const FRAMES = 180;
  const STEP = 60;
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  const isList = (view: Element) =>
    view.scrollHeight > 1.5 * view.clientHeight && /auto|scroll/.test(getComputedStyle(view).overflowY);
  // The one in front, whatever lies below it.
  let list = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
  while (list && !isList(list)) list = list.parentElement;
  if (!list) throw new Error("The page has no long list");
  let mostRows = 0;
  let longestFrame = 0;
  let before = await nextFrame();
  for (let frame = 0; frame < FRAMES; frame++) {
    list.scrollTop += STEP;
    const now = await nextFrame();
    longestFrame = Math.max(longestFrame, now - before);
    mostRows = Math.max(mostRows, document.querySelectorAll(row).length);
    before = now;
  }
  return { longestFrame, mostRows };
}

/** Scrolls through the list on the page whose rows each have one element of the selector. */
export async function measureScroll(browser: Browser, address: string, row: string): Promise<Scroll> {
  const context = await openPhone(browser);
  try {
    const page = await context.newPage();
    await page.goto(address);
    await page.locator(row).first().waitFor();
    await page.evaluate(scrollThrough, row);
    return await page.evaluate(scrollThrough, row);
  } finally {
    await context.close();
  }
}

export interface PhoneStart {
  /** When the first car's photo stood, free of the launch screen. */
  photo: number;
  /** All that had been loaded until then, as it was sent. */
  kb: number;
  /** The longest time for which the page could not react from then on. */
  longestBlock: number;
  /** From a press on the search bar to the next frame. */
  answer: number;
}

/** A middling phone beside this machine, and slow 4G: a round takes 150 ms, and 1.6 Mbit come in a second. */
const CPU_RATE = 4;
const SLOW_4G = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };
/** So long the page is watched after the photo stands. */
const WATCH_MS = 5000;

/** Runs in the page, before its own scripts. */
function watchPhone([photos, stands]: [photos: string, stands: string]): void {
  const blocks: PerformanceEntry[] = [];
  const answers: number[] = [];
  new PerformanceObserver((list) => blocks.push(...list.getEntries())).observe({ type: "longtask", buffered: true });
  const events: PerformanceObserverInit & { durationThreshold: number } = { type: "event", durationThreshold: 16 };
  new PerformanceObserver((list) => {
    for (const { name, duration } of list.getEntries()) if (/^(pointer|touch|click)/.test(name)) answers.push(duration);
  }).observe(events);
  const isThere = (photo: HTMLImageElement) => photo.complete && photo.naturalWidth > 0;
  const look = () => {
    const splash = document.getElementById("splash");
    const isSeen = !splash || splash.style.opacity === "0";
    if (!isSeen || ![...document.querySelectorAll<HTMLImageElement>(photos)].some(isThere)) {
      requestAnimationFrame(look);
      return;
    }
    const photo = performance.now();
    const loaded = performance.getEntries().map((entry) => Number(Reflect.get(entry, "transferSize") ?? 0));
    console.debug(stands + JSON.stringify({ photo, kb: loaded.reduce((sum, size) => sum + size, 0) / 1024 }));
    const readRest = () => ({
      longestBlock: Math.max(
        0,
        ...blocks.filter(({ startTime }) => startTime >= photo).map(({ duration }) => duration),
      ),
      answer: Math.max(0, ...answers),
    });
    Object.assign(window, { readRest });
  };
  performance.setResourceTimingBufferSize(1000);
  look();
}

/** Nobody presses sooner after he has seen something, and so long his finger stays on the glass. */
const REACTION_MS = 250;
const TAP_MS = 80;

async function pressWithFinger(page: Page, tools: CDPSession, selector: string): Promise<void> {
  const box = await page.locator(selector).first().boundingBox();
  if (!box) throw new Error(`Nothing to press: ${selector}`);
  const finger = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await tools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [finger] });
  await page.waitForTimeout(TAP_MS);
  await tools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

/** Leaves a browser as an app is when it was just installed: the scripts are there, and nothing else. */
async function fetchScripts(page: Page, tools: CDPSession, address: string): Promise<void> {
  await tools.send("Network.setBlockedURLs", { urls: ["*/pictures/*"] });
  await page.goto(address, { waitUntil: "networkidle" });
  await page.goto("about:blank");
  const { origin } = new URL(address);
  await tools.send("Storage.clearDataForOrigin", { origin, storageTypes: "cookies,indexeddb,local_storage" });
  await tools.send("Network.setBlockedURLs", { urls: [] });
}

/** A new user's first start on a phone: in the app, or in its browser, which has to fetch the scripts first. */
export async function measurePhone(
  browser: Browser,
  address: string,
  photos: string,
  press: string,
  place: "app" | "browser",
): Promise<PhoneStart> {
  const context = await openPhone(browser);
  try {
    const page = await context.newPage();
    const tools = await context.newCDPSession(page);
    await tools.send("Network.enable");
    if (place === "app") await fetchScripts(page, tools, address);
    await tools.send("Emulation.setCPUThrottlingRate", { rate: CPU_RATE });
    await tools.send("Network.emulateNetworkConditions", SLOW_4G);
    await page.addInitScript(watchPhone, [photos, STANDS] as [string, string]);
    const told = page.waitForEvent("console", {
      predicate: (message) => message.text().startsWith(STANDS),
      timeout: 60_000,
    });
    await page.goto(address);
    const first: Pick<PhoneStart, "photo" | "kb"> = JSON.parse((await told).text().slice(STANDS.length));
    await page.waitForTimeout(REACTION_MS);
    await pressWithFinger(page, tools, press);
    await page.waitForTimeout(WATCH_MS);
    const rest = (await page.evaluate("readRest()")) as Pick<PhoneStart, "longestBlock" | "answer">;
    return { ...first, ...rest };
  } finally {
    await context.close();
  }
}
