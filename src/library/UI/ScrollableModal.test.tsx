import { act, fireEvent, render, screen } from "@testing-library/react";
import { grow, ScrollableModal } from "./ScrollableModal";
import { Text } from "./Text";

it("tells that the user closes it, not that its owner does, and leaves nothing behind", () => {
  jest.useFakeTimers();
  const onCloseModal = jest.fn();
  const draw = (isShow: boolean) => (
    <ScrollableModal
      isShow={isShow}
      scrollEnabled={false}
      onCloseModal={onCloseModal}
      renderContent={(body, bottom) => (
        <>
          {body(() => (
            <Text>Тело</Text>
          ))}
          {bottom()}
        </>
      )}
    />
  );
  const { rerender } = render(draw(false));
  expect(screen.queryByTestId("modal")).toBeNull();
  rerender(draw(true));
  expect(screen.getByTestId("modal").textContent).toBe("Тело");
  fireEvent.click(screen.getByTestId("backdrop"));
  fireEvent.keyUp(document.body, { key: "Escape" });
  expect(onCloseModal).toHaveBeenCalledTimes(2);
  rerender(draw(false));
  act(() => jest.runAllTimers());
  expect(screen.queryByTestId("modal")).toBeNull();
  expect(onCloseModal).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

it.each([
  [0, 399.6, 400],
  [400, 398, 398],
  [402, 400, 402],
  [400, 397, 400],
  [400, 460, 460],
])("%d high and measured as %d, a part becomes %d", (known, measured, expected) => {
  expect(grow(known, measured)).toBe(expected);
});
