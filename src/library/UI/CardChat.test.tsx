import { act, fireEvent, render, screen } from "@testing-library/react";
import { CardChat, type CardChatProps } from "./CardChat";

const onAction = jest.fn();
const draw = (props: Partial<CardChatProps>) => <CardChat id={7} lastMessage="Привет" onAction={onAction} {...props} />;

test("while someone types, dots come and go in place of the last message", () => {
  jest.useFakeTimers();
  const { rerender } = render(draw({}));
  const line = () => screen.getByText(/печатает|Привет/).textContent;
  const lines = [line()];
  for (const nameTypingUser of ["Олег", ""]) {
    rerender(draw({ isTyping: true, nameTypingUser }));
    lines.push(line());
    act(() => jest.advanceTimersByTime(600));
    lines.push(line());
    act(() => jest.advanceTimersByTime(1800));
    lines.push(line());
    rerender(draw({ nameTypingUser }));
  }
  expect(lines).toEqual([
    "Привет",
    ...["Олег печатает", "Олег печатает.", "Олег печатает"],
    ...["печатает", "печатает.", "печатает"],
  ]);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

test("a press tells which chat it was", () => {
  render(draw({ context_type: "car_buy", loginType: "phone" }));
  fireEvent.click(screen.getByRole("button"));
  expect(onAction.mock.calls).toEqual([[{ id: 7, context_type: "car_buy", loginType: "phone" }]]);
});
