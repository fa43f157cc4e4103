import { back } from "./back";
import { dialogs } from "./dialogs";
import type { Off } from "./types";

const pressEscape = () => {
  for (const type of ["keydown", "keyup"])
    document.body.dispatchEvent(new KeyboardEvent(type, { key: "Escape", bubbles: true }));
};

let asked: string[] = [];
let offs: Off[] = [];
const listen = (name: string, isHandled: boolean) => {
  const off = back.listen(() => {
    asked.push(name);
    return isHandled;
  });
  offs.push(off);
  return off;
};

beforeEach(() => {
  asked = [];
});
afterEach(() => {
  for (const off of offs) off();
  offs = [];
});

test("asks the newest first until one handles the press, as often as it comes", () => {
  listen("first", true);
  const off = listen("second", true);
  listen("third", false);

  pressEscape();
  expect(asked).toEqual(["third", "second"]);
  off();
  pressEscape();
  expect(asked).toEqual(["third", "second", "third", "first"]);
});

test("a dialog takes the press before the screens do, but not the press that opened it", () => {
  const cancelled = jest.fn();
  const isOpen = () => document.querySelector('[role="alertdialog"]') !== null;
  offs.push(
    back.listen(() => {
      asked.push("screen");
      dialogs.alert("Выйти?", "", [{ text: "Отмена", style: "cancel", onPress: cancelled }], { cancelable: true });
      return true;
    }),
  );

  pressEscape();
  expect(isOpen()).toBe(true);
  pressEscape();
  expect(isOpen()).toBe(false);
  expect(cancelled).toHaveBeenCalledTimes(1);
  expect(asked).toEqual(["screen"]);
});
