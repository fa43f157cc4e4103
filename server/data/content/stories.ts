import { pageLink } from "./links";

interface Slide {
  title: string;
  description: string;
  button?: string;
  link?: string;
}

const stories: { alias: string; label: string; slides: Slide[] }[] = [
  {
    alias: "credit_online",
    label: "Кредит за один день",
    slides: [
      { title: "Кредит без визита в банк", description: "Заполните одну анкету — ответ придёт в чат." },
      {
        title: "Платёж по силам",
        description: "Укажите комфортный платёж, а мы покажем автомобили, которые в него укладываются.",
        button: "Подобрать по платежу",
        link: pageLink("/app/filter?max_monthly_payment=25000"),
      },
    ],
  },
  {
    alias: "check_history",
    label: "Проверьте историю",
    slides: [
      { title: "Что скрывает пробег", description: "Отчёт покажет аварии, число владельцев и ограничения." },
      {
        title: "Отчёт за пару минут",
        description: "Достаточно VIN или госномера.",
        button: "Мои отчёты",
        link: pageLink("/profile/reports"),
      },
    ],
  },
  {
    alias: "winter_tips",
    label: "Готовим авто к зиме",
    slides: [
      { title: "Аккумулятор", description: "Проверьте заряд до первых морозов: холод забирает до трети ёмкости." },
      { title: "Шины", description: "Меняйте резину, когда днём держится ниже +7 °C." },
      { title: "Стекло", description: "Новые щётки и незамерзающая жидкость — половина хорошего обзора." },
    ],
  },
  {
    alias: "sell_fast",
    label: "Продать за неделю",
    slides: [
      { title: "Фото решают", description: "Снимайте днём, на ровном фоне, с четырёх сторон." },
      {
        title: "Честное описание",
        description: "Объявления с подробностями получают вдвое больше звонков.",
        button: "Разместить объявление",
        link: pageLink("/my-cars/new"),
      },
    ],
  },
  {
    alias: "car_helper",
    label: "Личный помощник",
    slides: [
      {
        title: "Нет времени искать?",
        description: "Помощник подберёт варианты и ответит на вопросы. Это бесплатно.",
        button: "Написать помощнику",
        link: pageLink("/app/chat/car_select"),
      },
    ],
  },
];

export const storyList = Object.fromEntries(
  stories.map(({ alias, label }, index) => [
    String(index + 1),
    {
      id: index + 1,
      alias,
      label,
      isActiveApp: true,
      image: { url: `/pictures/covers/${alias}.png` },
      sort: 100 - index * 10,
      revision: 1,
      appShowOnStartup: false,
      advertisement: { text: "" },
    },
  ]),
);

/** `number` counts from 1. */
export const findSlide = (alias: string, number: number) =>
  stories.find((story) => story.alias === alias)?.slides[number - 1];

export function storySlides(id: number) {
  const story = stories[id - 1];
  return story?.slides.map(({ title, description, button = "", link = "" }, index) => ({
    id: id * 100 + index + 1,
    title,
    description,
    background: { url: `/pictures/slides/${story.alias}-${index + 1}.svg` },
    url: link,
    isApp: true,
    btn_target: "deeplink",
    btn_text: button,
    analytics_event: story.alias,
    advertisement: { text: "" },
  }));
}
