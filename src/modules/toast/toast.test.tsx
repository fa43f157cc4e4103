import { act, fireEvent, render, screen } from "@testing-library/react";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import type { ToastMessage } from "@/store/app/types";
import { StoreProvider } from "@/store/StoreProvider";
import { ToastScreen } from "./ToastScreen";
import { TOAST_CLOSE } from "./types";

let closed: number;

function show(message: ToastMessage) {
  closed = 0;
  const store = makeTestStore({
    nav({ type }) {
      if (type === TOAST_CLOSE) closed += 1;
    },
  });
  return render(
    <StoreProvider store={store}>
      <ToastScreen {...message} />
    </StoreProvider>,
  );
}
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[system: string, time: number | undefined, shownFor: number]>([
  ["android", 3000, 3000],
  ["android", 0, 1500],
  ["android", undefined, 1500],
  ["ios", 3000, 1500],
])("on %s a toast with the time %s stays for %i ms, then fades out", (system, time, shownFor) => {
  const types = { ...Platform.PlatformType, isIos: system === "ios", isAndroid: system === "android" };
  jest.spyOn(Platform, "PlatformType", "get").mockReturnValue(types);
  show({ text: "Готово", time });
  pass(shownFor + 299);
  expect(closed).toBe(0);
  pass(1);
  expect(closed).toBe(1);
});

test("a press acts and closes; the cross only closes; what is gone closes nothing", () => {
  const method = jest.fn();
  const { unmount } = show({ text: "Объявление опубликовано", method });
  fireEvent.click(screen.getByRole("button", { name: "Закрыть" }));
  expect([method.mock.calls.length, closed]).toEqual([0, 1]);
  fireEvent.click(screen.getByRole("button", { name: "Объявление опубликовано" }));
  expect([method.mock.calls.length, closed]).toEqual([1, 2]);
  unmount();
  pass(5000);
  expect(closed).toBe(2);
});
