import { createListeners } from "../listeners";
import { getModel } from "../navigator/model";
import { page, placeInPage, readLink } from "./page";
import { readSteps, type Step, watchSteps } from "./steps";

// Each open screen, sheet or question has an entry in the browser's history, under its address or that of what lies below
// it. The navigator knows what is open; this only follows it. Browsers pass over entries that were added without a press
// since the last step back, so what opens by itself gets its entry at the next press.

const MARK = "veloraStep";
/** A step that leads nowhere, such as one of a web page inside the app that is gone, is given up. */
const LOST_MS = 3000;

/** undefined for an entry that isn't the app's. */
function readIndex(): number | undefined {
  const mark: unknown = Reflect.get(Object(page.history.state), MARK);
  return typeof mark === "number" ? mark : undefined;
}

let index = readIndex() ?? 0;
/** The entry of the first screen, over which the others lie. */
let first = index;
/** What each entry stands for, as far as that has been open since the page was loaded: the key of its step. */
const entries = new Map<number, string>();
/** The address of the entry in front before a step. */
let shown = page.location.href;
let hasPress = false;
/** While a link opens what the entry in front stands for: the step over which that will lie, "" for the first screen. */
let awaitedOver = readLink() === null ? undefined : "";
/** Where the app itself is going, which is no press on a button. */
let target: number | undefined;
let lost: ReturnType<typeof setTimeout> | undefined;
/** The back button was pressed, and the app is closing something. */
let isClosing = false;
/** The entry in front stands for what the user has seen already: a press on the button leads past it. */
let isPassing = false;
/** Something has closed since the user pressed the button: then he has seen that it works. */
let hasClosed = false;

const { add: onReturn, emit: openAgain } = createListeners<string>();
/** A car that is still loading has a shorter address, which ends alike. */
const isSame = (one: string, other: string) => one.slice(one.lastIndexOf("/")) === other.slice(other.lastIndexOf("/"));
const frontOf = (steps: Step[]) => steps.at(-1)?.key ?? "";

function write(how: "pushState" | "replaceState", steps: Step[], key = frontOf(steps)): void {
  const place = placeInPage(steps.findLast(({ address }) => address)?.address);
  if (how === "pushState" || readIndex() !== index || page.location.href !== place) {
    page.history[how]({ [MARK]: index }, "", place);
  }
  if (how === "pushState") for (const at of entries.keys()) if (at > index) entries.delete(at);
  entries.set(index, key);
  shown = page.location.href;
}

function go(to: number): void {
  target = to;
  page.history.go(to - index);
  lost = setTimeout(arrive, LOST_MS);
}

function arrive(): void {
  clearTimeout(lost);
  target = undefined;
  shown = page.location.href;
  follow();
}

/** Brings the history in step with what is open. */
function follow(): void {
  if (target !== undefined || isClosing || isPassing || !getModel().tree) return;
  const steps = readSteps();
  if (awaitedOver !== undefined) {
    if (frontOf(steps) === awaitedOver) return;
    // What it has opened tells its own address a little later. Until then a reload has to find it, too.
    if (page.location.pathname !== "/" && !steps.at(-1)?.address) return;
    awaitedOver = undefined;
    const firstNow = Math.max(0, index - steps.length);
    // What lies below the screen now isn't what lay there when the entries were written.
    if (firstNow !== first) entries.clear();
    first = firstNow;
  }
  const last = first + steps.length;
  const upToHere = steps.slice(0, index - first);
  if (index > last) go(last);
  // The press has closed something inside of the screen.
  else if (index < last && entries.get(index + 1) === steps[index - first]?.key) go(index + 1);
  else if (index < last && !hasPress) write("replaceState", steps, frontOf(upToHere));
  else {
    write("replaceState", upToHere);
    while (index < last) {
      index += 1;
      write("pushState", steps.slice(0, index - first));
    }
  }
}

/** The entry in front stands for something that isn't open: its link opens it. */
function open(): void {
  const link = readLink();
  awaitedOver = link === null ? undefined : frontOf(readSteps());
  shown = page.location.href;
  if (link !== null) openAgain(link);
}

async function goBack(from: number, press: () => void): Promise<void> {
  hasPress = false;
  const before = readSteps().length;
  let count = before;
  isClosing = true;
  for (let at = from; at > index && count > 0; at -= 1) {
    press();
    await new Promise((resolve) => setTimeout(resolve, 0));
    const now = readSteps().length;
    if (now >= count) break;
    count = now;
  }
  isClosing = false;
  // What is open has refused: `follow` returns to its entry.
  if (before > 0 && count === before) return;
  hasClosed ||= count < before;
  if (entries.has(index)) return;

  // An entry from before the page was loaded anew.
  first = index - count;
  const place = page.location.href;
  const isShown = isSame(place, placeInPage(readSteps().findLast(({ address }) => address)?.address));
  if (isShown && hasClosed) return;
  // The user would see nothing happen: the button goes on to the next entry.
  isPassing = isShown || isSame(place, shown);
  if (isPassing) page.history.back();
  else open();
}

/** Follows what the user opens and closes. `press` is what the back button does. */
export function startTrail(press: () => void): void {
  page.history.scrollRestoration = "manual";
  const step = async (): Promise<void> => {
    const now = readIndex();
    // While something closes, further presses are counted together.
    if (isClosing || now === undefined) return;
    const from = index;
    index = now;
    isPassing = false;
    if (target !== undefined) {
      arrive();
      return;
    }
    if (index < from) await goBack(from, press);
    else if (!isSame(page.location.href, shown)) open();
    if (readIndex() !== index) return step();
    if (isPassing) return;
    hasClosed = false;
    follow();
  };
  page.addEventListener("popstate", step);

  let isDue = false;
  const followLater = () => {
    if (isDue) return;
    isDue = true;
    const run = () => {
      isDue = false;
      follow();
    };
    // What the press changes is painted first: each entry takes the browser a moment.
    if (document.hidden) setTimeout(run, 0);
    else requestAnimationFrame(() => setTimeout(run, 0));
  };
  watchSteps(followLater);
  for (const sign of ["pointerup", "keyup"]) {
    const notice = () => {
      hasPress = true;
      awaitedOver = undefined;
      isPassing = false;
      followLater();
    };
    window.addEventListener(sign, notice, true);
  }
}

/** Back to where the user came from. */
export const leave = () => page.history.go(-(index + 1));

export { onReturn };
