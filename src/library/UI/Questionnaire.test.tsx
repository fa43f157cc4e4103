import { act, fireEvent, render, screen } from "@testing-library/react";
import { Questionnaire, type QuestionStep } from "./Questionnaire";

it("runs the answer at once and leads to the next question after the fade", () => {
  jest.useFakeTimers();
  const onSelect = jest.fn();
  const next: QuestionStep = { title: "Какой?", options: [{ key: "new", title: "Новый", onSelect }] };
  const steps = { title: "Купите другой?", options: [{ key: "yes", title: "Да", onSelect, nextStep: next }] };
  render(<Questionnaire steps={steps} />);
  fireEvent.click(screen.getByText("Да"));
  expect(onSelect).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(499));
  expect(screen.queryByText("Какой?")).toBeNull();
  act(() => jest.advanceTimersByTime(1));
  fireEvent.click(screen.getByText("Новый"));
  act(() => jest.runAllTimers());
  expect(onSelect).toHaveBeenCalledTimes(2);
  expect(screen.getByRole("radio", { checked: true }).textContent).toBe("Новый");
  jest.useRealTimers();
});
