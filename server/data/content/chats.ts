export interface Talk {
  name: string;
  photo: string;
  greeting: string;
  /** The scenario of the bot that leads this kind of chat. */
  bot?: string;
}

/** The kinds of chats by their context. */
export const talks: Record<string, Talk> = {
  common: {
    name: "Велора",
    photo: "/pictures/icons/chat.svg",
    greeting: "Здравствуйте! Я помощник Велоры. Спрашивайте о покупке, продаже и проверке автомобиля.",
  },
  car_select: {
    name: "Подбор авто",
    photo: "/pictures/avatars/search.svg",
    greeting: "Расскажите, какой автомобиль ищете: бюджет, кузов, пробег. Подберу варианты.",
  },
  osago: {
    name: "Оформить страховку",
    photo: "/pictures/avatars/shield.svg",
    greeting: "Помогу сравнить цены на ОСАГО и оформить полис.",
    bot: "insurancev1",
  },
  credit: {
    name: "Кредит на автомобиль",
    photo: "/pictures/avatars/percent.svg",
    greeting: "Подскажу условия автокредита и помогу с заявкой.",
    bot: "creditv1",
  },
};

export const carGreeting = "Здравствуйте! Этот автомобиль в продаже. Что рассказать о нём?";
export const standardReply = "Спасибо, вопрос передан помощнику. Он ответит в течение нескольких минут.";
/** Leads out of every list of answers, back to the chat. */
export const notNow = "Не сейчас";
export const botRetreat = "Хорошо. Что ещё рассказать?";
export const botFarewell = "Спасибо! Помощник уже смотрит ваши ответы и скоро напишет.";

/** A question of a bot, with the answers on its buttons or the form of the answer. */
export type Question = [
  question: string,
  answers: string[] | { mask: string; validator: string; keyboard_type: string },
];

const PHONE = { mask: "+7 (000) 000-00-00", validator: "", keyboard_type: "phone-pad" };
const DATE = { mask: "dd.mm.yyyy", validator: "dd.mm.yyyy", keyboard_type: "number-pad" };

/** What each bot asks, question after question. */
export const scenarios: Record<string, Question[]> = {
  insurancev1: [
    ["Автомобиль уже у вас?", ["Да", "Ещё выбираю"]],
    ["Сколько водителей вписать в полис?", ["Одного", "Двух и больше", "Без ограничений"]],
    ["С какого дня нужен полис?", DATE],
    ["Телефон для полиса", PHONE],
  ],
  creditv1: [
    ["Какой первый взнос планируете?", ["Без взноса", "До 30 %", "Больше 30 %"]],
    ["На какой срок нужен кредит?", ["До 3 лет", "5 лет", "7 лет"]],
  ],
  autohistory: [["Составить отчёт об этом автомобиле?", ["Да, составьте"]]],
  order_tesla: [["Какая модель интересует?", ["Model 3", "Model Y", "Нужен совет"]]],
  order_chery: [["Какая модель интересует?", ["Tiggo 7 Pro Max", "Tiggo 8 Pro Max", "Нужен совет"]]],
};

/** These bots answer by plain buttons, the others by suggestions. */
export const withPlainButtons = ["creditv1"];
