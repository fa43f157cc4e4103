import { act, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { Button } from "./Button";
import { PeekingSheet } from "./Sheet";
import { Text } from "./Text";

const COLLAPSED = 100;
/** How far the sheet can be drawn up. */
const TRAVEL = 200;

beforeAll(() => {
  jest.useFakeTimers();
  window.ResizeObserver = class {
    constructor(private readonly tell: ResizeObserverCallback) {}
    observe(target: Element) {
      this.tell([{ target } as ResizeObserverEntry], this);
    }
    unobserve() {}
    disconnect() {}
  };
  jest.spyOn(HTMLElement.prototype, "offsetHeight", "get").mockReturnValue(COLLAPSED + TRAVEL);
});
afterAll(() => jest.useRealTimers());

const onWrite = jest.fn();

function Peeking() {
  const [isOpen, setOpen] = useState(false);
  return (
    <PeekingSheet
      isOpen={isOpen}
      peek={COLLAPSED}
      onOpen={() => setOpen(true)}
      onDismiss={() => setOpen(false)}
      handle={<Button simple text="Написать" onAction={onWrite} />}
    >
      <Text>{isOpen ? "Открыто" : "Закрыто"}</Text>
    </PeekingSheet>
  );
}

beforeEach(() => {
  onWrite.mockClear();
  render(<Peeking />);
  act(() => jest.runAllTimers());
});

const isOpen = () => screen.queryByText("Открыто") !== null;

/** Moves a finger over these distances upwards, each step in so many milliseconds. */
function drag(path: number[], ms: number) {
  const target = screen.getByText("Написать");
  const send = (type: "touchStart" | "touchMove" | "touchEnd", up: number) => {
    const touch = { target, identifier: 1, clientX: 50, clientY: 500 - up, pageX: 50, pageY: 500 - up };
    fireEvent[type](target, { touches: type === "touchEnd" ? [] : [touch], changedTouches: [touch] });
  };
  send("touchStart", 0);
  for (const up of path) {
    jest.advanceTimersByTime(ms);
    send("touchMove", up);
  }
  send("touchEnd", path[path.length - 1]);
  // A mouse also clicks what lies under it then.
  fireEvent.click(target);
  expect(onWrite).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(0));
}

const SLOW = 90;
const FAST = 10;

test.each<[what: string, path: number[], ms: number, opens: boolean]>([
  ["slowly to 60 %", [60, 120], SLOW, true],
  ["slowly to exactly half way", [50, 100], SLOW, false],
  ["with a throw that ends early", [20, 40], FAST, true],
  ["far up, then thrown down", [180, 160], FAST, false],
])("a finger that draws it up %s: %j in steps of %i ms; open: %s", (_what, path, ms, opens) => {
  drag(path, ms);
  expect(isOpen()).toBe(opens);
});

test("a press on what stays in sight is no drag", () => {
  fireEvent.click(screen.getByText("Написать"));
  expect(onWrite).toHaveBeenCalledTimes(1);
});

test("an open sheet is drawn down again, or closed by a press beside it", () => {
  drag([60, 120], SLOW);
  drag([-60, -120], SLOW);
  expect(isOpen()).toBe(false);
  drag([60, 120], SLOW);
  fireEvent.click(screen.getByTestId("backdrop"));
  expect(isOpen()).toBe(false);
  expect(screen.queryByTestId("backdrop")).toBeNull();
});
