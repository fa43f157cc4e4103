import { type Browser, type BrowserContext, devices, type Page } from "@playwright/test";
import { Stand, type StandRequest } from "../../e2e/harness";
import { Journal } from "./journal";
import { findControls, findFlaw, readMemory, readUser } from "./page";
import type { Control, Sight, TimedStep } from "./steps";

/** A page that doesn't say anything for so long hangs. */
const PATIENCE_MS = 30_000;
const POLL_MS = 250;
const HURRY_MS = 300;
const TRIES_TO_LEAVE = 6;

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function poll<Result>(look: () => Promise<Result | undefined>, mostMs: number): Promise<Result | undefined> {
  for (const end = Date.now() + mostMs; ; await sleep(POLL_MS)) {
    const found = await look();
    if (found || Date.now() > end) return found;
  }
}

/** A fault of the app, as opposed to one of the walk. */
export class Fault extends Error {}

/** One browser with its windows, and somebody who uses it. */
export class Walk {
  readonly done: TimedStep[] = [];
  private readonly journal = new Journal();
  private windows: Page[] = [];
  private isOnline = true;
  private readonly errors: string[] = [];
  private requests: StandRequest[] = [];

  private constructor(
    private readonly context: BrowserContext,
    private readonly stand: Stand,
    private readonly query: string,
  ) {}

  static async begin(browser: Browser, address: string, seed: number): Promise<Walk> {
    const stand = new Stand(address);
    await stand.reset();
    const context = await browser.newContext({ ...devices["Pixel 7"], locale: "ru-RU", timezoneId: "Europe/Moscow" });
    const query = new URLSearchParams({ build: seed % 2 ? "prod" : "debug", os: seed % 3 ? "android" : "ios" });
    const walk = new Walk(context, stand, String(query));
    context.on("page", (page) => void walk.leaveForeign(page));
    await walk.openWindow();
    return walk;
  }

  sum = () => this.journal.sum(this.requests);
  photograph = (path: string) => this.page.screenshot({ path, timeout: PATIENCE_MS });

  private get page(): Page {
    return this.windows[this.windows.length - 1];
  }

  /** Other sites, and pages of the identity service. */
  private async leaveForeign(page: Page): Promise<void> {
    await sleep(1000);
    if (!this.windows.includes(page)) await page.close().catch(() => undefined);
  }

  private async openWindow(link = "/"): Promise<void> {
    const page = await this.context.newPage();
    this.windows.push(page);
    page.setDefaultTimeout(PATIENCE_MS);
    page.on("pageerror", (error) => this.errors.push(String(error.stack)));
    // React says so of what an error boundary has caught.
    page.on("console", (message) => {
      if (message.type() === "error" && /\n\s+at /.test(message.text())) this.errors.push(message.text());
    });
    await this.go(link);
  }

  private async go(link: string): Promise<void> {
    // Without a network there is no page to open.
    await this.setOnline(true);
    await this.page.goto(`${this.stand.address}${link}${link.includes("?") ? "&" : "?"}${this.query}`);
    await this.page.locator("#splash").waitFor({ state: "detached" });
  }

  private async setOnline(isOnline: boolean): Promise<void> {
    this.isOnline = isOnline;
    await this.context.setOffline(!isOnline);
  }

  /** The app may open its page anew by itself. */
  private async ask<Answer>(look: () => Answer): Promise<Awaited<Answer>> {
    try {
      await this.page.waitForFunction("window.velora?.store");
      return (await this.page.evaluate(look)) as Awaited<Answer>;
    } catch (error) {
      if (!/context was destroyed/.test(String(error))) throw error;
      return this.ask(look);
    }
  }

  private async turnTo(place: number): Promise<void> {
    const [page] = this.windows.splice(place, 1);
    if (!page) return;
    this.windows.push(page);
    await page.bringToFront();
    await this.ask(() => window.dispatchEvent(new Event("focus")));
  }

  private async goBack(): Promise<void> {
    // It may lead to another page, and then there is no answer.
    await this.page.evaluate(() => history.back()).catch(() => undefined);
    await sleep(POLL_MS);
    // He has left the app, and opens it again.
    if (!this.page.url().startsWith(this.stand.address)) await this.go("/");
  }

  private find = async (wanted: (control: Control) => boolean) => (await this.ask(findControls)).find(wanted);

  private async press(wanted: (control: Control) => boolean, mostMs = 0): Promise<boolean> {
    const control = await poll(() => this.find(wanted), mostMs);
    if (control) await this.page.touchscreen.tap(control.x, control.y);
    return Boolean(control);
  }

  private async openProfile(): Promise<void> {
    const isTab = ({ role, name }: Control) => role === "tab" && name.startsWith("Профиль");
    for (let left = TRIES_TO_LEAVE; left > 0; left -= 1) {
      if (await this.press(isTab)) return;
      // The introduction can only be left by its button.
      if (!(await this.press(({ name }) => name === "Пропустить"))) await this.goBack();
    }
    await this.go("/");
    await this.press(isTab, 5000);
  }

  private async signIn(phone: string): Promise<void> {
    const isNumber = ({ name }: Control) => name.startsWith("Ваш номер телефона");
    await this.openProfile();
    await this.press(({ name }) => /^Войдите/.test(name), 3000);
    if (!(await this.press(isNumber, 3000))) return;
    await this.page.keyboard.type(phone.slice(1));
    const code = await poll(async () => (await this.stand.codes())[phone], 5000);
    if (!code) return;
    await poll(async () => !(await this.find(isNumber)), 5000);
    await this.page.keyboard.type(code);
    await poll(() => this.ask(readUser), 5000);
  }

