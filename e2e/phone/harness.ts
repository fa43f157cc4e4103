import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { type Context, createContext, Script } from "node:vm";
import type { Page } from "@playwright/test";
import { buildSync } from "esbuild";
import { WebSocket } from "ws";
import { PHONE_APP } from "../../scripts/phoneApp";
import { ANNA, test as base, expect, NEWCOMER, RunningApp, type Velora } from "../harness";
import type { Shown } from "./faults";
import { Layout, loadEngine } from "./layout";
import { USUAL } from "./models";
import { takePicture } from "./picture";
import type { Host, Memory } from "./system/host";
import type { Controls } from "./system/index";
import type { ScreenSize } from "./system/node";

export type System = Host["os"];

/** On the home screen each car tells its payment, and nothing else does. */
export const CAR = "₽/мес";

const shot = {
  type: "image",
  uri: "file:///tmp/shot.jpg",
  mimeType: "image/jpeg",
  fileName: "shot.jpg",
  fileSize: 7,
  width: 4,
  height: 3,
};

/** What makes the phone's camera take a photo. */
export const CAMERA = {
  "ExponentImagePicker.requestCameraPermissionsAsync": { granted: true },
  "ExponentImagePicker.launchCameraAsync": { canceled: false, assets: [shot] },
};

/** The calls by which the app makes a phone speak. */
const TOLD = [
  "AccessibilityManager.announceForAccessibilityWithOptions",
  "AccessibilityInfo.announceForAccessibility",
  "ToastAndroid.show",
  "Reader.focus",
];

/** Milliseconds, longer than what the app draws in steps. */
const SOON = 500;

/** What the app waits for: a timer, or an answer. */
interface Wait {
  /** Its function or address. */
  what: unknown;
  due: number;
}

const scripts = new Map<string, Script>();

/** Compiles a script once for all journeys. */
function script(name: string, read: () => string): Script {
  const known = scripts.get(name) ?? new Script(read(), { filename: name });
  scripts.set(name, known);
  return known;
}

const systemScript = () =>
  script("system", () => {
    const entryPoints = [join(__dirname, "system/index.ts")];
    const { outputFiles } = buildSync({ entryPoints, bundle: true, format: "iife", write: false, target: "es2022" });
    return outputFiles[0].text;
  });

function appScript(os: System, build: string): Script {
  const folder = join(build, "_expo/static/js", os);
  const name = readdirSync(folder).find((file) => file.endsWith(".js"));
  if (!name) throw new Error(`No script for ${os} in ${build}`);
  return script(join(folder, name), () => readFileSync(join(folder, name), "utf8"));
}

interface StartOptions {
  /** The folder of the build: that for tests when not said. */
  build?: string;
  /** The usual one of the system when not said. */
  model?: ScreenSize;
  /** What an earlier start has left on the phone: its `memory`. */
  memory?: Memory;
  /** The link that starts the app. */
  link?: string | null;
  /** What native modules answer here, by "Module.member", in place of their usual answers. */
  answers?: Host["answers"];
}

/** The phone's own bundle, running on stand-ins for native modules. All hosts lead to the stand-in server. */
export class Phone extends RunningApp {
  readonly memory: Memory;
  readonly model: ScreenSize;
  readonly errors: string[] = [];
  readonly notices: Host["notices"] = [];
  private readonly calls: Host["calls"] = [];
  private readonly world: Context;
  private readonly layout: Layout;
  private readonly sockets = new Set<WebSocket>();
  private readonly timers = new Map<number, Wait>();
  private readonly requests = new Set<Wait>();
  private isOn = true;

  constructor(
    readonly os: System,
    private readonly server: string,
    { model = USUAL[os], memory = { rows: {}, keys: {} }, link = null, answers = {} }: StartOptions,
  ) {
    super();
    this.memory = memory;
    this.model = model;
    this.layout = new Layout(model, os);
    const { calls, errors, notices } = this;
    const phoneHost: Host = {
      os,
      screen: model,
      memory,
      link,
      answers,
      calls,
      errors,
      notices,
      send: (...request) => this.send(...request),
      connect: (...request) => this.connect(...request),
      // An answer that comes after the end may still draw.
      layOut: (...drawn) => this.isOn && this.layout.run(...drawn),
    };
    // Nothing of a closed app goes on.
    this.world = createContext({
      phoneHost,
      queueMicrotask,
      setTimeout: (run: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) => {
        const timer = Number(
          setTimeout(() => {
            this.timers.delete(timer);
            if (this.isOn) run(...args);
          }, ms),
        );
        this.timers.set(timer, { what: run, due: performance.now() + ms });
        return timer;
      },
      setInterval: (run: () => void, ms = 0) => Number(setInterval(() => this.isOn && run(), ms)),
      clearTimeout: (timer: number) => {
        this.timers.delete(timer);
        clearTimeout(timer);
      },
      clearInterval: (timer?: number) => clearInterval(timer),
      TextEncoder,
      atob,
      btoa,
      performance,
      console,
    });
  }

