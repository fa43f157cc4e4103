import { act, fireEvent, render, screen } from "@testing-library/react";
import { Description } from "./Description";

const LINE = 24;

test.each([
  [8, false],
  [9, true],
])("a text of %i lines can be unfolded: %s", (lines, isLong) => {
  jest.useFakeTimers();
  window.ResizeObserver = class {
    constructor(private readonly tell: ResizeObserverCallback) {}
    observe(target: Element) {
      this.tell([{ target } as ResizeObserverEntry], this);
    }
    unobserve() {}
    disconnect() {}
  };
  jest.spyOn(HTMLElement.prototype, "offsetHeight", "get").mockReturnValue(lines * LINE);
  render(<Description description="Текст" />);
  act(() => jest.runAllTimers());
  jest.useRealTimers();
  const more = () => screen.queryByRole("button")?.textContent;
  expect(more()).toBe(isLong ? "Посмотреть все" : undefined);
  if (!isLong) return;
  for (const next of ["Скрыть", "Посмотреть все"]) {
    fireEvent.click(screen.getByRole("button"));
    expect(more()).toBe(next);
  }
});
