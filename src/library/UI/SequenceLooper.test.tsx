import { act, render } from "@testing-library/react";
import { Text } from "react-native";
import { SequenceLooper } from "./SequenceLooper";

test("shows one element more at each step, then none, and begins again", () => {
  jest.useFakeTimers();
  const { container } = render(
    <SequenceLooper
      elements={["а", "б", "в"]}
      placementAppearanceTimeout={250}
      renderPlacement={(element, index) => <Text>{element ?? index}</Text>}
    />,
  );
  const steps = [container.textContent];
  act(() => jest.advanceTimersByTime(20));
  for (let step = 0; step < 5; step++) {
    act(() => jest.advanceTimersByTime(250));
    steps.push(container.textContent);
  }
  expect(steps).toEqual(["012", "а12", "аб2", "абв", "012", "а12"]);
  jest.useRealTimers();
});
