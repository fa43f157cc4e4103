import type { Browser, Page } from "@playwright/test";
import { ANNA } from "../../e2e/harness";
import { type AnswerCase, answers, events, links, pushes, stored } from "./cases";
import { type Fault, installMutator, type StoredChange } from "./page";

/** So high that all of the home screen is drawn. */
const TALL_PHONE = { viewport: { width: 390, height: 4000 }, locale: "ru-RU" };
const START_MS = 20_000;

export interface Outcome {
  tried: number;
  faults: string[];
}

/** The first lines say where. */
const brief = (change: string, error: string) => `${change}\n    ${error.split("\n").slice(0, 4).join("\n    ")}`;

const app = (address: string) => `${address}/?build=autotesting`;

async function openApp(page: Page, address: string): Promise<void> {
  await page.goto(app(address));
  await page.locator("#splash").waitFor({ state: "detached", timeout: START_MS });
}

/** A number has one code at a time. */
let lastLogin: Promise<unknown> = Promise.resolve();
function signIn(page: Page): Promise<void> {
  const login = lastLogin.then(() => page.evaluate((phone) => window.mutator.signIn(phone), ANNA));
  lastLogin = login.catch(() => undefined);
  return login;
}

/** Tries on from behind each fault, in a new app each time. */
async function tryOn(
  browser: Browser,
  address: string,
  run: (page: Page, from: number) => Promise<{ tried: number; fault?: Fault }>,
  isGuest = false,
): Promise<Outcome> {
  const outcome: Outcome = { tried: 0, faults: [] };
  for (let from = 0; ; ) {
    const context = await browser.newContext(TALL_PHONE);
    try {
      const page = await context.newPage();
      await page.addInitScript(installMutator);
      await openApp(page, address);
      if (!isGuest) await signIn(page);
      const { tried, fault } = await run(page, from);
      outcome.tried += tried;
      if (!fault) return outcome;
      outcome.faults.push(brief(fault.change, fault.error));
      from = fault.at + 1;
    } finally {
      await context.close();
    }
  }
}

/** Every answer in every change, or one of each `step`. */
export const tryAnswer = (browser: Browser, address: string, one: AnswerCase, step = 1): Promise<Outcome> =>
  tryOn(
    browser,
    address,
    (page, from) =>
      page.evaluate(([task, first, next]) => window.mutator.tryAnswers(task, first, next), [one, from, step] as const),
    one.isForGuests,
  );

const tryLinks = (browser: Browser, address: string): Promise<Outcome> =>
  tryOn(browser, address, (page, from) =>
    page.evaluate(([all, first]) => window.mutator.tryLinks(all, first), [links, from] as const),
  );

const tryPushes = (browser: Browser, address: string): Promise<Outcome> =>
  tryOn(browser, address, (page, from) =>
    page.evaluate(([all, first]) => window.mutator.tryPushes(all, first), [pushes, from] as const),
  );

const tryEvents = (browser: Browser, address: string): Promise<Outcome> =>
  tryOn(browser, address, (page, from) =>
    page.evaluate(([all, first]) => window.mutator.tryEvents(all, first), [events, from] as const),
  );

type OneChange = [member: StoredChange, place: number];

/** A start takes a while: of the few long members some changes tell enough. */
const STARTS = 30;
const takeSample = ({ changed, ...member }: StoredChange): StoredChange => {
  const step = Math.ceil(changed.length / STARTS);
  return { ...member, changed: changed.filter((_, place) => place % step === 0) };
};

/** An app that is started on changed entries. */
class StoredState {
  private constructor(
    private readonly page: Page,
    private readonly address: string,
    readonly members: StoredChange[],
  ) {}

  static async read(browser: Browser, address: string): Promise<StoredState> {
    const context = await browser.newContext(TALL_PHONE);
    const page = await context.newPage();
    await page.addInitScript(installMutator);
    await openApp(page, address);
    // The state is written after a moment of rest, all of it at once.
    for (;;) {
      const members = await page.evaluate((samples) => window.mutator.changeStored(samples), stored);
      if (members.length > 0) return new StoredState(page, address, members.map(takeSample));
      await page.waitForTimeout(100);
    }
  }

  /** The changes that break a start, each alone. */
  async findFaults(changes: OneChange[]): Promise<string[]> {
    const error = await this.start(changes);
    if (!error) return [];
    if (changes.length === 1) {
      const [[{ changed }, place]] = changes;
      return [brief(changed[place][0], error)];
    }
    const half = Math.ceil(changes.length / 2);
    return [...(await this.findFaults(changes.slice(0, half))), ...(await this.findFaults(changes.slice(half)))];
  }

  close = () => this.page.context().close();

  private async start(changes: OneChange[]): Promise<string | undefined> {
    const entries: Record<string, Record<string, unknown>> = {};
    for (const { slice, member, original } of this.members) entries[slice] = { ...entries[slice], [member]: original };
    for (const [{ slice, member, changed }, place] of changes) entries[slice][member] = changed[place][1];
    // A page without the app, which would write its own state over this one.
    await this.page.goto(`${this.address}/_stand/config/android`);
    await this.page.evaluate((all) => window.mutator.store(all), entries);
    try {
      await openApp(this.page, this.address);
    } catch {
      return "The launch screen stays";
    }
    await this.page.waitForTimeout(300);
    return this.page.evaluate(() => window.mutator.errors[0]);
  }
}

const WINDOWS = 3;

/** Starts the app on changed entries: one change in each member at a time, since few break anything. */
async function tryStored(browser: Browser, address: string): Promise<Outcome> {
  const outcome: Outcome = { tried: 0, faults: [] };
  const tryFrom = async (first: number) => {
    const state = await StoredState.read(browser, address);
    const most = Math.max(...state.members.map(({ changed }) => changed.length));
    for (let place = first; place < most; place += WINDOWS) {
      const changes = state.members
        .filter(({ changed }) => place < changed.length)
        .map((member): OneChange => [member, place]);
      outcome.faults.push(...(await state.findFaults(changes)));
      outcome.tried += changes.length;
    }
    await state.close();
  };
  await Promise.all(Array.from({ length: WINDOWS }, (_, first) => tryFrom(first)));
  return outcome;
}

type Task = [name: string, run: (browser: Browser, address: string) => Promise<Outcome>];

/** All that comes from outside, or what has a text in its name. */
export const listTasks = (wanted = ""): Task[] =>
  [
    ["stored state", tryStored] satisfies Task,
    ["links", tryLinks] satisfies Task,
    ["pushes", tryPushes] satisfies Task,
    ["events of the live channel", tryEvents] satisfies Task,
    ...answers.map((one): Task => [one.path, (browser, address) => tryAnswer(browser, address, one)]),
  ].filter(([name]) => name.includes(wanted));
