import { act, fireEvent, render, screen } from "@testing-library/react";
import { ReasonsForm } from "./ReasonsForm";

test("a reason that can't be described is sent as it is, also where the server asks for a description", async () => {
  const onSend = jest.fn();
  const reason = { id: 1, name: "Автомобиль уже продан", isDescriptionRequired: true };
  render(<ReasonsForm reasons={[reason]} onSend={onSend} />);
  fireEvent.click(screen.getByRole("checkbox"));
  await screen.findByRole("checkbox", { checked: true });
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Отправить" })));
  expect(onSend).toHaveBeenCalledWith([{ id: 1, description: "" }]);
});
