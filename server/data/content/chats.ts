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
    photo: "/pictures/icons/search.svg",
    greeting: "Расскажите, какой автомобиль ищете: бюджет, кузов, пробег. Подберу варианты.",
  },
  osago: {
    name: "Оформить страховку",
    photo: "/pictures/icons/shield.svg",
    greeting: "Помогу сравнить цены на ОСАГО и оформить полис.",
    bot: "insurancev1",
  },
  credit: {
    name: "Кредит на автомобиль",
    photo: "/pictures/icons/percent.svg",
    greeting: "Подскажу условия автокредита и помогу с заявкой.",
    bot: "creditv1",
  },
};

export const carGreeting = "Здравствуйте! Этот автомобиль в продаже. Что рассказать о нём?";
export const standardReply = "Спасибо, вопрос передан помощнику. Он ответит в течение нескольких минут.";
export const botFarewell = "Спасибо! Помощник уже смотрит ваши ответы и скоро напишет.";

/** What each bot asks, question after question, with the answers on its buttons. */
export const scenarios: Record<string, [question: string, answers: string[]][]> = {
  insurancev1: [
    ["Автомобиль уже у вас?", ["Да", "Ещё выбираю"]],
    ["Сколько водителей вписать в полис?", ["Одного", "Двух и больше", "Без ограничений"]],
  ],
  creditv1: [
    ["Какой первый взнос планируете?", ["Без взноса", "До 30 %", "Больше 30 %"]],
    ["На какой срок нужен кредит?", ["До 3 лет", "5 лет", "7 лет"]],
  ],
  order_tesla: [["Какая модель интересует?", ["Model 3", "Model Y", "Нужен совет"]]],
  order_chery: [["Какая модель интересует?", ["Tiggo 7 Pro Max", "Tiggo 8 Pro Max", "Нужен совет"]]],
};
