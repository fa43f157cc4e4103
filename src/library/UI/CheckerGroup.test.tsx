import { fireEvent, render, screen } from "@testing-library/react";
import { CheckerGroup } from "./CheckerGroup";

const ELEMENTS = [
  { value: 1, label: "Базовая", price: 1234567.5 },
  { value: 2, label: "Полная" },
  { value: 0, label: "Никакой" },
];

it.each([
  [undefined, 2],
  ["insure", { insure: 2 }],
])("with the field %p tells a new choice once as %j", (field, told) => {
  const onChange = jest.fn();
  const { container } = render(<CheckerGroup elements={ELEMENTS} initialValue={1} field={field} onChange={onChange} />);
  expect(container.textContent).toContain("Базовая1 234 567,5\u00a0₽ ");
  for (const name of ["Базовая", "Полная", "Полная", "Никакой"]) fireEvent.click(screen.getByRole("radio", { name }));
  expect(onChange.mock.calls).toEqual([[told]]);
  expect(screen.getByRole("radio", { checked: true }).getAttribute("aria-label")).toBe("Полная");
});
