import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";

import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import type { PickerValue } from "../types";
import { OptionScreen } from "./OptionScreen";

const store = makeTestStore();
const option = (id: number, name: string, group_name: string) => ({ id, name, group_name });
restoreSlices(store, {
  dictionaries: {
    options: { 3: option(3, "Люк", "Салон"), 4: option(4, "Камера", "Обзор"), 5: option(5, "Датчики", "Обзор") },
  },
});

const KNOWN = { 3: { id: 3, title: "Люк" } };

test.each<[what: string, presses: string[], told: PickerValue | undefined]>([
  ["hands back what is ticked", ["Камера", "Люк", "Сохранить"], { type: { 4: expect.objectContaining({ id: 4 }) } }],
  ["hands back that nothing is", ["Люк", "Сохранить"], { type: {} }],
  ["forgets the field when cleared", ["Очистить", "Сохранить"], { type: undefined }],
  ["keeps the field when left", ["Камера", "Назад"], undefined],
])("the list of equipment %s", async (_what, presses, told) => {
  const onChange = jest.fn();
  const pop = jest.fn();
  const stack = { push: jest.fn(), pop, popToTop: jest.fn() };
  render(
    <StoreProvider store={store}>
      <OptionScreen currentValue={{ type: KNOWN }} onChange={onChange} stack={stack} />
    </StoreProvider>,
  );
  expect((await screen.findAllByRole("checkbox")).length).toBe(3);
  expect(screen.getAllByRole("heading", { level: 2 }).map(({ textContent }) => textContent)).toEqual([
    "Салон",
    "Обзор",
  ]);
  for (const name of presses) {
    const pressed = screen.queryByRole("checkbox", { name }) ?? screen.getByRole("button", { name });
    const before = pressed.getAttribute("aria-checked");
    fireEvent.click(pressed);
    // The header acts a frame later.
    await act(() => new Promise<void>((resolve) => requestAnimationFrame(() => resolve())));
    if (before) await screen.findByRole("checkbox", { name, checked: before === "false" });
  }
  await waitFor(() => expect(pop).toHaveBeenCalledTimes(1));
  if (told) expect(onChange).toHaveBeenCalledWith(told);
  else expect(onChange).not.toHaveBeenCalled();
});
