import { act, fireEvent, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { CustomToast, type CustomToastHandle, type ToastContent } from "./CustomToast";

let told: string[] = [];
const note = (what: string) => () => void told.push(what);
beforeEach(() => {
  jest.useFakeTimers();
  told = [];
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function setUp() {
  const ref = createRef<CustomToastHandle>();
  const { container, unmount } = render(<CustomToast ref={ref} />);
  const place = container.firstElementChild;
  return {
    unmount,
    open(content: ToastContent) {
      act(() => ref.current?.handleOpen(content));
      pass(0);
    },
    isShown: () => place instanceof HTMLElement && !place.inert,
  };
}

it("counts the time from the last opening, and tells that it has closed", () => {
  const { open, isShown } = setUp();
  open({ text: "Первое", onClose: note("first") });
  pass(2000);
  open({ text: "Второе", time: 0, onClose: note("second") });
  expect(screen.queryByText("Первое")).toBeNull();
  pass(3999);
  expect(isShown()).toBe(true);
  pass(1);
  expect([isShown(), told]).toEqual([false, []]);
  open({ text: "Третье" });
  pass(300);
  expect([isShown(), told]).toEqual([true, ["second"]]);
});

it("leaves the toast of another screen its own time", () => {
  const [below, above] = [setUp(), setUp()];
  below.open({ text: "Снизу", time: 1000 });
  above.open({ text: "Сверху", time: 3000 });
  pass(1000);
  expect([below.isShown(), above.isShown()]).toEqual([false, true]);
});

it("acts on every press, but closes only once", () => {
  const { open, isShown } = setUp();
  open({ text: "Поиск сохранён", onAction: note("action"), onClose: note("close") });
  const strip = screen.getByRole("button", { name: "Поиск сохранён" });
  fireEvent.click(strip);
  fireEvent.click(strip);
  expect([isShown(), told]).toEqual([true, ["action", "close", "action"]]);
  fireEvent.click(screen.getByRole("button", { name: "Закрыть" }));
  pass(5000);
  expect([isShown(), told.length]).toEqual([false, 3]);
});

it("says nothing once its screen is gone", () => {
  const { open, unmount } = setUp();
  open({ text: "Готово", time: 100, onClose: note("close") });
  pass(200);
  unmount();
  pass(5000);
  expect(told).toEqual([]);
});
