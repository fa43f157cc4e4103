import { act, render, screen } from "@testing-library/react";
import { RestV2 } from "@/api";
import type { WebPageProps } from "@/platform/WebPageView";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import type { PlainAction } from "@/store/types";
import { carBuybackActions } from "./actions";
import { CarBuybackScreen } from "./CarBuybackScreen";
import { CAR_BUYBACK_OPEN } from "./types";

let mockPage: WebPageProps;
jest.mock("@/platform/WebPageView", () => ({
  WebPageView: (props: WebPageProps) => {
    mockPage = props;
    return null;
  },
}));
const PLACE = { url: "", title: "", loading: false, canGoBack: false, canGoForward: false };
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const start = () => act(() => mockPage.onLoadStart?.({ nativeEvent: PLACE }));
const end = (code?: number) => act(() => mockPage.onLoadEnd?.({ nativeEvent: { ...PLACE, code } }));
/** What covers the page, and what the button at the right does. */
const state = () => [
  screen.queryByText("Ошибка связи с сервером") ? "failed" : "",
  screen.queryByRole("button", { name: "Остановить загрузку" }) ? "loading" : "",
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test("the form is seen once it has settled, and a failure once no load is under way", async () => {
  const ios = { ...Platform.PlatformType, isIos: true };
  jest.spyOn(Platform, "PlatformType", "get").mockReturnValue(ios);
  render(
    <StoreProvider store={makeTestStore()}>
      <CarBuybackScreen componentId="carBuyback" />
    </StoreProvider>,
  );
  start();
  end();
  await pass(499);
  expect(state()).toEqual(["", "loading"]);
  await pass(1);
  expect(state()).toEqual(["", ""]);

  start();
  end(500);
  expect(state()).toEqual(["", "loading"]);
  await pass(500);
  expect(state()).toEqual(["failed", ""]);

  // A load whose end is never told.
  start();
  await pass(9999);
  expect(state()).toEqual(["", "loading"]);
  await pass(1);
  expect(state()).toEqual(["failed", ""]);
});

test("a link may explain the service first, if the page is there: the form then opens from there", async () => {
  const passed: PlainAction[] = [];
  const store = makeTestStore({ analytics: (action) => passed.push(action) });
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const follow = (parameters: Record<string, unknown>) => {
    const infoUrl = { url: "", ending: "", parameters, isInApp: false };
    return store.dispatch(carBuybackActions.onOpenDeeplink({ infoUrl }, getMethods()));
  };
  const opened = () => passed.filter(({ type }) => type === CAR_BUYBACK_OPEN).length;
  const request = jest.spyOn(RestV2, "request").mockResolvedValueOnce([{ id: 1, alias: "car_select" }]);
  await follow({ is_show_onboarding: true });
  expect([opened(), onLinking.mock.calls]).toEqual([1, []]);

  restoreSlices(store, { promo: { popupsV2: [{ id: 2, alias: "car_buyback" }] } });
  await follow({ is_show_onboarding: true });
  expect([opened(), request.mock.calls.length]).toEqual([1, 1]);
  const [link, { callback } = {}] = onLinking.mock.calls[0];
  expect(link).toBe("https://velora.example/app/popup?id=car_buyback");
  if (typeof callback === "function") callback();
  await follow({ is_show_onboarding: false, utm_source: "Duz" });
  expect(opened()).toBe(3);

  // Whoever has gone on while the pages were on their way isn't called back.
  restoreSlices(store, { promo: { popupsV2: [] } });
  const getOpening = jest.spyOn(Navigation, "getOpening").mockReturnValue("search:1");
  const following = follow({ is_show_onboarding: true });
  getOpening.mockReturnValue("chat:1");
  await following;
  expect(opened()).toBe(3);
  getOpening.mockRestore();
});
