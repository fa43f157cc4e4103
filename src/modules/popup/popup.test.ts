import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import type { BlockButton } from "@/library/UI/Blocks";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Platform } from "@/services/Platform";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { popupActions } from "./actions";
import { slCurrentPopup } from "./selectors";
import { POPUP_CLOSE } from "./types";

const func = getMethods();
const OWN = "https://velora.example";

function begin() {
  const closed: string[] = [];
  const store = makeTestStore({ nav: ({ type }) => type === POPUP_CLOSE && closed.push(type) });
  const popups = ["carSelect", "safeDeal"].map((alias, id) => ({
    id,
    alias,
    serviceName: `Page ${alias}`,
    blocks: [],
  }));
  restoreSlices(store, { promo: { popupsV2: [...popups, { id: 57, serviceName: "Page 57" }] } });
  const events = jest.spyOn(Analytics, "customEvent").mockReturnValue();
  const opened = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  return {
    closed,
    events,
    open: (url: string, parameters: Record<string, unknown> = {}) =>
      store.dispatch(popupActions.onInitDeeplink({ infoUrl: { url, parameters, ending: "", isInApp: false } }, func)),
    press: (button: BlockButton) => store.dispatch(popupActions.onPressMainBtnV2(button, func)),
    unmount: () => store.dispatch(popupActions.onUnmount({}, func)),
    shown: () => slCurrentPopup(store.getState())?.serviceName,
    links: () => opened.mock.calls.splice(0).map(([link]) => link),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[string, Record<string, unknown>, string | undefined]>([
  ["/app/popup", { id: "CARselect" }, "Page carSelect"],
  ["/app/popup", { id: 57 }, "Page 57"],
  ["/safedeal", { id: "carSelect" }, "Page safeDeal"],
  ["/app/popup?next=/safedeal", { id: "carSelect" }, "Page carSelect"],
  ["/app/popup", { id: "unknown" }, undefined],
  ["/app/popup", { id: false }, undefined],
])("the link %s %j opens %s", async (path, parameters, page) => {
  const { open, shown } = begin();
  await open(OWN + path, parameters);
  expect(shown()).toBe(page);
});

test("a button closes the page and opens its link, unless the next step was handed over", async () => {
  const { open, press, unmount, links, closed, events } = begin();
  const callback = jest.fn();
  const button = { link: "/chat", event: "go", isClosed: true };
  await open(`${OWN}/app/popup`, { id: "CarSelect", callback });
  await press(button);
  await press(button);
  await jest.runAllTimersAsync();
  expect([callback.mock.calls.length, links(), closed]).toEqual([2, [], []]);
  expect(events.mock.calls.slice(0, 2)).toEqual([
    [ANALYTICS_EVENT_TYPE.ONBOARDING_PRESS_BTN, { type: "CarSelect", login_type: "none" }],
    ["go"],
  ]);

  await unmount();
  await press(button);
  await jest.advanceTimersByTimeAsync(0);
  expect([callback.mock.calls.length, links(), closed.length]).toEqual([2, ["/chat"], 1]);

  // A link from outside can't bring a step of its own.
  await open(`${OWN}/app/popup`, { id: "carSelect", callback: "alert" });
  jest.spyOn(Platform, "PlatformType", "get").mockReturnValue({ ...Platform.PlatformType, isIos: true });
  await press({ link: "/chat" });
  await press({ link: "/chat" });
  await jest.advanceTimersByTimeAsync(999);
  expect(links()).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(links()).toEqual(["/chat"]);
});
