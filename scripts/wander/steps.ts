import type { StandRule } from "../../e2e/harness";

/** A control as people find it: by its kind, its name, and its place among those that look the same. */
export interface Control {
  role: string;
  name: string;
  place: number;
}

/** What the user does, and what happens to him. It can be done again, and told in a line. */
export type Step =
  | ({ does: "press"; isTwice: boolean } & Control)
  | ({ does: "type"; text: string } & Control)
  | { does: "go back" }
  | { does: "sign in"; phone: string }
  | { does: "sign out"; next?: string }
  | { does: "follow"; link: string }
  | { does: "get a push"; data: Record<string, string>; opened: boolean }
  | { does: "lose the network" | "find the network" | "lose the live channel" }
  | { does: "reload" | "kill the page" | "open a window" | "close the window" }
  | { does: "turn to window"; place: number }
  | ({ does: "meet a bad server" } & StandRule)
  | { does: "meet a good server" };

/** With the pause that follows, in milliseconds. */
export type TimedStep = Step & { pause: number };

export function tell(step: TimedStep): string {
  const { does, pause, ...details } = step;
  const given = Object.values(details).filter((value) => value !== 0 && value !== false);
  return [does, ...given.map((value) => JSON.stringify(value)), pause > 2000 ? `(waits ${pause} ms)` : ""]
    .join(" ")
    .trim();
}

/** The same numbers for the same seed. */
export function createRandom(seed: number) {
  let state = Math.imul(seed + 1, 0x9e3779b1);
  const below = (limit: number): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) % limit;
  };
  return { below, pick: <One>(all: readonly One[]): One => all[below(all.length)] };
}
export type Random = ReturnType<typeof createRandom>;

/** Of letters alone, as a name may be, and found nowhere else, not even in another one: it tells later who has typed it. */
const makeWord = (number: number) =>
  `Зюй${[...String(number).padStart(3, "0")].map((digit) => "абвгдежзик"[Number(digit)]).join("")}`;

const PHONES = [
  "79000000001",
  "79000000002",
  "79000000005",
  "79000000006",
  "79990000001",
  "79990000002",
  "79990000003",
];
const LINKS = [
  "/",
  "/news",
  "/app/search?text=bmw",
  "/app/filter",
  "/cars/bmw",
  "/chat/common",
  "/chat/common",
  "/chat/osago",
  "/cars/tesla",
  "/chat/credit?send_message=WORD",
  "/sell_car_velora",
  "/offers",
  "/payment-details?mdOrder=1001",
  "/second-call-form?applicationId=1",
  "/startAuth",
];
/** The code of the features. */
const SCRIPTS = "/_expo/static/js";
const PUSHES: Record<string, string>[] = [
  { topic_key: "common", seq: "1" },
  { event_name: "news" },
  { url: "https://velora.example/cars/bmw" },
];
/** What is pressed more often than its share of all controls: it enters something. */
const WEIGHTY = /избран|отправ|сохран|заяв|написать|опублик|оплат|войти|удал|подтверд|далее|продолж|готово|да$/i;
/** What is pressed once something is typed. */
const SENDING = /отправ|сохран|готово|далее|продолж|подтверд|опублик/i;
/** Leads to the developers' own settings, or out of the browser, which then waits for an answer. */
const FORBIDDEN = /Разработчикам|Позвонить/;

export interface Sight {
  controls: (Control & { isField: boolean; isNumber: boolean })[];
  /** The id of the user; undefined for a guest. */
  user?: string;
  isOnline: boolean;
  windows: number;
  /** What the app has asked the server for lately. */
  paths: string[];
}

const MOST_WINDOWS = 3;
/** The app sends a message again when it has waited for so long: the stand-in would take both. */
const LATE_MS = [300, 1500];
const VERY_LATE_MS = 12_000;

/** Decides what the user does next, by what he sees. */
export function createWill(random: Random) {
  let words = 0;
  const writeWord = () => {
    words += 1;
    return makeWord(words);
  };
  const phones = [...PHONES];
  /** Each once: a number gets its next code after a minute. */
  const takePhone = () => phones.splice(random.below(phones.length || 1), 1).at(0);
  const enter = (user?: string): Step | undefined => {
    const phone = user ? undefined : takePhone();
    return phone ? { does: "sign in", phone } : undefined;
  };

  let hasTyped = false;
  const handle = ({ controls }: Sight): Step => {
    const all = controls.filter(({ name }) => !FORBIDDEN.test(name));
    if (all.length === 0) return { does: "go back" };
    const sending = hasTyped && random.below(4) > 0 ? all.filter(({ name }) => SENDING.test(name)) : [];
    const weighty = all.filter(({ name, isField }) => isField || WEIGHTY.test(name));
    const one = random.pick(sending.length > 0 ? sending : [...all, ...weighty, ...weighty]);
    hasTyped = one.isField;
    const { isField, isNumber, ...control } = one;
    if (!isField) return { does: "press", ...control, isTwice: random.below(12) === 0 };
    return { does: "type", ...control, text: isNumber ? String(1 + random.below(3_000_000)) : writeWord() };
  };
  const spoil = ({ paths }: Sight): Step => {
    const path = random.pick([...paths, SCRIPTS]);
    const rule = { does: "meet a bad server", path, times: 1 + random.below(4) } as const;
    const kind = random.below(4);
    if (kind === 0) return { ...rule, delay: random.pick(LATE_MS) };
    if (kind === 1) return { ...rule, status: random.pick([400, 403, 404, 500, 503]), body: {} };
    if (kind === 2) return { ...rule, cut: true };
    return { ...rule, delay: path.startsWith("/turbine/") ? LATE_MS[1] : VERY_LATE_MS };
  };

  const choices: [weight: number, choose: (sight: Sight) => Step | undefined][] = [
    [60, handle],
    [6, () => ({ does: "go back" })],
    [12, ({ user }) => enter(user)],
    [4, ({ user }) => (user ? { does: "sign out" } : undefined)],
    [4, ({ user }) => (user ? { does: "sign out", next: takePhone() } : undefined)],
    [6, () => ({ does: "follow", link: random.pick(LINKS).replace("WORD", writeWord()) })],
    [2, () => ({ does: "get a push", data: random.pick(PUSHES), opened: random.below(2) === 0 })],
    [3, ({ isOnline }) => ({ does: isOnline ? "lose the network" : "find the network" })],
    [1, () => ({ does: "lose the live channel" })],
    [3, ({ isOnline }) => (isOnline ? undefined : { does: "find the network" })],
    [2, () => ({ does: "reload" })],
    [2, () => ({ does: "kill the page" })],
    [1, ({ windows }) => (windows < MOST_WINDOWS ? { does: "open a window" } : undefined)],
    [3, ({ windows }) => (windows > 1 ? { does: "turn to window", place: random.below(windows) } : undefined)],
    [1, ({ windows }) => (windows > 1 ? { does: "close the window" } : undefined)],
    [5, spoil],
    [2, () => ({ does: "meet a good server" })],
  ];

  const choose = (sight: Sight): Step => {
    const total = choices.reduce((sum, [weight]) => sum + weight, 0);
    let left = random.below(total);
    if (hasTyped && random.below(3) > 0) return handle(sight);
    for (const [weight, make] of choices) {
      left -= weight;
      if (left < 0) return make(sight) ?? handle(sight);
    }
    return handle(sight);
  };
  return (sight: Sight): TimedStep => ({
    ...choose(sight),
    pause: random.pick([0, 50, 300, 300, 1000, 1000, 3000]),
  });
}
