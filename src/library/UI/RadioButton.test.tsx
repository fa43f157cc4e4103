import { fireEvent, render, screen } from "@testing-library/react";
import { type ChoiceMap, RadioButton, type RadioItem } from "./RadioButton";

const items: RadioItem[] = ["Любая", "Механика", "Автомат", "Робот"].map((text, id) => ({ id, text }));
const [any, manual, automatic, robot] = items;
const mapOf = (...chosen: typeof items): ChoiceMap => Object.fromEntries(chosen.map((item) => [item.id, item]));
const chosenOf = (role: string) => screen.queryAllByRole(role, { checked: true }).map(({ textContent }) => textContent);

test.each<[string, ChoiceMap | undefined, RadioItem, ChoiceMap]>([
  ["adds to what is chosen", mapOf(manual), automatic, mapOf(manual, automatic)],
  ["takes back what was chosen", mapOf(manual, automatic), automatic, mapOf(manual)],
  ["takes the place of `any`", mapOf(any), robot, mapOf(robot)],
  ["`any` takes the place of all", mapOf(manual, robot), any, mapOf(any)],
  ["`any` can't be taken back", mapOf(any), any, mapOf(any)],
  ["starts a choice", undefined, robot, mapOf(robot)],
])("of several: %s", (_what, value, pressed, next) => {
  const before = { ...value };
  const onValueChange = jest.fn();
  render(<RadioButton isAnyValue items={items} value={value} onValueChange={onValueChange} />);
  expect(chosenOf("checkbox")).toEqual(Object.values(before).map((item) => item?.text));
  fireEvent.click(screen.getByText(pressed.text));
  expect(onValueChange.mock.calls).toEqual([[next]]);
  expect({ ...value }).toEqual(before);
});

test("of one: ids are compared with their type, and the first may stand for no choice", () => {
  const onValueChange = jest.fn();
  const { rerender } = render(<RadioButton isDefaultFirst items={items} onValueChange={onValueChange} />);
  expect(chosenOf("radio")).toEqual([any.text]);
  rerender(<RadioButton isDefaultFirst items={items} value={automatic} onValueChange={onValueChange} />);
  expect(chosenOf("radio")).toEqual([automatic.text]);
  fireEvent.click(screen.getByText(automatic.text));
  expect(onValueChange.mock.calls).toEqual([[automatic]]);

  rerender(<RadioButton items={items} value={{ ...automatic, id: "2" }} />);
  expect(chosenOf("radio")).toEqual([]);
});
