import { render } from "@testing-library/react";
import { SpecialForms } from "./SpecialForms";

test.each([
  ["no figures", {}, "УслугаУточняйте"],
  ["a figure without a value", { item1: { title: "от 5 ₽" } }, "Услугаот 5 ₽Уточняйте"],
  ["a figure", { item2: { title: "3 дня", value: "Срок" } }, "Услуга3 дняСрок"],
  ["a value without a figure", { item2: { value: "Срок" } }, "Услуга"],
])("with %s it says what is known", (_, figures, expected) => {
  const { container } = render(<SpecialForms title="Услуга" empty="Уточняйте" onAction={() => {}} {...figures} />);
  expect(container.textContent).toBe(`${expected}Обсудить с помощником`);
});
