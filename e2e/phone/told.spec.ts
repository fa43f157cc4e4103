import { LISTCHAT_LOAD_BADGE_SUCCESS } from "@/modules/listchat/types";
import { SUBSEARCH_EDIT_OPEN } from "@/modules/subsearchedit/types";
import { ILYA } from "../harness";
import { ANNA, CAMERA, CAR, expect, type Phone, test } from "./harness";

// Journeys of somebody who only hears the app: they know what VoiceOver and TalkBack read. Real names stand in builds for
// users, whom the app greets first.

const BUILD = { "ExpoApplication.applicationId": "ru.velora.app.debug" };

async function begin(phone: Phone): Promise<void> {
  await phone.press("Пропустить");
  await phone.press("Закрыть");
}
const hears = (phone: Phone, text: string | RegExp) => expect.poll(() => phone.told().at(-1)).toMatch(text);

test("who can't see the app finds a car, looks at its photos and is told what a bank's form lacks", async ({
  start,
}) => {
  const phone = await start({ answers: BUILD });
  await begin(phone);
  await expect.poll(phone.reads).toContain("Купить, выбрано");
  await phone.press("Фильтр");
  await phone.press("Руль: Левый, не выбрано");
  await expect.poll(phone.reads).toContain("Руль: Левый, выбрано");
  await hears(phone, /^Показать \d+ предложени/);
  await phone.press("Коробка: Неважно");
  await phone.press("Автомат, не отмечено");
  await phone.press("Выбрать");
  await expect.poll(phone.told).toHaveLength(2);
  phone.increase(/^Пробег от/);
  await expect.poll(phone.told).toHaveLength(3);
  await phone.press(/^Показать, \d/);

  await phone.press("Сортировка");
  await phone.press("По пробегу, не выбрано");
  await hears(phone, "По пробегу");
  await phone.press(/, фото 1 из \d$/);
  await phone.press("Фото 1 из 4");
  await phone.isAt("gallery");
  phone.turnPages();
  await hears(phone, "Фото 2 из 4");
  await phone.press("Назад");

  phone.openLink("https://velora.example/second-call-form?applicationId=a1");
  await phone.press("Далее");
  await hears(phone, "Фамилия: Обязательное поле");
  expect(phone.reads()).toContain("Имя, Обязательное поле");
  expect(phone.told()).toHaveLength(6);
});

test("who can't see the app signs in and sells his car, and hears each step and what is wrong", async ({
  os,
  stand,
  start,
}) => {
  const phone = await start({ answers: { ...BUILD, ...CAMERA } });
  const fill = async (name: string | RegExp, text: string) => {
    await phone.press(name);
    await phone.type(text);
  };
  await begin(phone);
  await phone.press("Профиль");
  await phone.press("Продать авто");
  await fill("Ваш номер телефона", ANNA.slice(1));
  await phone.sees("Код из SMS");
  const code = await stand.codeFor(ANNA);
  await phone.type("000000");
  await hears(phone, "Неверный код");
  await phone.type(code);

  await phone.press("Проверить");
  await hears(phone, "Введите номер полностью");
  await fill("Госномер, Введите номер полностью", "а123вс77");
  await phone.press("Проверить");
  await hears(phone, "Проверка успешно пройдена");
  await phone.press("Далее");

  await hears(phone, "Данные об авто");
  await phone.press("Далее");
  await hears(phone, "Количество мест: Пожалуйста, укажите количество мест");
  await phone.press(/^Количество мест: 5, не выбрано/);
  await fill("Пробег, км, Пожалуйста, укажите пробег более 0 км", "45000");
  await phone.press(/^Состояние: Не указана/);
  await phone.press("Хорошее, не выбрано");
  await phone.press("Далее");
  await hears(phone, "Опции");
  await phone.press("Далее");
  await hears(phone, "Город продажи");
  await phone.press("Далее");
  await hears(phone, "Требуется выбрать город");
  await phone.press("Казань, не отмечено");
  await phone.press("Далее");
  await hears(phone, "Цена");
  await fill(/^Цена авто/, "1500000");
  await phone.press("Далее");
  await hears(phone, "Фото автомобиля");
  await phone.press("Фото");
  await phone.press(os === "ios" ? "Сделать фото" : "Фото");
  await phone.sees("Удалить фото 1");
  await phone.press("Далее");
  await hears(phone, "Описание");
  await phone.press("Далее");
  await hears(phone, "Предпросмотр объявления");
  await phone.press("Подтвердить и опубликовать");
  await phone.sees("Ваше объявление создано!");
});

test("an answer in the open chat is told once, and elsewhere named on the tab", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  const channel = "chat_501_car_select";
  await phone.run(({ Deeplink }, key) => Deeplink.onLinking(`velora://velora.example/chat/${key}`), channel);
  await phone.sees("chat_textInput");
  await phone.untilStill();
  const answer = { id: "answer", t: "default", d: { text: "Приезжайте!" }, ts: Date.now(), user_id: 1 };
  await stand.event(channel, answer);
  await expect.poll(phone.told).toEqual(["Помощник: Приезжайте!"]);

  phone.goBack();
  await expect.poll(() => phone.run(({ store }) => store.getState().chat.targetIdChat)).toBe("");
  await phone.dispatch(LISTCHAT_LOAD_BADGE_SUCCESS, { badge: {} });
  await stand.event("user_events:501", { name: "new_msg", channel, user_id: 1 });
  await phone.sees({ accessibilityLabel: "Чат, есть новое" });
});

test("who can't see the app asks the support, hears the answer, and answers a bot by its buttons", async ({
  os,
  stand,
  start,
}) => {
  const phone = await start({ answers: BUILD });
  await begin(phone);
  await phone.press("Профиль");
  await phone.press("Написать в поддержку");
  await phone.press("Войти");
  await phone.press("Ваш номер телефона");
  await phone.type(ILYA.slice(1));
  await phone.sees("Код из SMS");
  await phone.type(await stand.codeFor(ILYA));
  await phone.press("Ваше сообщение");
  await phone.type("Где вас найти?");
  await phone.press("Отправить");
  await hears(phone, /^Спасибо, вопрос передан помощнику/);
  await phone.press("Назад");

  await phone.press(/^Чат/);
  await phone.press("Оформить страховку");
  // Without a configuration the chat has no cover.
  if (os === "android") await phone.press("Продолжить");
  await hears(phone, /^Автомобиль уже у вас\?\s+Да, Ещё выбираю/);
  await phone.press("Ещё выбираю");
  await hears(phone, /^Сколько водителей вписать/);
  await phone.press("Одного");
});

test("the escape gesture closes what lies over a screen on iPhones, as the back key does on Android", async ({
  os,
  stand,
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  const leave = async (text: string) => {
    await phone.sees(text);
    await phone.untilStill();
    if (os === "ios") phone.escape();
    else phone.goBack();
    await expect.poll(() => phone.shows(text)).toBe(false);
  };
  await phone.run(({ Navigation }) => Navigation.showOverlay("blockedinput", {}, { info: "Так надо" }));
  await leave("Так надо");
  const { subs } = await phone.run(({ store }) => store.getState().searchsub);
  await phone.dispatch(SUBSEARCH_EDIT_OPEN, { info: Object.values(subs)[0] });
  await leave("Подписка на поиск");
});