  private async signOut(): Promise<void> {
    await this.openProfile();
    if (!(await this.press(({ name }) => name === "Выйти из профиля", 3000))) return;
    if (!(await this.press(({ name }) => name === "Выйти", 3000))) return;
    await poll(async () => !(await this.ask(readUser)), 5000);
  }

  /** Nothing of a user who has left may stay, or come back, where the next one could find it. */
  private async checkForgotten(): Promise<void> {
    const findLeft = async () => {
      const others = this.journal.foreignTo(await this.ask(readUser));
      if (others.length === 0) return undefined;
      const memory = await this.ask(readMemory);
      const found = others.find((word) => memory.includes(word));
      return found && `another user has left ${memory.slice(memory.indexOf(found) - 200).slice(0, 300)}`;
    };
    // What is stored is written after a moment of rest.
    const isGone = await poll(async () => !(await findLeft()), 10_000);
    if (!isGone) throw new Fault(await findLeft());
  }

  private async perform(step: TimedStep): Promise<void> {
    const isSame = ({ role, name, place }: Control) =>
      "role" in step && role === step.role && name === step.name && place === step.place;
    switch (step.does) {
      case "press":
        await this.press(isSame);
        if (step.isTwice) await this.press(isSame);
        return;
      case "type":
        if (!(await this.press(isSame))) return;
        await this.page.keyboard.press("Control+A");
        await this.page.keyboard.type(step.text);
        return;
      case "go back":
        return this.goBack();
      case "sign in":
        return this.signIn(step.phone);
      case "sign out":
        await this.signOut();
        if (step.next) await this.signIn(step.next);
        return;
      case "follow":
        return this.go(step.link);
      case "get a push":
        await this.stand.push({ data: step.data, opened: step.opened, notification: { title: "Велора" } });
        return;
      case "lose the network":
        return this.setOnline(false);
      case "find the network":
        return this.setOnline(true);
      case "lose the live channel":
        await this.stand.dropLiveChannel();
        return;
      case "reload":
        await this.setOnline(true);
        await this.page.reload();
        return;
      case "kill the page": {
        const { page } = this;
        const session = await this.context.newCDPSession(page);
        // It never answers.
        void session.send("Page.crash").catch(() => undefined);
        await page.waitForEvent("crash");
        await page.close();
        this.windows.pop();
        if (this.windows.length === 0) await this.openWindow();
        else await this.turnTo(this.windows.length - 1);
        return;
      }
      case "open a window":
        return this.openWindow();
      case "close the window":
        await this.page.close();
        this.windows.pop();
        return this.turnTo(this.windows.length - 1);
      case "turn to window":
        return this.turnTo(step.place);
      case "meet a bad server": {
        const { does, pause, ...rule } = step;
        await this.stand.rule(rule);
        return;
      }
      case "meet a good server":
        await this.stand.dropRules();
    }
  }

  async do(step: TimedStep): Promise<void> {
    this.done.push(step);
    const user = await this.ask(readUser);
    this.journal.see(user);
    if (step.does === "type") this.journal.type(step.text, user);
    if (["press", "type", "follow", "get a push"].includes(step.does)) this.journal.act(user);
    await this.perform(step);
    await sleep(step.pause);
    await this.check();
  }

  private async check(): Promise<void> {
    this.journal.see(await this.ask(readUser));
    if (this.errors.length > 0) throw new Fault(this.errors[0].split("\n").slice(0, 6).join("\n"));
    this.requests = await this.stand.requests();
    const fault = this.journal.findFault(this.requests);
    if (fault) throw new Fault(fault);
    await this.checkForgotten();
    await this.checkSight(/launch|white|screen/);
  }

  private async checkSight(serious: RegExp): Promise<void> {
    const isFine = async () => !serious.test((await this.ask(findFlaw)) ?? "");
    if (!(await poll(isFine, PATIENCE_MS))) throw new Fault(await this.ask(findFlaw));
  }

  /** With a good server and a network everything comes to rest. */
  async comeToRest(): Promise<void> {
    await this.stand.dropRules();
    await this.setOnline(true);
    for (const _window of [...this.windows]) {
      await this.turnTo(0);
      await this.checkSight(/./);
    }
    await this.check();
  }

  /** One who isn't in a hurry looks until the screen stands, and so sees the same each time. */
  private async readControls(before = ""): Promise<Sight["controls"]> {
    const controls = (await this.ask(findControls)).map(({ x, y, ...control }) => control);
    const now = JSON.stringify(controls);
    if (now === before || Number(this.done.at(-1)?.pause) < HURRY_MS) return controls;
    await sleep(POLL_MS);
    return this.readControls(now);
  }

  async look(): Promise<Sight> {
    const controls = await this.readControls();
    return {
      controls,
      user: await this.ask(readUser),
      isOnline: this.isOnline,
      windows: this.windows.length,
      paths: [...new Set(this.requests.slice(-100).map(({ path }) => path.split("?")[0]))].filter((path) =>
        /^\/\w+\/\w+$/.test(path),
      ),
    };
  }
}
