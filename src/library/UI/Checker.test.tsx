import { act, fireEvent, render, screen } from "@testing-library/react";
import { Checker, type CheckerProps } from "./Checker";
import { MultiStateChecker } from "./MultiStateChecker";
import { SelectedText } from "./SelectedText";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const pass = () => act(() => jest.runOnlyPendingTimers());

function setUp(props: CheckerProps) {
  const onValueChange = jest.fn();
  const { container, unmount } = render(<Checker title="Седан" {...props} onValueChange={onValueChange} />);
  return { onValueChange, unmount, row: screen.getByRole("checkbox"), box: container.querySelector("img") };
}

it("flips once, a tick after the press, wherever it was pressed", () => {
  const { onValueChange, row, box } = setUp({ value: true });
  expect([row.getAttribute("aria-checked"), row.textContent]).toEqual(["true", "Седан"]);
  for (const press of [() => fireEvent.click(box ?? row), () => fireEvent.keyDown(row, { key: " " })]) {
    press();
    expect(onValueChange).not.toHaveBeenCalled();
    pass();
    expect(onValueChange.mock.calls).toEqual([[false]]);
    onValueChange.mockClear();
  }
});

it("tells nothing once it is gone, nor as a placeholder", () => {
  const { onValueChange, unmount, row } = setUp({});
  fireEvent.click(row);
  unmount();
  const dummy = setUp({ isDummy: true });
  fireEvent.click(dummy.row);
  pass();
  expect([onValueChange, dummy.onValueChange].map((each) => each.mock.calls)).toEqual([[], []]);
});

it("a box for several reports the state that was pressed", () => {
  const onValueChange = jest.fn();
  render(<MultiStateChecker value="partiallyChecked" aria-label="Регион" onValueChange={onValueChange} />);
  const box = screen.getByRole("checkbox", { name: "Регион" });
  expect(box.getAttribute("aria-checked")).toBe("mixed");
  fireEvent.click(box);
  pass();
  expect(onValueChange.mock.calls).toEqual([["partiallyChecked"]]);
});

it.each([
  ["Автомобиль авто", " АВТО ", "Авто"],
  ["a.b", ".", "."],
  ["Седан", "купе", undefined],
  ["Седан", "", undefined],
])("in %s, %p sets off %p", (text, boldText, match) => {
  const { container } = render(<SelectedText text={text} boldText={boldText} boldStyle={{ color: "red" }} />);
  expect(container.textContent).toBe(text);
  expect(container.querySelector("span")?.textContent).toBe(match);
});
