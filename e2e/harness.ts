import { once } from "node:events";
import { type AddressInfo, createServer } from "node:net";
import { test as base, expect, type JSHandle, type Locator, type Page } from "@playwright/test";
import type { RestV2, ServerFilter } from "@/api";
import type * as basics from "@/library/basics";
import type { ScreenName } from "@/modules/features";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import type * as services from "@/services";
import type { queryClient } from "@/services/queries";
import type { SecureStorage } from "@/services/SecureStorage";
import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import type { writeNow } from "@/store/persist";
import type { AppStore } from "@/store/types";
import type { BoundRegistry } from "@/store/useActions";
import { WEB_APP } from "../scripts/webApp";
import type { LoggedRequest } from "../server/control";
import { hasPart } from "../server/rules";
import { startStand } from "../server/start";

export type StandRequest = LoggedRequest;

/** The phone number of a user who has something in each of her lists. */
export const ANNA = "79000000001";
/** Of one who has a name, but nothing in his lists. */
export const ILYA = "79000000002";
/** Of one without a name. */
export const NEWCOMER = "79990000001";

/** What the next requests whose path contains the name `path` get in place of their answer. */
export interface StandRule {
  path: string;
  times?: number;
  delay?: number;
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
  cut?: boolean;
}

interface StandPush {
  messageId?: string;
  data: Record<string, string>;
  notification?: { title?: string; body?: string };
  /** The user opened the message, in place of only receiving it. */
  opened?: boolean;
}

/** Steers the stand-in server from a journey. */
export class Stand {
  constructor(readonly address: string) {}

  private async call(method: string, name: string, body?: unknown): Promise<unknown> {
    const answer = await fetch(`${this.address}/_stand/${name}`, { method, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`${method} ${name}: ${answer.status} ${await answer.text()}`);
    return answer.json();
  }

  /** The requests since the start of the test or the last `forget`, oldest first. */
  async requests(pathPart = ""): Promise<StandRequest[]> {
    const all = (await this.call("GET", "requests")) as StandRequest[];
    return all.filter(({ path }) => hasPart(path, pathPart));
  }
  /** What they carried. */
  bodies = async (pathPart: string) => (await this.requests(pathPart)).map(({ body }) => body);
  forget = () => this.call("DELETE", "requests");
  rule = (rule: StandRule) => this.call("POST", "rules", rule);
  /** What they held back is answered at once. */
  dropRules = () => this.call("DELETE", "rules");
  push = (message: StandPush) => this.call("POST", "push", message);
  event = (channel: string, data: unknown) => this.call("POST", "event", { channel, data });
  dropLiveChannel = () => this.call("POST", "drop");
  /** A bank decides about a user's loan, or rates him. */
  credit = (decision: { phone: string; bank?: string; status?: string; rating?: string }) =>
    this.call("POST", "credit", decision);
  config = (values: Record<string, unknown>) => this.call("POST", "config", values);
  reset = () => this.call("POST", "reset");
  pay = (order_id: string) => this.call("POST", "payment", { order_id });
  /** For how long the next tokens are good. */
  tokenLife = (seconds: number) => this.call("POST", "jwt", { seconds });
  /** The login codes that wait to be entered, by phone number. */
  codes = () => this.call("GET", "codes") as Promise<Record<string, string>>;
  /** Waits for the code that this phone gets. */
  async codeFor(phone: string): Promise<string> {
    await expect.poll(async () => (await this.codes())[phone], `a code for ${phone}`).toBeDefined();
    return (await this.codes())[phone];
  }
}

export interface OpenOptions {
  os?: "android" | "ios";
  /** "autotesting" when not said: there nothing that the app shows on its own stands over the screens. */
  build?: "prod" | "staging" | "debug" | "autotesting";
  /** The link that starts the app; of a link to the product's site its path is enough. */
  link?: string;
  /** The push message that starts the app, as a JSON text. */
  push?: string;
  /** Who signs in at once, by his phone number; a guest when not said. */
  user?: string;
}

/** What the app offers to the console. */
export type Velora = typeof services &
  typeof basics & {
    store: AppStore;
    /** Those of all features: `actions.news.onOpenNews()`. */
    actions: BoundRegistry;
    RestV2: typeof RestV2;
    SecureStorage: typeof SecureStorage;
    writeNow: typeof writeNow;
    queryClient: typeof queryClient;
    /** Those that are kept in place of being sent, once `keepEvents` was called. */
    events?: [name: string, params?: Record<string, unknown>][];
  };

/** Runs in the page: whether the next start finds this text in what was stored of a slice. */
const isStored = ([slice, text]: readonly [slice: string, text: string]) =>
  new Promise<boolean>((resolve) => {
    const opening = indexedDB.open("velora");
    opening.onsuccess = () => {
      const reading = opening.result.transaction("entries").objectStore("entries").get(slice);
      reading.onsuccess = () => resolve(String(reading.result).includes(text));
      opening.result.close();
    };
  });

/** Runs in the page: ends when all that's seen to move has arrived, and what waited for it is drawn. */
export async function untilStill(): Promise<void> {
  // What takes longer shows the progress of a story, for example, which never stands still.
  const LONGEST_MOVE_MS = 3000;
  const isMoving = ({ playState, effect }: Animation) =>
    playState === "running" &&
    Number(effect?.getComputedTiming().endTime) < LONGEST_MOVE_MS &&
    effect instanceof KeyframeEffect &&
    effect.target?.checkVisibility({ contentVisibilityAuto: true });
  while (document.getAnimations().some(isMoving)) await new Promise(requestAnimationFrame);
  // Chromium may forget it after a touch, until the page is painted again.
  await new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 }));
}

