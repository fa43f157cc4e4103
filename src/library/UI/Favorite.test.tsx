import { act, fireEvent, render, screen } from "@testing-library/react";
import { Favorite } from "./Favorite";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it("acts a moment after the press, unless it is gone by then", () => {
  const onAction = jest.fn();
  const { unmount } = render(<Favorite onAction={onAction} />);
  const heart = screen.getByRole("button");
  fireEvent.click(heart);
  expect(onAction).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(10));
  expect(onAction).toHaveBeenCalledTimes(1);
  fireEvent.click(heart);
  unmount();
  jest.advanceTimersByTime(10);
  expect(onAction).toHaveBeenCalledTimes(1);
});
