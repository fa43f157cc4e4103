import { readFile } from "node:fs/promises";
import type { Locator, Page } from "@playwright/test";
import { enterCode, expect, ILYA, listen, type OpenOptions, openIn, type Stand, test, untilStill } from "./harness";

// Journeys of somebody who only hears the app: they know names and roles, and use the keyboard. Real names stand in builds
// for users, whom the app greets first.

type Role = Parameters<Page["getByRole"]>[0];

/** What is heard and pressed. */
async function hear(page: Page, stand: Stand, options?: OpenOptions) {
  const told = await listen(page);
  await openIn(page, stand, { ...options, build: "debug" });
  const find = (name: string | RegExp, role: Role = "button") =>
    page.getByRole(role, { name, exact: typeof name === "string" }).first();
  /** Who listens does so before he goes on. */
  const hit = async (key: string) => {
    await page.evaluate(untilStill);
    await page.keyboard.press(key);
  };
  const press = async (what: string | RegExp | Locator, key = "Enter") => {
    const control = typeof what === "object" && "focus" in what ? what : find(what);
    // What lies behind something else takes no focus.
    await expect(async () => {
      await control.focus();
      await expect(control).toBeFocused({ timeout: 500 });
    }).toPass();
    // People get there by other keys.
    await page.keyboard.press("Shift");
    await hit(key);
  };
  /** Waits until this is the latest that was told. */
  const hears = (text: string | RegExp) => expect.poll(async () => (await told()).at(-1)).toMatch(text);
  /** The title of a new screen or step is read, since it has the focus. */
  const isAt = (title: string) => expect(find(title, "heading")).toBeFocused();
  await press("Пропустить");
  await press("Закрыть");
  return { told, find, hit, press, hears, isAt };
}

test("who can't see the app finds a car, looks at its photos, and asks for a loan", async ({ page, stand }) => {
  const { told, find, hit, press, hears, isAt } = await hear(page, stand);
  await expect(find("Купить", "radio")).toBeChecked();
  await press("Фильтр");
  await isAt("Фильтры");
  await press(find("Руль", "radiogroup").getByRole("radio", { name: "Левый" }), "Space");
  await hears(/^Показать \d+ предложени/);
  await press("Коробка: Неважно");
  await press(find("Автомат", "checkbox"), "Space");
  await press("Выбрать");
  await expect(find("Коробка: Автомат")).toBeFocused();
  await expect.poll(told).toHaveLength(2);
  await press(/^Показать \d+/);

  await press("Сортировка");
  await press(find("По пробегу", "radio"), "Space");
  await hears("По пробегу");
  await press(/, фото 1 из \d/);
  await press("Фото 1 из 4", "ArrowRight");
  await expect(find("Фото 2 из 4")).toBeFocused();
  await press("Фото 2 из 4");
  await expect(find("Фото 2 из 4", "img")).toBeVisible();
  await hit("ArrowRight");
  await hears("Фото 3 из 4");
  await hit("Escape");
  await expect(find("Фото 2 из 4")).toBeFocused();

  await press(find("Первый взнос", "slider"), "ArrowRight");
  await hears(/^Ежемесячный платеж \d/);
  expect(await told()).toHaveLength(5);
  const opening = page.waitForEvent("popup");
  await press("Отправить заявку");
  const bank = await opening;
  await expect(bank).toHaveURL(/carloanrequest/);
  await bank.close();

  await page.goto(`${stand.address}/second-call-form?applicationId=1`);
  // The form begins in its first field.
  await expect(find("Фамилия", "textbox")).toBeFocused();
  await press("Далее");
  await hears("Фамилия: Обязательное поле");
  await expect(find("Фамилия", "textbox")).toBeFocused();
  await expect(find("Имя", "textbox")).toHaveAccessibleDescription("Обязательное поле");
});

test("who can't see the app signs in and sells his car, and hears each step and what is wrong", async ({
  page,
  stand,
}) => {
  const { told, find, press, hears, isAt } = await hear(page, stand);
  const fill = async (name: string, text: string) => {
    await press(find(name, "textbox"), "Control+A");
    await page.keyboard.type(text);
  };
  await press(find("Профиль", "tab"));
  await press("Продать авто");
  await press(find("Создать объявление", "radio"), "Space");
  await press("Создать объявление");
  await fill("Ваш номер телефона", ILYA.slice(1));
  await fill("Код из SMS", "000000");
  await hears("Неверный код");
  await enterCode(page, stand, ILYA);

  await press("Проверить");
  await hears("Введите номер полностью");
  await fill("Госномер", "а208аа77");
  await press("Проверить");
  await hears("Не удалось найти данные по госномеру");
  await fill("Госномер", "а123вс77");
  await press("Проверить");
  await hears("Проверка успешно пройдена");
  await press("Далее");

  await isAt("Данные об авто");
  await press("Далее");
  await hears("Количество мест: Пожалуйста, укажите количество мест");
  await press(find("Количество мест", "radiogroup").getByRole("radio", { name: "5" }), "Space");
  await fill("Пробег, км", "45000");
  await press("Состояние: Не указана");
  await press(find("Хорошее", "radio"), "Space");
  await expect(find("Состояние: Хорошее")).toBeFocused();
  await press("Далее");

  await isAt("Опции");
  await press("Далее");
  await isAt("Город продажи");
  await press("Далее");
  await hears("Требуется выбрать город");
  await press(find("Казань", "checkbox"), "Space");
  await press("Далее");
  await isAt("Цена");
  await press("Далее");
  await hears(/^К сожалению, мы не публикуем/);
  await fill("Цена авто, ₽", "1500000");
  await press("Далее");

  await isAt("Фото автомобиля");
  await press("Далее");
  await hears("Требуется загрузить хотя бы 1 фото");
  await press("Фото");
  const picker = page.waitForEvent("filechooser");
  await press("Галерея");
  const buffer = await readFile("server/pictures/cars/SUV-BLACK-1/front.webp");
  await (await picker).setFiles({ name: "front.jpg", mimeType: "image/jpeg", buffer });
  await expect(find("Удалить фото 1")).toBeVisible();
  await press("Далее");
  await isAt("Описание");
  await press("Далее");
  await isAt("Предпросмотр объявления");
  await press("Подтвердить и опубликовать");
  await expect(find("Ваше объявление создано!", "heading")).toBeVisible();
  const all = await told();
  expect(all, "nothing is told twice").toEqual([...new Set(all)]);
});

test("who can't see the app asks the support, hears the answer, and finds others by the tab's name", async ({
  page,
  stand,
}) => {
  const { told, find, press, hears } = await hear(page, stand);
  await press(find("Профиль", "tab"));
  await press("Написать в поддержку");
  await press("Войти");
  await press(find("Ваш номер телефона", "textbox"), "End");
  await page.keyboard.type(ILYA.slice(1));
  await enterCode(page, stand, ILYA);
  await press(find("Ваше сообщение", "textbox"), "End");
  await page.keyboard.type("Где вас найти?");
  await press("Отправить");
  await hears(/^Спасибо, вопрос передан помощнику/);
  expect(await told()).toHaveLength(1);
  await press("Назад");
  await press(find("Чат, есть новое", "tab"));

  await press("Оформить страховку");
  await press("Продолжить");
  await hears(/^Автомобиль уже у вас\?\s+Да, Ещё выбираю/);
  await press("Ещё выбираю");
  await hears(/^Сколько водителей вписать/);
  await press("Одного");
});
