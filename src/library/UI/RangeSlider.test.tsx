import { act, fireEvent, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { RangeSlider, type RangeSliderHandle, type RangeSliderProps } from "./RangeSlider";

it("moves each thumb up to the other one, and is set from outside without a word", () => {
  const ref = createRef<RangeSliderHandle>();
  const [change, finish] = [jest.fn(), jest.fn()];
  const props: RangeSliderProps = {
    ref,
    min: 0,
    max: 100,
    step: 30,
    values: [30, 60],
    renderLabel: (values) => values.join("–"),
    onValuesChange: change,
    onValuesChangeFinish: finish,
  };
  const { rerender } = render(<RangeSlider {...props} />);
  const press = (thumb: number, key: string) => fireEvent.keyDown(screen.getAllByRole("slider")[thumb], { key });

  press(0, "End");
  press(0, "ArrowRight");
  expect([change.mock.calls, finish.mock.calls]).toEqual([[[[60, 60]]], [[[60, 60]]]]);
  press(1, "ArrowRight");
  press(1, "ArrowRight");
  expect(change.mock.calls.slice(1)).toEqual([[[60, 90]], [[60, 100]]]);
  expect(screen.getByText("60–100")).toBeTruthy();

  act(() => ref.current?.changeValues([0, 30]));
  expect(screen.getByText("0–30")).toBeTruthy();
  rerender(<RangeSlider {...props} max={200} />);
  act(() => ref.current?.resetValuesToMinMax());
  expect(screen.getByText("0–200")).toBeTruthy();
  expect(change).toHaveBeenCalledTimes(3);
});
