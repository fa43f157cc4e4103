import { act, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { RestV2 } from "@/api";
import { ComplaintForm, type ComplaintFormHandle } from "./ComplaintForm";

test("what a guest is refused late doesn't close the form of the user he has become", async () => {
  jest.useFakeTimers();
  const refuse: (() => void)[] = [];
  const request = jest.spyOn(RestV2, "request").mockImplementation((() => {
    return new Promise((_resolve, reject) => refuse.push(() => reject({ ok: false, status: 401 })));
  }) as never);
  const form = createRef<ComplaintFormHandle>();
  const onError = jest.fn();
  render(<ComplaintForm ref={form} carUuid="a" onError={onError} />);
  await act(async () => refuse[0]());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(refuse).toHaveLength(2);

  request.mockResolvedValue({ reasons: [{ id: 1, name: "Автомобиль уже продан" }] } as never);
  await act(async () => form.current?.openForm());
  await act(async () => refuse[1]());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText("Автомобиль уже продан")).toBeTruthy();
  expect(onError).not.toHaveBeenCalled();
});
