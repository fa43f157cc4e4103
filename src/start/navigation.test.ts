import type { Feature } from "@/feature";
import { ADSUBMISSION_OPEN_GALLERY } from "@/modules/adsubmission/types";
import { CHAT_OPEN_CHAT, CHAT_OPEN_KAVO_ID } from "@/modules/chat/types";
import { features } from "@/modules/features";
import { INFO_OPEN } from "@/modules/info/types";
import { INFOCAR_OPEN_FROM_DEEPLINK } from "@/modules/infocar/types";
import { KAVOID_OPEN } from "@/modules/kavoid/types";
import { PROFILE_OPEN_KAVO_ID, PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { RATING_OPEN_RETING } from "@/modules/rating/types";
import { REPORT_CLOSE } from "@/modules/report/types";
import { SEARCH_INIT_DEEPLINK_MAIN, SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { Config } from "@/services/Config";
import { MainTabId, Navigation } from "@/services/Navigation";
import { APP_INIT, DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
import { app } from "./app";

const operations = [
  "push",
  "pop",
  "popTo",
  "popToRoot",
  "uncover",
  "showModal",
  "dismissModal",
  "showOverlay",
  "dismissOverlay",
  "close",
  "mergeOptions",
] as const;

let calls: unknown[][];
let shown: string;
beforeEach(() => {
  calls = [];
  shown = "profile";
  jest.spyOn(Navigation, "getTargetScreen").mockImplementation(() => shown);
  for (const name of operations) {
    jest.spyOn(Navigation, name).mockImplementation((async (...args: unknown[]) => {
      calls.push([name, ...args]);
    }) as never);
  }
});
afterEach(() => jest.restoreAllMocks());

/** The calls without the looks of the screens. */
const steps = () =>
  calls.map(([name, ...args]) =>
    [name, ...args.filter((arg) => typeof arg === "string" || typeof arg === "number")].join(" "),
  );
const properties = () => calls.at(-1)?.at(-1);

test("every screen that an action opens or closes is there", () => {
  for (const type of features.flatMap((door: Feature) => Object.keys(door.nav ?? {}))) app.effects.nav?.({ type });
  const stacks = new Set<unknown>([...Object.values(MainTabId), "mainStack"]);
  const named = calls.map(([, ...names]) => names.find((name) => typeof name === "string" && !stacks.has(name)));
  expect(named.filter((name) => typeof name === "string" && !Object.hasOwn(app.screens, name))).toEqual([]);
  expect(named).toContain("listcar");
});

test("every screen that an action opens can be closed by one", () => {
  const [opened, closed] = [new Set<unknown>(), new Set<unknown>()];
  for (const type of features.flatMap((door: Feature) => Object.keys(door.nav ?? {}))) app.effects.nav?.({ type });
  for (const [name, first, second] of calls) {
    if (name === "push") opened.add(second);
    else if (name === "showModal" || name === "showOverlay") opened.add(first);
    else closed.add(first);
  }
  expect([...opened].filter((name) => !closed.has(name))).toEqual([]);
});

test.each([
  [SEARCH_OPEN_LIST_CAR, "profile", ["push searchStack listcar"]],
  [SEARCH_INIT_DEEPLINK_MAIN, "infocar", ["uncover searchStack", "popToRoot searchStack"]],
  [REPORT_CLOSE, "gallery", ["popTo infocar"]],
  [ADSUBMISSION_OPEN_GALLERY, "adsubmission", ["showModal gallery"]],
  [APP_INIT, "search", []],
  ["constructor", "search", []],
])("%s while %s is shown: %j", (type, screen, expected) => {
  shown = screen;
  app.effects.nav?.({ type });
  expect(steps()).toEqual(expected);
});

test("a chat opened from a card returns to the chat that lies below the card, else stands over the card", () => {
  shown = "infocar";
  const behind = jest.spyOn(Navigation, "getScreenBehind").mockReturnValue("chat");
  app.effects.nav?.({ type: CHAT_OPEN_CHAT });
  behind.mockReturnValue("search");
  app.effects.nav?.({ type: CHAT_OPEN_CHAT });
  shown = "chat";
  app.effects.nav?.({ type: CHAT_OPEN_CHAT });
  expect(steps()).toEqual(["pop infocar", "push mainStack chat"]);
});

test.each([
  [PROFILE_OPEN_KAVO_ID, { isNameRequired: false }, false],
  [PROFILE_OPEN_KAVO_ID, undefined, true],
  [CHAT_OPEN_KAVO_ID, { isNameRequired: null }, false],
  [CHAT_OPEN_KAVO_ID, { isNameRequired: true }, true],
])("%s with %j may ask for the name after the login: %s", (type, payload, expected) => {
  app.effects.nav?.({ type, payload });
  expect(properties()).toMatchObject({ canOpenEnterNameAfterLogin: expected });
});

test("the login of a brand's page is pushed, every other one is a modal", () => {
  app.effects.nav?.({ type: KAVOID_OPEN, payload: { mod: "tesla" } });
  app.effects.nav?.({ type: KAVOID_OPEN });
  expect(steps()).toEqual(["push mainStack kavoid", "showModal kavoid"]);
});

test("what a card is told of the way it was opened", () => {
  app.effects.nav?.({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { typeOpen: "simple" } });
  expect(properties()).toEqual({ modification: "simple" });
  app.effects.nav?.({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { typeOpen: "other" } });
  expect(properties()).toEqual({});
});

test("an info overlay may bring options of its own but keeps its dark status bar", () => {
  app.effects.nav?.({
    type: INFO_OPEN,
    payload: { option: { statusBar: { style: "light" } }, mod: "error", params: { code: 1 } },
  });
  expect(calls[0]).toEqual([
    "showOverlay",
    "info",
    expect.objectContaining({ statusBar: { style: "dark", drawBehind: true } }),
    { mod: "error", code: 1 },
  ]);
});

test.each([
  [{ uri: "https://velora.example/credit/form" }, "Заявка"],
  [{ uri: "https://velora.example/credit/form", title: "Своё" }, "Своё"],
  [{ uri: "https://velora.example/news", title: "" }, ""],
  [{ uri: "https://evil.example/credit" }, ""],
])("a web page opened with %j is titled %j", (payload, title) => {
  jest.replaceProperty(Config.config.deeplink, "webViewOption", {
    "/credit": { title: "Кредит" },
    "/form": { title: "Заявка" },
    "velora.example/credit": { title: "" },
  });
  app.effects.nav?.({ type: DEEPLINK_OPEN_WEBVIEW, payload });
  expect(properties()).toEqual({ uri: payload.uri, title });
});

test.each([
  [RATING_OPEN_RETING, true, true],
  [PROFILE_OPEN_RATING, true, false],
  [PROFILE_OPEN_RATING, false, true],
])("%s with the reduced login %s may lead to the store: %s", (type, isFakeKavoId, isGoToStore) => {
  jest.replaceProperty(Config.config.boolean, "isFakeKavoId", isFakeKavoId);
  app.effects.nav?.({ type });
  expect(properties()).toEqual({ step: 1, isGoToStore });
});
