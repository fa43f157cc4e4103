/*
 * Checks the slider from outside: what its field shows, and which callbacks it calls, in what
 * order and with what value. `setUp` renders it with callbacks that write to one list, and `heard`
 * empties that list, so an expectation covers just the calls since the last look.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { boundText, Slider, type SliderProps } from "./Slider";

/**
 * A call without a value leaves a tuple of one: an emptied field is told as `["text"]`.
 */
type Told = [name: string, value?: number];

function setUp(props: Partial<SliderProps>) {
  const told: Told[] = [];
  const note = (name: string) => (value?: number) => void told.push(value === undefined ? [name] : [name, value]);
  const all: SliderProps = {
    title: "Взнос",
    step: 10_000,
    minimumValue: 100_000,
    maximumValue: 5_000_000,
    initValue: 1_500_000,
    onValueChange: note("value"),
    input: { onChange: note("input") },
    onChangeText: note("text"),
    onSwipeStart: note("start"),
    onSwipeCancel: note("cancel"),
    ...props,
  };
  const { rerender } = render(<Slider {...all} />);
  const field = screen.getByRole<HTMLInputElement>("textbox");
  return {
    field,
    /** What was told since the last time. */
    heard: () => told.splice(0),
    type: (value: string) => fireEvent.change(field, { target: { value } }),
    key: (key: string) => fireEvent.keyDown(screen.getByRole("slider"), { key }),
    // Starts from the props of the first render, so a prop changed by an earlier update falls back
    // unless it is given again.
    update: (next: Partial<SliderProps>) => rerender(<Slider {...all} {...next} />),
  };
}

it("tells a typed number as it is and the value within the range, and shows that one afterwards", () => {
  const { field, heard, type } = setUp({});
  fireEvent.focus(field);
  type("5");
  expect(heard()).toEqual([
    ["value", 100_000],
    ["input", 100_000],
    ["text", 5],
  ]);
  expect(field.value).toBe("5");
  type("");
  expect(heard()).toEqual([["value", 100_000], ["input", 100_000], ["text"]]);
  expect(field.value).toBe("");
  // The field takes no more characters than the maximum needs: 9 for `5 000 000`. The second
  // number would need 10 with its spaces, so only the first is told.
  type("9999999");
  type("99999999");
  expect(heard()).toEqual([
    ["value", 5_000_000],
    ["input", 5_000_000],
    ["text", 9_999_999],
  ]);
  expect(field.value).toBe("9 999 999");
  fireEvent.blur(field);
  expect(field.value).toBe("5 000 000");
});

it("tells of a moved thumb in the order that forms rely on", () => {
  const { heard, key } = setUp({});
  // One step up from 1 500 000. The change tells the value before the input; the end of the
  // gesture tells both again the other way round, then the cancel.
  key("ArrowRight");
  const value = 1_510_000;
  expect(heard()).toEqual([
    ["start"],
    ["value", value],
    ["input", value],
    ["input", value],
    ["value", value],
    ["cancel", value],
  ]);
});

it("steps over multiples counted from zero, and stops at bounds that are none", () => {
  const { heard, key } = setUp({ minimumValue: 6, maximumValue: 40, step: 12, initValue: 6 });
  const walk = (name: string, times: number) =>
    Array.from({ length: times }, () => {
      key(name);
      return heard().at(-1)?.[1];
    });
  // From 6 the next value is 12 and not 18, as multiples count from zero. After 36 comes the bound
  // 40, since 48 is too much; a press at the bound yields no value.
  expect(walk("ArrowRight", 5)).toEqual([12, 24, 36, 40, undefined]);
  expect(walk("ArrowLeft", 5)).toEqual([36, 24, 12, 6, undefined]);
  expect(walk("End", 1)).toEqual([40]);
});

it("follows a lowered maximum and marks it for half a second", () => {
  jest.useFakeTimers();
  const { heard, update } = setUp({});
  // The held 1 500 000 still fits here, so nothing is told; only the next maximum pushes it down.
  update({ maximumValue: 2_000_000 });
  expect(heard()).toEqual([]);
  update({ maximumValue: 1_200_000 });
  expect(heard()).toEqual([
    ["value", 1_200_000],
    ["input", 1_200_000],
    ["text", 1_200_000],
  ]);
  const mark = () => getComputedStyle(screen.getByText("1,2 млн").previousElementSibling ?? document.body).opacity;
  // 499 ms and then one more test both sides of the 500 ms for which a bound stays marked.
  act(() => jest.advanceTimersByTime(499));
  expect(mark()).toBe("1");
  act(() => jest.advanceTimersByTime(1));
  expect(mark()).toBe("0");
  jest.useRealTimers();
});

it("tells of a raised minimum, but not into a number that is being typed", () => {
  const { field, heard, type, update } = setUp({ initValue: 150_000 });
  fireEvent.focus(field);
  type("2");
  heard();
  update({ minimumValue: 200_000 });
  expect(heard()).toEqual([]);
  // The held 2 is below the new minimum, but is only raised once the field is left.
  fireEvent.blur(field);
  expect(heard()).toEqual([
    ["value", 200_000],
    ["input", 200_000],
    ["text", 200_000],
  ]);
});

it("takes its owner's value, but not in place of a number that is being typed", () => {
  const { field, heard, type, update } = setUp({ value: 150_000 });
  fireEvent.focus(field);
  type("5");
  // The owner keeps what he was told.
  update({ value: 100_000 });
  // 100 000 is what the typed 5 was clamped to and reported as, so getting it back changes
  // nothing. 300 000 differs from it and replaces the 5, without being told back.
  expect(field.value).toBe("5");
  heard();
  update({ value: 300_000 });
  expect([field.value, heard()]).toEqual(["300 000", []]);
});

it("has nothing to drag or type in a range of one value", () => {
  const { field } = setUp({ minimumValue: 5, maximumValue: 5, plural: () => "лет" });
  expect(screen.queryByRole("slider")).toBeNull();
  expect(field.readOnly).toBe(true);
  expect(screen.getByText("лет").parentElement?.textContent).toBe("5лет");
});

// Exactly a million is written in full; above it, the bound is rounded to tenths of a million, so
// 1 250 000 becomes 1,3.
it.each([
  [1_000_000, "1 000 000"],
  [1_000_001, "1 млн"],
  [1_250_000, "1,3 млн"],
  [12_000_000, "12 млн"],
])("writes the bound %d as %s", (bound, text) => {
  expect(boundText(bound)).toBe(text);
});
