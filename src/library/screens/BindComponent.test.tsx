import { act, render } from "@testing-library/react";
import { type Ref, useImperativeHandle } from "react";
import { back } from "@/platform/back";
import { dialogs } from "@/platform/dialogs";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Navigation } from "@/services/Navigation";
import { BindComponent, type ScreenProps } from "./BindComponent";

const mockInstances: ScreenInstance[] = [];
const mockBack: (() => boolean)[] = [];

jest.mock("@/services/Navigation", () => ({
  Navigation: {
    bindComponent: (instance: ScreenInstance) => {
      mockInstances.push(instance);
      return () => mockInstances.splice(mockInstances.indexOf(instance), 1);
    },
    canExitApp: (name: string) => name === "search",
    getTargetScreen: jest.fn(),
    mergeOptions: jest.fn(),
    pop: jest.fn(async () => undefined),
    close: jest.fn(async () => undefined),
  },
}));
jest.mock("@/platform/dialogs", () => ({ dialogs: { toastShort: jest.fn() } }));
jest.mock("@/platform/back", () => ({
  back: {
    listen: (listener: () => boolean) => {
      mockBack.push(listener);
      return () => mockBack.splice(mockBack.lastIndexOf(listener), 1);
    },
    exitApp: jest.fn(),
  },
}));

let shown: ScreenProps<{ box: object }> | undefined;
const events: string[] = [];

function Page({ ref, ...props }: ScreenProps<{ box: object }> & { ref?: Ref<Partial<ScreenInstance>> }) {
  shown = props;
  useImperativeHandle(ref, () => ({
    componentDidAppear: () => {
      events.push("appear");
      throw new Error("a screen's own fault");
    },
    componentDidDisappear: () => events.push("disappear"),
  }));
  return null;
}
const style = () => ({ box: { width: 5 } });

function open(name: string, options = {}) {
  const Screen = BindComponent(Page, { style, ...options });
  const page = render(<Screen componentId={name} />);
  const instance = mockInstances.at(-1);
  return {
    close: () => page.unmount(),
    appear: () => act(() => instance?.componentDidAppear?.()),
    disappear: () => act(() => instance?.componentDidDisappear?.()),
  };
}
const pressBack = () => [...mockBack].reverse().some((listener) => listener());
const standOn = (name: string) => jest.mocked(Navigation.getTargetScreen).mockReturnValue(name);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  events.length = 0;
});
afterEach(() => jest.useRealTimers());

test("two back presses within two seconds leave a main screen, slower ones only say so again", () => {
  const search = open("search");
  search.appear();
  standOn("search");
  expect(pressBack()).toBe(true);
  jest.advanceTimersByTime(2500);
  pressBack();
  expect(dialogs.toastShort).toHaveBeenCalledTimes(2);
  expect(dialogs.toastShort).toHaveBeenLastCalledWith("Нажмите ещё раз для выхода");
  expect(back.exitApp).not.toHaveBeenCalled();

  jest.advanceTimersByTime(1500);
  pressBack();
  expect(back.exitApp).toHaveBeenCalledTimes(1);
  search.close();
  expect(mockBack).toHaveLength(0);
});

test("a back press closes the screen in front, whichever came last, and never one that is hidden", () => {
  const pages = ["listcar", "favorites"].map((name) => open(name));
  const blocked = open("forceupdate", { isBack: false });
  standOn("listcar");
  expect(pressBack()).toBe(true);
  for (const front of ["forceupdate", "info"]) {
    standOn(front);
    expect(pressBack()).toBe(false);
  }
  expect(jest.mocked(Navigation.close).mock.calls).toEqual([["listcar"]]);
  expect(dialogs.toastShort).not.toHaveBeenCalled();
  for (const page of [...pages, blocked]) page.close();
});

test("the screen gets its styles, its events and, after the delay, its time to load", () => {
  const page = open("infocar", { loadDelay: 400 });
  expect(shown).toMatchObject({ styles: { box: { width: 5 } }, isLoadScreen: false });
  page.appear();
  act(() => jest.advanceTimersByTime(399));
  expect(shown?.isLoadScreen).toBe(false);
  act(() => jest.advanceTimersByTime(1));
  expect(shown?.isLoadScreen).toBe(true);
  page.disappear();
  expect(events).toEqual(["appear", "disappear"]);
  shown?.onBack();
  expect(Navigation.pop).toHaveBeenCalledWith("infocar");
  page.close();
});
