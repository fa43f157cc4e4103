import { fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { Pressable } from "react-native";
import { BurstGuard, useBurstGuard } from "./BurstGuard";
import { dialogs } from "./dialogs";
import { links } from "./links";

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.runOnlyPendingTimers();
  jest.useRealTimers();
});

const onPay = jest.fn();

/** A press leads to another button, at the same place. */
function Steps() {
  const [step, setStep] = useState("cart");
  useBurstGuard(step);
  return step === "cart" ? (
    <Pressable testID="button" onPress={() => setStep("payment")} />
  ) : (
    <Pressable testID="button" onPress={onPay} />
  );
}

/** A browser makes a click of a touch, unless the page prevents it. */
function press(x: number): void {
  const target = screen.getByTestId("button");
  const touch = { target, identifier: 1, clientX: x, clientY: 5, pageX: x, pageY: 5 };
  fireEvent.touchStart(target, { touches: [touch], changedTouches: [touch] });
  if (fireEvent.touchEnd(target, { touches: [], changedTouches: [touch] })) fireEvent.click(target);
}

test.each([
  ["isn't pressed by the rest of a burst", [250, 250], 5, 0],
  ["can be pressed at once beside that place", [250], 60, 1],
  ["can be pressed there once it was seen", [850], 5, 1],
])("what has taken the place of a button %s", (_, pauses, x, times) => {
  onPay.mockClear();
  render(
    <BurstGuard>
      <Steps />
    </BurstGuard>,
  );
  jest.advanceTimersByTime(1000);
  press(5);
  for (const pause of pauses) {
    jest.advanceTimersByTime(pause);
    press(x);
  }
  expect(onPay).toHaveBeenCalledTimes(times);
});

test("a page outside of the app is opened once by a double press, and again by a later one", () => {
  const openWindow = jest.spyOn(window, "open").mockReturnValue(window);
  const open = () => void links.open(`${location.origin}/#a`);
  render(
    <BurstGuard>
      <Pressable testID="button" onPress={open} />
    </BurstGuard>,
  );
  for (const pause of [1000, 120, 1000]) {
    jest.advanceTimersByTime(pause);
    press(5);
  }
  expect(openWindow).toHaveBeenCalledTimes(2);
});

test("a question that was answered by a key isn't asked again by the next press of that key", () => {
  const ask = jest.fn(() => dialogs.alert("Удалить?", "", [{ text: "Нет" }]));
  render(
    <BurstGuard>
      <Pressable testID="button" onPress={ask} />
    </BurstGuard>,
  );
  const pressKey = () => {
    for (const type of ["keyDown", "keyUp"] as const) fireEvent[type](screen.getByTestId("button"), { key: "Enter" });
  };
  jest.advanceTimersByTime(1000);
  pressKey();
  fireEvent.click(screen.getByText("Нет"));
  pressKey();
  expect(ask).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1000);
  pressKey();
  expect(ask).toHaveBeenCalledTimes(2);
});
