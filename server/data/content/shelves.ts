import { pageLink } from "./links";

type Service = [alias: string, title: string, text: string, icon: string, path: string];

const shelves: Record<string, [title: string, services: Service[]]> = {
  buy: [
    "Купить",
    [
      ["car_select", "Подбор авто", "Помощник найдёт варианты", "search", "/app/chat/car_select"],
      ["credit", "Автокредит", "Два документа, одна анкета", "percent", "/offers"],
      ["osago", "ОСАГО", "Полис онлайн", "shield", "/services/osago"],
    ],
  ],
  sell: [
    "Продать",
    [
      ["new_ad", "Объявление", "Бесплатное размещение", "megaphone", "/my-cars/new"],
      ["buyback", "Выкуп", "Деньги в день сделки", "wallet", "/sell_car_velora?is_show_onboarding=true"],
    ],
  ],
  check: [
    "Проверить",
    [
      ["reports", "История авто", "Отчёт по VIN", "document", "/app/popup?id=history"],
      ["safe_deal", "Безопасная сделка", "Оплата без риска", "handshake", "/safedeal"],
    ],
  ],
  brands: [
    "Новинки",
    [
      ["tesla", "Tesla", "Под заказ", "bolt", "/tesla"],
      ["chery", "Chery", "Новые модели", "car", "/chery"],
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
