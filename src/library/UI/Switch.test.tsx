import { fireEvent, render, screen } from "@testing-library/react";
import { Switch } from "./Switch";

test("shows what the user did, and takes its owner's value only when that changes", () => {
  const onValueChange = jest.fn();
  const draw = (value?: boolean, initValue?: boolean) => (
    <Switch value={value} initValue={initValue} onValueChange={onValueChange} />
  );
  const isOn = () => screen.getByRole<HTMLInputElement>("switch").checked;

  const { rerender, unmount } = render(draw(true, true));
  expect(isOn()).toBe(true);
  fireEvent.click(screen.getByRole("switch"));
  expect(onValueChange.mock.calls).toEqual([[false]]);
  rerender(draw(true, true));
  expect(isOn()).toBe(false);
  rerender(draw(false));
  rerender(draw(true));
  expect(isOn()).toBe(true);

  unmount();
  render(draw(true));
  expect(isOn()).toBe(false);
});