  async start(build = PHONE_APP.target): Promise<this> {
    systemScript().runInContext(this.world);
    appScript(this.os, build).runInContext(this.world);
    // The system draws in a task of its own, behind the script's first run.
    await new Promise((resolve) => setTimeout(resolve, 0));
    this.controls.start();
    return this;
  }
  close(): void {
    if (!this.isOn) return;
    this.isOn = false;
    this.layout.free();
    for (const socket of this.sockets) socket.terminate();
  }

  private connect(...[url, tell]: Parameters<Host["connect"]>): ReturnType<Host["connect"]> {
    const socket = new WebSocket(url.replace(/^wss?:\/\/[^/]+/, this.server.replace("http", "ws")));
    this.sockets.add(socket);
    const report: typeof tell = (...news) => this.isOn && tell(...news);
    socket.on("open", () => report("Open", { protocol: socket.protocol }));
    socket.on("message", (data) => report("Message", { type: "text", data: String(data) }));
    socket.on("close", (code, reason) => report("Closed", { code, reason: String(reason) }));
    socket.on("error", ({ message }) => report("Failed", { message }));
    return { send: (message) => socket.send(message), close: () => socket.close() };
  }
  private async send(...[url, request, body]: Parameters<Host["send"]>): ReturnType<Host["send"]> {
    const address = url.replace(/^https?:\/\/[^/]+/, this.server);
    const wait = { what: address, due: 0 };
    this.requests.add(wait);
    try {
      const answer = await fetch(address, { ...request, body: body && new Uint8Array(body) });
      const { status, statusText, headers } = answer;
      return { url, status, statusText, headers: [...headers], text: await answer.text() };
    } finally {
      this.requests.delete(wait);
    }
  }
  private get controls(): Controls {
    return this.world.phone;
  }

  async run<Answer, Argument>(
    work: (velora: Velora, argument: Argument) => Answer,
    argument?: Argument,
  ): Promise<Awaited<Answer>> {
    return await work(this.world.velora, argument as Argument);
  }
  protected isLoginStored = async () => String(this.memory.rows.options).includes('"isAuth":true');

  /** A view of this text or, in the "autotesting" build that runs here, of this name; or with these props. */
  shows = (what: string | Record<string, unknown>): boolean => this.controls.shows(what);
  /** Waits for it. */
  sees = (what: string | Record<string, unknown>) =>
    expect.poll(() => this.shows(what), `${JSON.stringify(what)} on the screen`).toBe(true);
  /** The place of this view. */
  whereIs = (what: string | Record<string, unknown>) => this.controls.whereIs(what);
  /** Touches it once it can be touched. */
  touch = (text: string) => expect.poll(() => this.controls.touch(text), `"${text}" to be touched`).toBe(true);
  /** Draws the photo on the screen larger with two fingers, and tells whether nothing around it took the touch. */
  pinch = (): boolean => this.controls.pinch();
  /** Draws a finger this way from the middle of this view or, with a distance, from beside it. */
  draw(what: string | Record<string, unknown>, way: { x: number; y: number }, beside = 0): void {
    const { x, y, width, height } = this.whereIs(what);
    this.controls.draw({ x: x + width / 2 + beside, y: y + height / 2 }, way);
  }
  /** Draws it this way from where the last touch was. */
  drawOn = (way: { x: number; y: number }) => this.controls.drawOn(way);
  /** Types into the field that has the focus. */
  type = (text: string) => expect.poll(() => this.controls.type(text), "a field to type into").toBe(true);
  /** Puts the caret there, and types one key after the other. */
  async typeAt(caret: number, keys: string): Promise<void> {
    this.controls.putCaret(caret);
    for (const key of keys) {
      await this.untilStill();
      this.controls.pressKey(key);
    }
  }
  hideKeyboard = () => this.controls.hideKeyboard();
  /** The back key of Android, the back swipe of iOS. */
  goBack = () => this.controls.goBack();
  /** The gesture by which VoiceOver's users leave what lies over the rest. */
  escape = () => this.controls.escape();
  /** The user looks into another app. */
  leaveAndComeBack(): void {
    for (const app_state of ["background", "active"]) this.tell("appStateDidChange", { app_state });
  }
  /** The user opens a link in another app. */
  openLink = (url: string) => this.tell("url", { url });
  /** Android closes the app's window, but doesn't end the app. */
  closeWindow = () => this.controls.closeWindow();
  /** Opens it again, perhaps for a link. */
  openWindow = (link: string | null = null) => this.controls.openWindow(link);
  /** The user taps the notification of a push message with this data. */
  tapPush(data: Record<string, string>): void {
    const notification = this.pushOf(data, null);
    if (this.os === "android") {
      // The system has shown it by itself: of the message the app gets the data alone, among what the system adds.
      const { request } = notification;
      Object.assign(request, { trigger: { type: "push", channelId: null } });
      Object.assign(request.content.data, { "google.message_id": request.identifier, from: "1", collapse_key: "app" });
    }
    this.report("ExpoNotificationsEmitter", "onDidReceiveNotificationResponse", { notification });
  }
  /** A push message with this data comes while the user is in the app. */
  receivePush = (data: Record<string, string>, title: string) =>
    this.report("ExpoNotificationsEmitter", "onDidReceiveNotification", this.pushOf(data, title));
  private pushOf(data: Record<string, string>, title: string | null) {
    const trigger = { type: "push", ...(this.os === "ios" ? { payload: data } : { remoteMessage: { data } }) };
    return {
      request: { identifier: JSON.stringify(data), trigger, content: { title, body: null, data: { ...data } } },
    };
  }
  /** The system tells React Native's own modules, of the keyboard for example. */
  tell = (event: string, detail?: unknown) => this.controls.tellAll(event, detail);
  /** The system reports an event to one of Expo's modules. */
  report = (module: string, event: string, detail: unknown) => this.controls.report(module, event, detail);

