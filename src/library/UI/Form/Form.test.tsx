import { act, fireEvent, render, screen } from "@testing-library/react";
import { tell } from "@/platform/tell";
import { Validates, validatorCombiner } from "../../Validates";
import { Button } from "../Button";
import { FormField, useForm } from ".";

jest.mock("@/platform/tell", () => ({ tell: jest.fn() }));

interface Person {
  name: string;
  city?: string;
}

function PersonForm({ onSubmit, hasCity = true }: { onSubmit(person: Person): unknown; hasCity?: boolean }) {
  const { form, isSubmitting } = useForm<Person>({ initial: { name: "Анна" }, onSubmit });
  return (
    <>
      <FormField
        form={form}
        name="name"
        title="Имя"
        validate={validatorCombiner(Validates.required, Validates.validateName)}
      />
      {hasCity ? <FormField form={form} name="city" title="Город" validate={Validates.required} /> : null}
      <Button main aria-label="Отправить" isLoadBar={isSubmitting} onAction={form.submit} />
    </>
  );
}

const send = () => act(async () => void fireEvent.click(screen.getByRole("button", { name: "Отправить" })));
const field = (name: string) => screen.getByRole("textbox", { name });
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });

test("a form that should be sent shows what is wrong, then sends once what was typed last", async () => {
  let finish = () => {};
  const onSubmit = jest.fn(
    (_person: Person) =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  const { rerender } = render(<PersonForm onSubmit={onSubmit} />);
  type("Имя", "Анна1");
  expect(screen.queryByText(/Не верный|Обязательное/)).toBeNull();
  await send();
  expect(screen.getByText("Не верный формат заполнения")).toBeTruthy();
  expect(screen.getByText("Обязательное поле")).toBeTruthy();
  // Each fault is told with its field, and the first at once.
  expect(screen.getByRole("textbox", { description: "Обязательное поле" })).toBe(field("Город"));
  expect(jest.mocked(tell).mock.calls).toEqual([["Имя: Не верный формат заполнения"]]);

  type("Имя", "Ольга");
  expect(screen.queryByText("Не верный формат заполнения")).toBeNull();
  // A field that isn't shown isn't validated.
  rerender(<PersonForm onSubmit={onSubmit} hasCity={false} />);
  await send();
  await send();
  expect(onSubmit.mock.calls).toEqual([[{ name: "Ольга" }]]);
  await act(async () => finish());
  await send();
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

test("a field tells of its error as soon as the user leaves it", () => {
  render(<PersonForm onSubmit={jest.fn()} />);
  const city = field("Город");
  fireEvent.focus(city);
  expect(screen.queryByText("Обязательное поле")).toBeNull();
  fireEvent.blur(city);
  expect(screen.getByText("Обязательное поле")).toBeTruthy();
});
