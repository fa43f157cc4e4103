import { pageLink } from "./links";

type Item = [alias: string, title: string, text: string, picture: string, date: string, button?: string, path?: string];

const items: Item[] = [
  [
    "winter_tyres",
    "Когда менять резину",
    "Зимние шины нужны, как только ночью держится ниже +7 °C. Рассказываем, как проверить остаток протектора и не переплатить за хранение.",
    "banners/winter_tips.svg",
    "2026-10-02",
  ],
  [
    "report_price",
    "Отчёт по VIN стал подробнее",
    "Теперь в отчёте видны диагностические карты и пробег на каждом техосмотре.",
    "banners/check_history.svg",
    "2026-10-09",
    "Мои отчёты",
    "/profile/reports",
  ],
  [
    "saved_searches",
    "Не пропускайте новые объявления",
    "Сохраните поиск, и мы сообщим, когда появится подходящий автомобиль.",
    "cars/CROSSOVER-WHITE-1-front.png",
    "2026-10-16",
    "К поиску",
    "/app/search",
  ],
  [
    "safe_deal_regions",
    "Безопасная сделка во всех регионах",
    "Деньги хранятся на защищённом счёте, пока вы не подпишете договор. Услуга доступна по всей стране.",
    "banners/safe_deal.svg",
    "2026-10-23",
    "Подробнее",
    "/safedeal",
  ],
  [
    "photo_advice",
    "Как снять автомобиль для объявления",
    "Дневной свет, чистый кузов и четыре ракурса: такие объявления смотрят вдвое чаще.",
    "banners/sell_fast.svg",
    "2026-10-30",
    "Разместить объявление",
    "/my-cars/new",
  ],
  [
    "electric_cars",
    "Электромобиль зимой",
    "Запас хода падает на четверть, но есть способы его сберечь: прогрев от сети, эко-режим и подогрев сидений вместо печки.",
    "banners/tesla.svg",
    "2026-11-06",
  ],
  [
    "credit_rate",
    "Ставка по автокредиту снижена",
    "При оформлении защиты жизни ставка начинается от 15,9 % годовых. Решение приходит в чат в тот же день.",
    "banners/credit_online.svg",
    "2026-11-13",
    "Рассчитать кредит",
    "/app/chat/credit",
  ],
  [
    "family_cars",
    "Пять автомобилей для большой семьи",
    "Сравнили багажники, третий ряд сидений и стоимость владения за три года.",
    "cars/MINIVAN-SILVER-2-front.png",
    "2026-11-20",
    "Смотреть минивэны",
    "/app/search?body_type_code=MINIVAN",
  ],
  [
    "delivery",
    "Привезём автомобиль в ваш город",
    "Доставка автовозом с проверкой при передаче. Стоимость видна на карточке автомобиля.",
    "cars/SUV-BLACK-1-side.png",
    "2026-11-27",
  ],
  [
    "helper",
    "Помощник подберёт автомобиль",
    "Расскажите о бюджете и задачах, и получите подборку проверенных вариантов.",
    "banners/car_helper.svg",
    "2026-12-04",
    "Написать помощнику",
    "/app/chat/car_select",
  ],
  [
    "new_models",
    "Новинки уходящего года",
    "Обновлённые кроссоверы уже у дилеров. Собрали комплектации, цены и сроки поставки.",
    "banners/chery.svg",
    "2026-12-11",
    "Новые автомобили",
    "/app/search?is_new=true",
  ],
  [
    "holidays",
    "Как работает поддержка в праздники",
    "Помощники отвечают в чате каждый день с 9 до 21 часа по московскому времени.",
    "banners/new_cars.svg",
    "2026-12-25",
  ],
];

/** The feed, the latest item first. */
export const news = items
  .map(([alias, title, text, picture, date, button_text = "", path = ""], index) => ({
    id: index + 1,
    content: {
      alias,
      title,
      text,
      image_url: `/pictures/${picture}`,
      button_text,
      button_link_app: path && pageLink(path),
      button_link_web: path && pageLink(path),
      start_at: `${date}T10:00:00`,
    },
  }))
  .reverse();
