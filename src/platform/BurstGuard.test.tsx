import { act, fireEvent, render, screen } from "@testing-library/react";
import { BurstGuard } from "./BurstGuard";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const guard = () => screen.queryByTestId("pressGuard");
/** Presses again and again, and tells when a press got through. */
function pressEvery(ms: number): number {
  for (let passed = ms; passed < 5000; passed += ms) {
    act(() => jest.advanceTimersByTime(ms));
    const target = guard();
    if (!target) return passed;
    const touch = { target, identifier: 1, clientX: 5, clientY: 5, pageX: 5, pageY: 5 };
    fireEvent.touchStart(target, { touches: [touch], changedTouches: [touch] });
    fireEvent.touchEnd(target, { touches: [], changedTouches: [touch] });
  }
  return Infinity;
}

test("a burst of presses doesn't get through, but who goes on pressing does", () => {
  const { rerender } = render(<BurstGuard isNew shown="sheet" />);
  expect(pressEvery(200)).toBe(1000);
  rerender(<BurstGuard shown="next" />);
  expect(pressEvery(350)).toBe(1050);
  rerender(<BurstGuard shown="last" />);
  expect(pressEvery(550)).toBe(550);
});
