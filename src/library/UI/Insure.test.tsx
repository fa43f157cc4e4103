import { fireEvent, render, screen } from "@testing-library/react";
import { Insure } from "./Insure";

it("reports once that it is shown, and each choice under its field", () => {
  const [sendAnalytics, onChange] = [jest.fn(), jest.fn()];
  const { rerender } = render(<Insure sendAnalytics={sendAnalytics} />);
  const group = [{ value: "life", label: "Жизнь", price: 1000 }];
  rerender(<Insure sendAnalytics={sendAnalytics} radioGroup={group} field="insure" onChangeCallback={onChange} />);
  fireEvent.click(screen.getByRole("radio"));
  expect(sendAnalytics).toHaveBeenCalledTimes(1);
  expect(onChange.mock.calls).toEqual([[{ insure: "life" }]]);
});
