import { daysAgo } from "../today";
import { bareLink, pageLink } from "./links";

interface Item {
  alias: string;
  title: string;
  text: string;
  photo: string;
  daysOld: number;
  button?: string;
  path?: string;
}

const items: Item[] = [
  {
    alias: "tyres",
    title: "Когда менять резину",
    text: "Зимние шины нужны, как только ночью держится ниже +7 °C. Рассказываем, как проверить остаток протектора и не переплатить за хранение.",
    photo: "cars/SUV-WHITE-1/side",
    daysOld: 88,
  },
  {
    alias: "report_price",
    title: "Отчёт по VIN стал подробнее",
    text: "Теперь в отчёте видны диагностические карты и пробег на каждом техосмотре.",
    photo: "cars/SEDAN-SILVER-1/rear",
    daysOld: 81,
    button: "Выбрать автомобиль",
    path: "/app/search?is_new=false",
  },
  {
    alias: "saved_searches",
    title: "Не пропускайте новые объявления",
    text: "Сохраните поиск, и мы сообщим, когда появится подходящий автомобиль.",
    photo: "cars/CROSSOVER-WHITE-1/front",
    daysOld: 74,
    button: "К поиску",
    path: "/app/search",
  },
  {
    alias: "safe_deal_regions",
    title: "Безопасная сделка во всех регионах",
    text: "Деньги хранятся на защищённом счёте, пока вы не подпишете договор. Услуга доступна по всей стране.",
    photo: "cars/SEDAN-GRAY-2/front",
    daysOld: 66,
    button: "Подробнее",
    path: "/safedeal",
  },
  {
    alias: "photo_advice",
    title: "Как снять автомобиль для объявления",
    text: "Дневной свет, чистый кузов и четыре ракурса: такие объявления смотрят вдвое чаще.",
    photo: "cars/HATCHBACK-ORANGE-1/front",
    daysOld: 59,
    button: "Разместить объявление",
    path: "/my-cars/new",
  },
  {
    alias: "electric_cars",
    title: "Электромобиль в мороз",
    text: "Запас хода падает на четверть, но есть способы его сберечь: прогрев от сети, эко-режим и подогрев сидений вместо печки.",
    photo: "interiors/dark",
    daysOld: 51,
  },
  {
    alias: "credit_rate",
    title: "Ставка по автокредиту снижена",
    text: "Теперь она начинается от 19,9 % годовых. Банк отвечает в тот же день.",
    photo: "cars/CROSSOVER-RED-2/front",
    daysOld: 43,
    button: "Рассчитать кредит",
    path: "/app/chat/credit",
  },
  {
    alias: "family_cars",
    title: "Пять автомобилей для большой семьи",
    text: "Сравнили багажники, третий ряд сидений и стоимость владения за три года.",
    photo: "cars/MINIVAN-WHITE-1/front",
    daysOld: 36,
    button: "Смотреть минивэны",
    path: "/app/search?body_type_code=MINIVAN",
  },
  {
    alias: "delivery",
    title: "Привезём автомобиль в ваш город",
    text: "Доставка автовозом с проверкой при передаче. Стоимость видна на карточке автомобиля.",
    photo: "cars/SUV-BLACK-1/side",
    daysOld: 29,
  },
  {
    alias: "helper",
    title: "Помощник подберёт автомобиль",
    text: "Расскажите о бюджете и задачах, и получите подборку проверенных вариантов.",
    photo: "interiors/brown",
    daysOld: 20,
    button: "Написать помощнику",
    path: "/app/chat/car_select",
  },
  {
    alias: "new_models",
    title: "Обновлённые кроссоверы уже у дилеров",
    text: "Собрали комплектации, цены и сроки поставки.",
    photo: "cars/CROSSOVER-GREEN-1/front",
    daysOld: 11,
    button: "Новые автомобили",
    path: "/app/search?is_new=true",
  },
  {
    alias: "support",
    title: "Чат работает и в выходные",
    text: "Отвечаем каждый день с 9 до 21 часа по московскому времени.",
    photo: "cars/COUPE-BLUE-1/front",
    daysOld: 2,
  },
];

/** The feed, the latest item first. */
export const news = items
  .map(({ alias, title, text, photo, daysOld, button, path }, index) => ({
    id: index + 1,
    content: {
      alias,
      title,
      text,
      image_url: `/pictures/${photo}.webp`,
      button_text: button ?? null,
      button_link_app: path && bareLink(path),
      button_link_web: path && pageLink(path),
      start_at: `${daysAgo(daysOld).slice(0, 10)}T10:00:00`,
    },
  }))
  .reverse();