/** The running app, from within. */
export abstract class RunningApp {
  /** Runs a function where the app runs, on the app's own services and store. */
  abstract run<Answer, Argument>(
    work: (velora: Velora, argument: Argument) => Answer,
    argument?: Argument,
  ): Promise<Awaited<Answer>>;
  /** Whether the next start finds the user signed in. */
  protected abstract isLoginStored(): Promise<boolean>;

  dispatch = <T extends ActionType>(type: T, payload?: Payloads[T]) =>
    this.run(({ store }, action) => void store.dispatch(action), { type, payload } as ActionOf<T>);
  /** Keeps the events that the app reports from now on. */
  keepEvents = () =>
    this.run((velora) => {
      const events: Velora["events"] = [];
      velora.events = events;
      velora.Analytics.customEvent = (name, params) => void events.push([name, params]);
    });
  /** What each kept event of this name said. */
  events = (name: string) =>
    this.run(
      ({ events = [] }, wanted) => events.flatMap(([event, params = {}]) => (event === wanted ? [params] : [])),
      name,
    );
  /** Opens the card of the first car on the market that suits, and gives its uuid. */
  async openCar(filter: ServerFilter = {}): Promise<string> {
    const car = await this.run(async ({ RestV2, actions }, wanted) => {
      const { results } = await RestV2.request("getCars", { page: 1, perPage: 1, filter: wanted });
      const [{ uuid }] = results;
      await actions.infocar.openAdInMarket({ uuid });
      return uuid;
    }, filter);
    await this.isAt("infocar");
    return car;
  }
  /** Before a restart: the next start finds what the app knows now. */
  persist = () => this.run(({ writeNow }) => writeNow());
  isSignedIn = () => this.run(({ store }) => store.getState().options.isAuth);
  /** Signs in with the code that the phone got. */
  async signIn(stand: Stand, phone = NEWCOMER): Promise<void> {
    const sessionId = await this.run(async ({ RestV2 }, number) => {
      const { session_id } = await RestV2.request("startAuthSessionByPhoneV4", { phone: number });
      return session_id;
    }, phone);
    const { [phone]: code } = await stand.codes();
    const login = { sessionId, code: Number(code) };
    await this.run(
      ({ RestV2, Platform }, answer) =>
        RestV2.request("getTokenByPhoneCodeV2", { ...answer, deviceId: Platform.deviceId }),
      login,
    );
    await this.dispatch(KAVOID_STEP_TWO_SUCCESS);
    await expect.poll(() => this.isLoginStored()).toBe(true);
  }
  /** Signs in and learns who that is, as a login does: a user has chats only under his name. */
  async enter(stand: Stand, phone?: string): Promise<void> {
    await this.signIn(stand, phone);
    await this.run(({ actions }) => actions.kavoid.getInfoUser());
    await expect.poll(() => this.run(({ store }) => store.getState().user.id)).toBeDefined();
  }
  /** Waits until the navigator reports this screen as the current one. */
  isAt(screen: string): Promise<void> {
    return expect.poll(() => this.run((velora) => velora.Navigation.getTargetScreen())).toBe(screen);
  }
}

