/*
 * Plays touches on `SliderControl` and checks which thumb moves and what the callbacks are told.
 * `Owner` holds the values and passes each change back as a prop, while its calls go to one list
 * as text. Sizes are faked first, since jsdom has no layout; `setUp` then renders and returns a
 * function that plays one gesture and hands back its calls.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { SliderControl, THUMB } from "./SliderControl";

/** A track on which a value of 1 is a point wide. */
const LENGTH = 100;

beforeAll(() => {
  jest.useFakeTimers();
  // Calls back as soon as an element is observed, so the control gets its width without a real
  // layout.
  window.ResizeObserver = class {
    constructor(private readonly tell: ResizeObserverCallback) {}
    observe(target: Element) {
      const entry = { target } as ResizeObserverEntry;
      this.tell([entry], this);
    }
    unobserve() {}
    disconnect() {}
  };
  // With a thumb's width added, the middle of the thumb has 100 points to travel, one for each
  // value.
  jest.spyOn(HTMLElement.prototype, "offsetWidth", "get").mockReturnValue(LENGTH + THUMB);
});
afterAll(() => jest.useRealTimers());

interface OwnerProps {
  initial: number[];
  step: number;
  tell(what: string): void;
}

function Owner({ initial, step, tell }: OwnerProps) {
  const [values, setValues] = useState<readonly number[]>(initial);
  return (
    <SliderControl
      values={values}
      min={0}
      max={LENGTH}
      step={step}
      selectedColor="blue"
      unselectedColor="gray"
      onStart={() => tell("start")}
      onChange={(next) => {
        tell(next.join());
        setValues(next);
      }}
      onEnd={(last) => tell(`end ${last}`)}
    />
  );
}

function setUp(initial: number[], step = 10) {
  const told: string[] = [];
  render(<Owner initial={initial} step={step} tell={(what) => told.push(what)} />);
  act(() => jest.runAllTimers());
  const target = screen.getAllByRole("slider")[0];
  const at = (value: number, down: number) => {
    // At value 0 the middle of the thumb lies half a thumb from the left edge, hence the shift.
    const [x, y] = [value + THUMB / 2, 300 + down];
    return { target, identifier: 1, clientX: x, clientY: y, pageX: x, pageY: y };
  };
  /** Moves a finger over these values, and so many points down at the end. */
  return (path: number[], down = 0) => {
    const [first, ...rest] = path;
    const send = (type: "touchStart" | "touchMove" | "touchEnd", value: number, y = 0) => {
      const touch = at(value, y);
      // A lifted finger is no longer among `touches`, only among `changedTouches`, as in a
      // browser.
      fireEvent[type](target, { changedTouches: [touch], touches: type === "touchEnd" ? [] : [touch] });
    };
    send("touchStart", first);
    for (const value of rest) send("touchMove", value, down);
    send("touchEnd", path.at(-1) ?? first, down);
    return told.splice(0);
  };
}

// In the first case the finger grips 5 points right of the thumb's middle: 66 means 61 and snaps
// to 60, 95 means 90, and 300 stops at the end, 100.
it.each<[what: string, values: number[], path: number[], down: number, told: string[]]>([
  [
    "a gripped thumb keeps its distance to the finger",
    [50],
    [55, 66, 95, 300],
    0,
    ["start", "60", "90", "100", "end 100"],
  ],
  ["a press beside it calls it there", [50], [88], 0, ["start", "90", "end 90"]],
  ["a press on it does nothing", [50], [52], 0, []],
  ["a finger that scrolls the page does nothing", [50], [90, 94], 40, []],
  ["but a gripped thumb may be left in any direction", [50], [50, 62], 40, ["start", "60", "end 60"]],
  [
    "the nearer of two thumbs moves, up to the other one",
    [20, 60],
    [20, 40, 90],
    0,
    ["start", "40,60", "60,60", "end 60,60"],
  ],
  ["of two at the end, the first can be taken back", [100, 100], [100, 80], 0, ["start", "80,100", "end 80,100"]],
  ["of two at the start, the second can be taken on", [0, 0], [0, 20], 0, ["start", "0,20", "end 0,20"]],
])("%s", (_what, values, path, down, told) => {
  expect(setUp(values)(path, down)).toEqual(told);
});

it("reaches an end that is no full step away", () => {
  // The last multiple of 30 is 90. 97 lies nearer to the end and gives 100; 93 lies nearer to 90
  // and goes back to it.
  expect(setUp([0], 30)([0, 97, 93])).toEqual(["start", "100", "90", "end 90"]);
});
