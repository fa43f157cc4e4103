import { act, fireEvent, render, screen } from "@testing-library/react";
import { Keyboard } from "react-native";
import { images } from "@/library/theme";
import { Header } from "./Header";

test("a side button hides the keyboard and acts in the next frame; one without an action does neither", () => {
  jest.useFakeTimers();
  const dismiss = jest.spyOn(Keyboard, "dismiss").mockImplementation();
  const onAction = jest.fn();
  render(<Header leftItem={{ icon: images.IC_ARROW_LEFT, onAction }} rightItem={{ text: "Сброс" }} />);

  fireEvent.click(screen.getByRole("button", { name: "Сброс" }));
  expect(dismiss).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole("button", { name: "Назад" }));
  expect(dismiss).toHaveBeenCalledTimes(1);
  expect(onAction).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  expect(onAction.mock.calls).toEqual([[]]);
  jest.useRealTimers();
});
