import { dialogs } from "./dialogs";

const dialog = () => document.querySelector<HTMLElement>('[role="alertdialog"]');
const button = (text: string) => [...document.querySelectorAll("button")].find((each) => each.textContent === text);
const press = (key: string, shiftKey = false) => {
  for (const type of ["keydown", "keyup"])
    (document.activeElement ?? document.body).dispatchEvent(
      new KeyboardEvent(type, { key, shiftKey, bubbles: true, cancelable: true }),
    );
};

beforeEach(() => {
  document.body.innerHTML = '<div id="root"><input /></div>';
  document.querySelector("input")?.focus();
});

test("alerts come one after the other, hold the focus and give it back", () => {
  const done = jest.fn();
  dialogs.alert("Первый", "", [{ text: "Да", onPress: done }, { text: "Нет" }]);
  dialogs.alert("Второй", "", []);

  expect(dialog()?.textContent).toContain("Первый");
  expect(document.getElementById("root")?.hasAttribute("inert")).toBe(true);
  const focused = ["Tab", "Tab", "Tab"].map((key) => {
    press(key);
    return document.activeElement?.textContent;
  });
  expect(focused).toEqual(["Да", "Нет", "Да"]);

  press("Escape");
  expect(dialog()?.textContent).toContain("Первый");
  button("Да")?.click();
  expect(done).toHaveBeenCalledTimes(1);
  expect(dialog()?.textContent).toContain("Второй");
  button("OK")?.click();
  expect(dialog()).toBeNull();
  expect(document.querySelector("[inert]")).toBeNull();
  expect(document.activeElement).toBe(document.querySelector("input"));
});

test("the end of the long press that asked presses nothing, inside or outside", () => {
  const done = jest.fn();
  const ask = () => dialogs.alert("Что сделать?", "", [{ text: "Удалить", onPress: done }], { cancelable: true });
  const release = (at?: Element | null) => at?.dispatchEvent(new MouseEvent("click", { detail: 1, bubbles: true }));
  const touch = (at?: Element | null) => {
    at?.dispatchEvent(new Event("pointerdown", { bubbles: true }));
    release(at);
  };
  jest.useFakeTimers();
  ask();
  release(button("Удалить"));
  release(dialog()?.parentElement);
  // Neither does the second press of a double one.
  touch(dialog()?.parentElement);
  expect(dialog()).not.toBeNull();
  jest.advanceTimersByTime(300);
  touch(dialog()?.parentElement);
  expect(dialog()).toBeNull();
  expect(done).not.toHaveBeenCalled();
  ask();
  touch(button("Удалить"));
  expect(done).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test("a button that fails doesn't keep the next alert away", () => {
  const failed = jest.fn((event: ErrorEvent) => event.preventDefault());
  window.addEventListener("error", failed);
  const fail = () => {
    throw new Error("failed");
  };
  dialogs.alert("Первый", "", [{ text: "Да", onPress: fail }]);
  dialogs.alert("Второй", "", []);
  button("Да")?.click();
  window.removeEventListener("error", failed);
  expect(failed).toHaveBeenCalledTimes(1);
  expect(dialog()?.textContent).toContain("Второй");
  button("OK")?.click();
});

test("a sheet reports the place of the option, and its cancel option when left", () => {
  const picked = jest.fn();
  const sheet = { title: "Фото", options: ["Камера", "Галерея", "Отмена"], cancelButtonIndex: 2 };
  dialogs.actionSheet(sheet, picked);
  button("Галерея")?.click();
  dialogs.actionSheet(sheet, picked);
  press("Escape");
  expect(picked.mock.calls).toEqual([[1], [2]]);
});
