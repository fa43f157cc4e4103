import { gzipSync } from "node:zlib";
import type { Browser, Page, Response } from "@playwright/test";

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
  const content = new Promise<number>((resolve) => {
    const look = () => {
      const splash = document.getElementById("splash");
      if (document.querySelector(selector) && (!splash || splash.style.opacity === "0")) {
        // A task that follows the frame's own callbacks runs after the frame was painted.
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
      } else {
        requestAnimationFrame(look);
      }
    };
    look();
  });
  void Promise.all([paint, content]).then((times) => console.debug(stands + JSON.stringify(times)));
}

async function open(page: Page, address: string): Promise<[firstPaint: number, content: number]> {
  const told = page.waitForEvent("console", (message) => message.text().startsWith(STANDS));
  await page.goto(address);
  return JSON.parse((await told).text().slice(STANDS.length));
}

const openPhone = (browser: Browser) =>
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
    const [firstPaint, content] = await open(page, address);
    // Only now: the page hands them out itself, and has better things to do while it starts.
    const bodies = await Promise.all(scripts.map((script) => script.body()));
    await page.waitForTimeout(UNTIL_STORED_MS);
    const [, contentAgain] = await open(page, address);
    const scriptKb = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1024;
    return { firstPaint, content, contentAgain, scriptKb };
  } finally {
    await context.close();
  }
}

/** Runs in the page: scrolls on in every frame, as fast as a finger throws a list. */
async function scrollThrough(row: string): Promise<Scroll> {
  const FRAMES = 180;
  const STEP = 60;
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  const isList = (view: Element) =>
    view.scrollHeight > 2 * view.clientHeight && getComputedStyle(view).overflowY === "auto";
  const list = [...document.querySelectorAll("#root *")].find(isList);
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
