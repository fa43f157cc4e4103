/*
 * Checks which platform dialog Toast opens and with what, by mocking the dialogs and reading back
 * their arguments. Time is faked, so a hold passes by advancing the clock. The set of messages on
 * hold belongs to the Toast module and outlives a test, and clearing the mocks doesn't empty it. A
 * new test that uses `requestAlert` therefore needs a message text of its own.
 */
import { device } from "@/platform/device";
import { dialogs } from "@/platform/dialogs";
import type { AlertButton } from "@/platform/types";
import { Toast } from ".";

const alert = jest.spyOn(dialogs, "alert").mockImplementation();
const sheet = jest.spyOn(dialogs, "actionSheet").mockImplementation();
const short = jest.spyOn(dialogs, "toastShort").mockImplementation();

/**
 * Answers the latest alert, whose buttons are the third argument of the call. An unknown label
 * does nothing, so a test has to check the effect.
 */
const press = (text: string) => {
  const buttons: AlertButton[] = alert.mock.lastCall?.[2] ?? [];
  buttons.find((button) => button.text === text)?.onPress?.();
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => {
  jest.useRealTimers();
  jest.replaceProperty(device, "os", "android");
});

test("a message is a short toast, with a title an alert that only its buttons close", () => {
  Toast.show("Готово");
  Toast.show();
  expect(short.mock.calls).toEqual([["Готово"], ["Что-то пошло не так"]]);
  // An empty title still counts as a title, and the empty button gets its label and style by
  // default.
  Toast.show(undefined, "", {});
  expect(alert).toHaveBeenCalledWith(
    "",
    "Что-то пошло не так",
    [expect.objectContaining({ text: "OK", style: "default" })],
    {
      cancelable: false,
    },
  );
});

test("an alert is not shown again while it is up, nor for three seconds after its answer", () => {
  const done = jest.fn();
  const ask = (title = "Ошибка") => Toast.requestAlert("Нет сети", title, [{ text: "Да", onPress: done }]);
  ask();
  jest.advanceTimersByTime(60_000);
  // The message alone is the key, so another title doesn't get past it, and a minute without an
  // answer doesn't release it.
  ask("Другой заголовок");
  expect(alert).toHaveBeenCalledTimes(1);
  press("Да");
  expect(done).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(2999);
  ask();
  expect(alert).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1);
  ask();
  expect(alert).toHaveBeenCalledTimes(2);
});

test("an alert without buttons of its own can be answered and shown again", () => {
  Toast.requestAlert("Без кнопок", "");
  press("OK");
  jest.advanceTimersByTime(3000);
  Toast.requestAlert("Без кнопок", "");
  expect(alert).toHaveBeenCalledTimes(2);
});

test("a question answers as a promise", async () => {
  const yes = Toast.asyncRequestAlert("Удалить?");
  // The promise's executor runs at once, so the alert is there to be pressed before anything is
  // awaited.
  press("OK");
  await expect(yes).resolves.toBeUndefined();
  const no = Toast.asyncRequestAlert("Удалить?");
  press("Отмена");
  await expect(no).rejects.toBeUndefined();
});

test("iOS asks with a sheet unless told otherwise, Android always with an alert", () => {
  const remove = jest.fn();
  const buttons: AlertButton[] = [
    { text: "Удалить", style: "destructive", onPress: remove },
    { text: "Отмена", style: "cancel" },
  ];
  const question = { title: "Фото", message: "Точно?", buttons, options: { cancelable: true } };
  Toast.alert(question);
  expect(alert).toHaveBeenCalledWith("Фото", "Точно?", buttons, { cancelable: true });

  jest.replaceProperty(device, "os", "ios");
  Toast.alert({ ...question, typeIos: "alert" });
  expect(alert).toHaveBeenCalledTimes(2);
  Toast.alert(question);
  expect(sheet).toHaveBeenCalledWith(
    { title: "Фото", options: ["Удалить", "Отмена"], cancelButtonIndex: 1, destructiveButtonIndex: 0 },
    expect.any(Function),
  );
  // Index 1 is the cancel button, which has no action; index 0 runs `remove`, hence a single call.
  const picked = sheet.mock.lastCall?.[1];
  picked?.(1);
  picked?.(0);
  expect(remove).toHaveBeenCalledTimes(1);
});
