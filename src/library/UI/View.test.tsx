import { act, render } from "@testing-library/react";
import { Theme } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { type KitViewProps, View } from "./View";

const draw = (props: KitViewProps) => {
  const shown = render(<View {...props} />);
  const element = shown.container.firstElementChild;
  if (!(element instanceof HTMLElement)) throw new Error("nothing was drawn");
  return { element, update: (next: KitViewProps) => shown.rerender(<View {...next} />) };
};
const styleOf = (element: Element) => getComputedStyle(element);

const BARS = { statusBarHeight: 24, topBarHeight: 44, bottomTabsHeight: 56 };

describe("room for the bars", () => {
  const system = jest.spyOn(Platform, "PlatformType", "get");
  const run = (isIos: boolean) =>
    system.mockReturnValue({ isIos, isAndroid: !isIos, isWeb: false, isMac: false, isWindows: false });
  beforeAll(() => Theme.setConstants(BARS));
  afterAll(() => system.mockRestore());

  test.each<[KitViewProps, string, string]>([
    [{ topBar: true, statusBar: true }, "68px", "7px"],
    [{ statusBar: true }, "24px", "7px"],
    [{ topBar: true, navBar: true }, "7px", "7px"],
    [{ topBarIos: true, statusBarIos: true }, "7px", "68px"],
    [{ statusBarIos: true }, "7px", "24px"],
  ])("%j", (bars, onAndroid, onIos) => {
    const padding = () => styleOf(draw({ ...bars, style: { paddingTop: 7 } }).element).paddingTop;
    run(false);
    expect(padding()).toBe(onAndroid);
    run(true);
    expect(padding()).toBe(onIos);
  });
});

test("a late view can be neither seen nor touched before its delay is over, nor after it was hidden meanwhile", () => {
  jest.useFakeTimers();
  const late = { late: true, delay: 1000 };
  const { element, update } = draw({ ...late, isShow: true });
  const state = () => [styleOf(element).opacity, styleOf(element).pointerEvents, element.inert];
  const hidden = ["0", "none", true];
  expect(state()).toEqual(hidden);
  act(() => jest.advanceTimersByTime(999));
  expect(state()).toEqual(hidden);
  act(() => jest.advanceTimersByTime(1));
  expect(state()).toEqual(["1", "auto", false]);

  update({ ...late, isShow: false });
  expect(state()).toEqual(hidden);
  update({ ...late, isShow: true });
  update({ ...late, isShow: false });
  act(() => jest.runAllTimers());
  expect(state()).toEqual(hidden);
  jest.useRealTimers();
});