/** The app in a browser. */
export class App extends RunningApp {
  constructor(
    readonly page: Page,
    private readonly velora: JSHandle<Velora>,
  ) {
    super();
  }

  run<Answer, Argument>(work: (velora: Velora, argument: Argument) => Answer, argument?: Argument) {
    return this.velora.evaluate(work as Parameters<typeof this.velora.evaluate>[0], argument) as Promise<
      Awaited<Answer>
    >;
  }
  isStored = (slice: string, text: string) => this.page.evaluate(isStored, [slice, text] as const);
  protected isLoginStored = () => this.isStored("options", '"isAuth":true');
  /** Waits, too, until it stands: while it slides in, the screen before is still seen behind it. */
  override async isAt(screen: ScreenName): Promise<void> {
    await super.isAt(screen);
    await this.page.evaluate(untilStill);
  }
  /**
   * The back key of a phone, which is the browser's back button here. Nobody presses it before he sees the screen, and has
   * touched the page.
   */
  pressBack = () =>
    this.page.evaluate(
      () =>
        new Promise<void>((resolve) => {
          window.dispatchEvent(new PointerEvent("pointerup"));
          const press = () => resolve(history.back());
          requestAnimationFrame(() => requestAnimationFrame(press));
        }),
    );
}

/** How far the page's content has moved since the launch screen went, as browsers measure it. */
export async function watchShifts(page: Page) {
  await page.addInitScript(() => {
    const shifts: number[] = [];
    const take = (entry: PerformanceEntry) => {
      if (!document.getElementById("splash")) shifts.push(Number(Reflect.get(entry, "value")));
    };
    new PerformanceObserver((list) => list.getEntries().forEach(take)).observe({ type: "layout-shift" });
    Object.assign(window, { shifts });
  });
  return () => page.evaluate("shifts.reduce((sum, value) => sum + value, 0)") as Promise<number>;
}
/** A text may become half a point wider when its font comes. */
export const HARDLY = 0.001;

interface Fixtures {
  /** Starts the app and waits until its launch screen is gone. */
  open(options?: OpenOptions): Promise<App>;
}

/** Runs in the page: the last press was far from any other. */
export function pressElsewhere(): void {
  const guard = document.querySelector("[data-testid=pressGuard]");
  // Behind a touch the toolkit takes a mouse for a part of it, until that is released.
  for (const type of ["mouseup", "mousedown", "mouseup"]) {
    guard?.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX: -1000, clientY: -1000 }));
  }
}

let isOnPurpose = false;
/**
 * A journey presses what it sees, sooner than people can. To the app some of that would be the second press of a double
 * one: those are made by `dblclick` and `tapTwice`.
 */
function pressOnPurpose(page: Page): void {
  if (isOnPurpose) return;
  isOnPurpose = true;
  const locators: Locator = Object.getPrototypeOf(page.locator("html"));
  for (const name of ["tap", "click", "dblclick"] as const) {
    const press = locators[name];
    locators[name] = async function (this: Locator, how) {
      await this.page().evaluate(pressElsewhere);
      await press.call(this, how);
    };
  }
}

/** For a journey through several windows; the fixture `open` does it in the first. */
export async function openIn(page: Page, stand: Stand, { user, link, ...options }: OpenOptions = {}): Promise<App> {
  const query = new URLSearchParams({ build: "autotesting", ...options });
  if (link) query.set("link", new URL(link, "https://velora.example").href);
  await page.goto(`${stand.address}/?${query}`);
  await expect(page.locator("#splash")).toHaveCount(0);
  const app = new App(page, (await page.evaluateHandle("velora")) as JSHandle<Velora>);
  if (user) await app.enter(stand, user);
  return app;
}

/**
 * The user turns to another window. A driven browser takes each of its windows for the one in front, so the page has to be
 * told.
 */
export async function turnTo(page: Page): Promise<void> {
  await page.bringToFront();
  await page.evaluate(() => window.dispatchEvent(new Event("focus")));
  await page.waitForFunction("globalThis.velora?.store?.getState().app.isAppFocused");
}

