import { images } from "@/library/theme";

export const slides = [
  {
    id: "One",
    title: "Помощь с выбором авто",
    lines: [
      "Подберем авто с учетом ваших пожеланий, ликвидности и стоимости обслуживания",
      "Проведем за вас переговоры с продавцом и подготовим документы",
    ],
    picture: images.IMG_ONBOARDING1,
  },
  {
    id: "Two",
    title: "Подача заявки на кредит онлайн",
    lines: ["Подача заявки в чате приложения\n за 10 минут", "Специальные условия по кредитным программам"],
    picture: images.IMG_ONBOARDING2,
  },
  {
    id: "Three",
    title: "Доставка авто",
    lines: ["Доставка к вашему дому в Москве и Санкт-Петербурге", "Или в пункт выдачи в крупных городах РФ"],
    picture: images.IMG_ONBOARDING3,
  },
];
export type Slide = (typeof slides)[number];