  /** Waits until no answer is awaited and nothing is about to change. */
  async untilStill(): Promise<void> {
    // What has just happened is drawn once this task is over.
    await new Promise(setImmediate);
    const awaited = () =>
      [...this.requests, ...this.timers.values()]
        .filter(({ due }) => due < performance.now() + SOON)
        .map(({ what }) => String(what));
    await expect.poll(awaited, { message: "what the app waits for", intervals: [20] }).toEqual([]);
  }
  /** What stands on the screen, with the place of each view. */
  shown = (): Shown => ({
    nodes: this.controls.screen(),
    keyboard: this.controls.coveredByKeyboard(),
    model: this.model,
    isIos: this.os === "ios",
  });
  picture = (page: Page, path: string) => takePicture(page, this.shown(), this.server, path);
  /** Scrolls all lists in sight to their ends. */
  scrollToEnds = () => this.controls.scrollToEnds();
  turnPages = () => this.controls.turnPages();
  touchLastField = () => this.controls.touchLastField();

  /** What a native module was given in its calls so far, by "Module.member". */
  given = (member: string) => this.calls.filter(([name]) => name === member).map(([, ...args]) => args);
  /** What VoiceOver or TalkBack reads of the screen, one after the other. */
  reads = () => this.controls.reads();
  /** Presses by a double tap the first control that is read in these words. Who listens does so before he goes on. */
  async press(words: string | RegExp): Promise<void> {
    await this.untilStill();
    await expect.poll(() => this.controls.press(words), `${words} to be pressed`).toBe(true);
  }
  /** Adjusts the slider that is read in these words. */
  increase = (words: string | RegExp) => this.controls.increase(words);
  /** What was told to those who can't see the screen, or got the focus. */
  told = () => this.calls.flatMap(([name, text]) => (TOLD.includes(name) ? [text] : []));
  /** Waits until a native module is called. */
  untilCalled = (member: string) =>
    expect.poll(() => this.given(member).length, `calls of ${member}`).toBeGreaterThan(0);
}

interface Fixtures {
  os: System;
  /** Starts the app on a phone of the system that the journey runs for. An error in the app fails the journey. */
  start(options?: StartOptions): Promise<Phone>;
}

export const test = base.extend<Fixtures>({
  os: ["android", { option: true }],
  start: async ({ os, stand }, use) => {
    const phones: Phone[] = [];
    await use(async (options = {}) => {
      for (const phone of phones) phone.close();
      await loadEngine();
      const phone = new Phone(os, stand.address, options);
      phones.push(phone);
      return phone.start(options.build);
    });
    for (const phone of phones) phone.close();
    expect(phones.flatMap(({ errors }) => errors)).toEqual([]);
  },
});

export { ANNA, expect, NEWCOMER };