/** As people do who aren't sure that they have hit the button. */
export async function tapTwice(button: Locator, pauseMs = 120): Promise<void> {
  await expect(button).toHaveCount(1);
  await button.tap({ trial: true });
  const { x = 0, y = 0 } = (await button.boundingBox()) ?? {};
  const page = button.page();
  await page.touchscreen.tap(x + 20, y + 20);
  await page.waitForTimeout(pauseMs);
  await page.touchscreen.tap(x + 20, y + 20);
}

/** Keeps what is told from now on to those who can't see the screen. Its place is closed to the page's other scripts. */
export async function listen(page: Page): Promise<() => Promise<string[]>> {
  await page.addInitScript(() => {
    const told: (string | null)[] = [];
    const attach = Element.prototype.attachShadow;
    Element.prototype.attachShadow = function (options) {
      const root = attach.call(this, options);
      const take = ({ addedNodes }: MutationRecord) => told.push(...[...addedNodes].map((node) => node.textContent));
      new MutationObserver((changes) => changes.forEach(take)).observe(root, { childList: true });
      return root;
    };
    Object.assign(window, { told });
  });
  return () => page.evaluate("told");
}

/**
 * Strict browsers let a page open a window only while it handles a press. Chromium gives it five seconds, and takes each
 * step of a journey for a press.
 */
export const refuseLateWindows = (page: Page) =>
  page.addInitScript(() => {
    const openWindow = window.open.bind(window);
    window.open = (...how) => (window.event?.type === "click" ? openWindow(...how) : null);
  });

/** For a program that can't look for one itself. */
export async function freePort(): Promise<number> {
  const server = createServer().listen(0, "127.0.0.1");
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  server.close();
  await once(server, "close");
  return port;
}

/** Types the code that the phone got. */
export async function enterCode(page: Page, stand: Stand, phone: string): Promise<void> {
  await page.getByRole("textbox", { name: /^(code_input|Код из SMS)$/ }).fill(await stand.codeFor(phone));
}

/** The page of the identity service has a window of its own. */
export async function openService(page: Page, button: string | RegExp = /Каво ID/): Promise<Page> {
  const opening = page.context().waitForEvent("page");
  await page.getByRole("button", { name: button }).tap();
  return opening;
}
export async function answerAs(page: Page, name: string, button?: string): Promise<void> {
  const service = await openService(page, button);
  const closed = service.waitForEvent("close");
  await service.getByRole("button", { name }).tap();
  await closed;
}

interface FileToPick {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/** Attaches to a chat what the user picks after this choice. */
export async function attach(page: Page, choice: string, files: FileToPick[]) {
  const source = page.getByText(choice, { exact: true });
  // A press soon after the last one does nothing.
  await expect(async () => {
    await page.getByRole("button", { name: /^(chat_attachFileButton|Прикрепить)$/ }).tap();
    await expect(source).toBeVisible({ timeout: 500 });
  }).toPass({ intervals: [1600] });
  const picker = page.waitForEvent("filechooser");
  await source.tap();
  await (await picker).setFiles(files);
}

/** Runs in the page: a text that has faded out is hidden to people, but not to Playwright. */
function hideFaded(): void {
  const faded = new CSSStyleSheet();
  faded.replaceSync('[inert][style*="opacity: 0;"] { visibility: hidden }');
  document.adoptedStyleSheets.push(faded);
}

/** For journeys that start the app in a way of their own. */
export const standTest = base.extend<{ stand: Stand }, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures from this pattern
    async ({}, use) => {
      const server = await startStand({ folder: WEB_APP, port: 0, isPacking: false });
      await use(server.address);
      await server.close();
    },
    { scope: "worker" },
  ],
  context: async ({ context }, use) => {
    await context.addInitScript(hideFaded);
    await use(context);
  },
  page: async ({ page }, use) => {
    pressOnPurpose(page);
    await use(page);
  },
  stand: async ({ address }, use) => {
    const stand = new Stand(address);
    await stand.reset();
    await use(stand);
  },
});
export const test = standTest.extend<Fixtures>({
  open: ({ page, stand }, use) => use((options) => openIn(page, stand, options)),
});

export { expect };
