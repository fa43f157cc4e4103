import { fireEvent, render, screen } from "@testing-library/react";
import { Text } from "react-native";
import { Zoom } from "./Zoom";

test("the row of photos stands still from the second finger on, and as long as a photo is large", () => {
  const onZoom = jest.fn();
  render(
    <Zoom width={400} height={800} onZoom={onZoom}>
      <Text>Фото</Text>
    </Zoom>,
  );
  const photo = screen.getByText("Фото");
  /** Tells where the fingers are now. */
  const hold = (event: "touchStart" | "touchMove" | "touchEnd", ...places: number[]) => {
    const touches = places.map((pageX, identifier) => ({
      identifier,
      target: photo,
      pageX,
      pageY: 100,
      clientX: pageX,
    }));
    const changedTouches = touches.length > 0 ? touches : [{ identifier: 0, target: photo, pageX: 0, pageY: 0 }];
    fireEvent[event](photo, { touches, targetTouches: touches, changedTouches });
    return onZoom.mock.lastCall?.[0];
  };
  expect(hold("touchStart", 100)).toBe(false);
  expect(hold("touchStart", 100, 200)).toBe(true);
  expect(hold("touchEnd")).toBe(false);
  hold("touchStart", 100, 200);
  hold("touchMove", 50, 250);
  expect(hold("touchEnd")).toBe(true);
});
