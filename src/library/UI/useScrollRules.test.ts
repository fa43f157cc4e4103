import { cleanup, renderHook } from "@testing-library/react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import { useScrollRules } from "./useScrollRules";

type Rules = Parameters<typeof useScrollRules>[0];

const VIEW = { current: { getScrollableNode: () => "node" } };

/** What is called at each offset of a list that is 3000 long in a window of 800. */
function scroll(offsets: number[], rules: Partial<Rules> = {}): string[] {
  const calls: string[] = [];
  const note = (name: string) => () => void calls.push(name);
  const all = { onUploadNext: note("next"), onDown: note("down"), onUp: note("up") };
  const given = { ...all, distUpload: 2, axis: "y", pagingAxis: "y", ...rules } as const;
  const { result } = renderHook(() => useScrollRules(given, VIEW));
  return offsets.map((y, index) => {
    calls.length = 0;
    const nativeEvent = {
      contentOffset: { x: 0, y },
      contentSize: { width: 390, height: 3000 },
      layoutMeasurement: { width: 390, height: 800 },
    };
    const event: Partial<NativeSyntheticEvent<Partial<NativeScrollEvent>>> = { nativeEvent, timeStamp: index * 16 };
    result.current(event as NativeSyntheticEvent<NativeScrollEvent>);
    return calls.join();
  });
}

const onlyPaging = { onDown: undefined, onUp: undefined };

test("more is asked for with every step forward in the last two screens, never on the way back", () => {
  expect(scroll([1400, 1401, 1500, 1500, 1450], onlyPaging)).toEqual(["", "next", "next", "", ""]);
  expect(scroll([1, 2], { ...onlyPaging, distUpload: 5 })).toEqual(["next", "next"]);
  expect(scroll([2000], { ...onlyPaging, pagingAxis: "x" })).toEqual([""]);
});

test("a direction is told once, away from the ends, and standing still is none", () => {
  const directions = { onUploadNext: undefined };
  expect(scroll([50, 101, 300, 300, 280, 270, 400], directions)).toEqual(["", "down", "", "", "up", "", "down"]);
  expect(scroll([2200, 2180, 2140], directions)).toEqual(["down", "", "up"]);
});

test("an animated event that the system drives is attached to the view, and the rules go on", () => {
  const calls: unknown[] = [];
  // On phones `Animated.event` is an object, though its type says otherwise.
  const event: object = {
    __attach: (...args: unknown[]) => calls.push(["attach", ...args]),
    __detach: (...args: unknown[]) => calls.push(["detach", ...args]),
    __getHandler: () => () => calls.push("listeners"),
  };
  const onScroll = event as Rules["onScroll"];
  expect(scroll([1401, 2500], { ...onlyPaging, onScroll })).toEqual(["next", "next"]);
  cleanup();
  expect(calls).toEqual([["attach", "node", "onScroll"], "listeners", "listeners", ["detach", "node", "onScroll"]]);
});
