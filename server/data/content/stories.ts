import { advertisement, pageLink } from "./links";

interface Slide {
  title: string;
  description: string;
  /** What the slide is drawn from; its middle lies so far from the photo's left edge. */
  photo: string;
  centre?: number;
  button?: string;
  link?: string;
  isAdvertising?: boolean;
}

interface Story {
  alias: string;
  label: string;
  colour: string;
  /** The part of a photo that its tile shows: a square's left and upper edge and its side. */
  cover: { photo: string; crop: [left: number, top: number, side: number] };
  slides: Slide[];
  isAdvertising?: boolean;
}

/** The pictures of stories are drawn from this, with the texts on them. */
export const stories: Story[] = [
  {
    alias: "credit_online",
    label: "Кредит за один день",
    colour: "#0f5a4e",
    cover: { photo: "cars/CROSSOVER-BLUE-1/front", crop: [50, 80, 460] },
    isAdvertising: true,
    slides: [
      {
        title: "Кредит без визита в банк",
        description: "Заполните одну анкету — ответ придёт в чат.",
        photo: "cars/CROSSOVER-BLUE-1/front",
      },
      {
        title: "Платёж по силам",
        description: "Укажите комфортный платёж, а мы покажем автомобили, которые в него укладываются.",
        photo: "cars/LIFTBACK-GRAY-1/front",
        isAdvertising: true,
        button: "Подобрать по платежу",
        link: pageLink("/app/filter?max_monthly_payment=25000"),
      },
    ],
  },
  {
    alias: "check_history",
    label: "Проверьте историю",
    colour: "#16243c",
    cover: { photo: "cars/SEDAN-SILVER-1/rear", crop: [100, 90, 440] },
    slides: [
      {
        title: "Что скрывает пробег",
        description: "Отчёт покажет аварии, число владельцев и ограничения.",
        photo: "cars/SEDAN-SILVER-1/rear",
      },
      {
        title: "Отчёт за пару минут",
        description: "Достаточно VIN или госномера.",
        photo: "cars/SEDAN-SILVER-1/front",
        centre: 470,
        button: "Выбрать автомобиль",
        link: pageLink("/app/search?is_new=false"),
      },
    ],
  },
  {
    alias: "long_trip",
    label: "В дальнюю дорогу",
    colour: "#4a2f18",
    cover: { photo: "cars/SUV-WHITE-1/front", crop: [40, 70, 470] },
    slides: [
      {
        title: "Аккумулятор",
        description: "Проверьте заряд перед выездом: холод забирает до трети ёмкости.",
        photo: "cars/SUV-WHITE-1/front",
      },
      {
        title: "Шины",
        description: "Давление меряют на холодных колёсах, перед полной загрузкой его повышают.",
        photo: "cars/SUV-WHITE-1/side",
        centre: 420,
      },
      {
        title: "Обзор",
        description: "Новые щётки и полный бачок омывателя выручат и в дождь, и в снег.",
        photo: "interiors/dark",
        centre: 400,
      },
    ],
  },
  {
    alias: "sell_fast",
    label: "Продать за неделю",
    colour: "#7c3710",
    cover: { photo: "cars/HATCHBACK-ORANGE-1/front", crop: [60, 100, 440] },
    slides: [
      {
        title: "Фото решают",
        description: "Снимайте днём, на ровном фоне, с четырёх сторон.",
        photo: "cars/HATCHBACK-ORANGE-1/front",
      },
      {
        title: "Честное описание",
        description: "Объявления с подробностями получают вдвое больше звонков.",
        photo: "cars/HATCHBACK-ORANGE-1/side",
        button: "Разместить объявление",
        link: pageLink("/my-cars/new"),
      },
    ],
  },
  {
    alias: "car_helper",
    label: "Личный помощник",
    colour: "#2f1f16",
    cover: { photo: "interiors/brown", crop: [60, 40, 500] },
    slides: [
      {
        title: "Нет времени искать?",
        description: "Помощник подберёт варианты и ответит на вопросы. Это бесплатно.",
        photo: "interiors/brown",
        centre: 430,
        button: "Написать помощнику",
        link: pageLink("/carSelection"),
      },
    ],
  },
];

export const storyList = Object.fromEntries(
  stories.map(({ alias, label, isAdvertising }, index) => [
    String(index + 1),
    {
      id: index + 1,
      alias,
      label,
      isActiveApp: true,
      image: { url: `/pictures/covers/${alias}.webp` },
      sort: 100 - index * 10,
      // The first one has never been revised.
      revision: index === 0 ? undefined : 1,
      appShowOnStartup: false,
      advertisement: isAdvertising ? advertisement : null,
    },
  ]),
);

export function storySlides(id: number) {
  const story = stories[id - 1];
  return story?.slides.map(({ title, description, button, link, isAdvertising }, index) => ({
    id: id * 100 + index + 1,
    title,
    description,
    background: { url: `/pictures/slides/${story.alias}-${index + 1}.webp` },
    url: link,
    btn_target: link && "deeplink",
    btn_text: button ?? null,
    analytics_event: story.alias,
    ...(isAdvertising && { advertisement }),
  }));
}
