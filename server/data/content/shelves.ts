import { pageLink } from "./links";

type Service = [alias: string, title: string, text: string, icon: string, path: string];

const shelves: Record<string, [title: string, services: Service[]]> = {
  buy: [
    "Купить",
    [
      [
        "car_select",
        "Подбор авто",
        "Помощник найдёт и проверит варианты под ваш бюджет",
        "search",
        "/app/chat/car_select",
      ],
      ["credit", "Автокредит", "Два документа, одна анкета и решение за день", "percent", "/offers"],
      ["osago", "ОСАГО", "Полис онлайн: сравним цены страховых компаний", "shield", "/services/osago"],
    ],
  ],
  sell: [
    "Продать",
    [
      ["new_ad", "Объявление", "Разместим бесплатно и ответим покупателям за вас", "megaphone", "/my-cars/new"],
      ["buyback", "Выкуп", "Оценка за 10 минут, деньги сразу", "wallet", "/sell_car_velora?is_show_onboarding=true"],
    ],
  ],
  check: [
    "Проверить",
    [
      ["reports", "История авто", "Аварии, залоги и пробег в одном отчёте", "document", "/app/popup?id=history"],
      ["safe_deal", "Безопасная сделка", "Оплата через защищённый счёт", "handshake", "/safedeal"],
    ],
  ],
  brands: [
    "Новинки",
    [
      ["tesla", "Tesla", "Под заказ, с доставкой и документами", "bolt", "/tesla"],
      ["chery", "Chery", "Новые модели с гарантией от дилера", "car", "/chery"],
    ],
  ],
};

export const showcases = Object.entries(shelves).map(([alias, [title, services]], index) => ({
  id: index + 1,
  alias,
  title,
  sort: 100 - index * 10,
  services: services.map(([service, name, text, icon, path], place) => ({
    id: (index + 1) * 10 + place,
    alias: service,
    title: name,
    text,
    icon: { url: `/pictures/icons/${icon}.svg` },
    link: pageLink(path),
    backgroundImage: null,
    isActive: true,
  })),
}));
