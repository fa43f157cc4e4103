// Codes and names of everything a car is described and searched by.

function named(names: Record<string, string>) {
  return Object.entries(names).map(([code, name], index) => ({ id: index + 1, code, name }));
}

export const bodyTypes = named({
  SEDAN: "Седан",
  HATCHBACK: "Хэтчбек",
  LIFTBACK: "Лифтбек",
  SUV: "Внедорожник",
  CROSSOVER: "Кроссовер",
  WAGON: "Универсал",
  COUPE: "Купе",
  MINIVAN: "Минивэн",
  PICKUP: "Пикап",
});

export const engineTypes = named({
  PETROL: "Бензин",
  DIESEL: "Дизель",
  HYBRID: "Гибрид",
  ELECTRO: "Электро",
});

export const transmissions = named({
  AT: "Автомат",
  MT: "Механика",
  AMT: "Робот",
  CVT: "Вариатор",
});

export const transmissionDrives = named({
  FWD: "Передний",
  RWD: "Задний",
  AWD: "Полный",
});

export const steeringWheels = named({ LEFT: "Левый", RIGHT: "Правый" });
export const ptsTypes = named({ ORIGINAL: "Оригинал", DUPLICATE: "Дубликат", ELECTRONIC: "Электронный" });
export const conditions = named({ PERFECT: "Отличное", GOOD: "Хорошее", NEEDS_REPAIR: "Требует ремонта" });
/** Cars that can't drive aren't sold here: their owners learn that in the form of the ad. */
export const conditionsOfAd = [...conditions, { id: conditions.length + 1, code: "BROKEN", name: "Не на ходу" }];
export const contactTypes = named({ private_person: "Частное лицо", dealer: "Автосалон" });
export const ownersCountTypes = named({ ONE: "Один", NO_MORE_TWO: "Не более двух", THREE_AND_MORE: "Три и более" });

/** How many owners a car of an owners' kind may have had. */
export const ownersRange: Record<string, [from: number, to: number]> = {
  ONE: [1, 1],
  NO_MORE_TWO: [1, 2],
  THREE_AND_MORE: [3, Number.POSITIVE_INFINITY],
};

const paints: Record<string, [name: string, value: string]> = {
  WHITE: ["Белый", "#FFFFFF"],
  BLACK: ["Чёрный", "#101114"],
  GRAY: ["Серый", "#7F858C"],
  SILVER: ["Серебристый", "#C5CACF"],
  BLUE: ["Синий", "#1F4E9E"],
  LIGHT_BLUE: ["Голубой", "#6FB1DD"],
  RED: ["Красный", "#C4161C"],
  GREEN: ["Зелёный", "#2C6A4B"],
  BROWN: ["Коричневый", "#6A4630"],
  BEIGE: ["Бежевый", "#DCCBAE"],
  ORANGE: ["Оранжевый", "#E8701A"],
  YELLOW: ["Жёлтый", "#F2C21B"],
};

export const colors = Object.entries(paints).map(([code, [name, color_code]], index) => ({
  id: index + 1,
  code,
  name,
  color_code,
}));

const nothing = { text: undefined, link: undefined, icon: undefined };
const badge = { color: "E3F4E6", text_color: "17A131", type: "BADGE", ...nothing };
const tag = { color: "#EEF2F5", text_color: "#283844", type: "TAG", ...nothing };

export const labels = [
  {
    ...badge,
    code: "PROFITABLE_PRICE",
    name: "Выгодная цена",
    weight: 90,
    text: "Цена ниже рыночной на похожие автомобили.",
  },
  { ...badge, code: "ON_ORDER", name: "Под заказ", weight: 80, color: "#FFF4D6", text_color: "#8A5A00" },
  { ...badge, code: "MANUFACTURER_DISCOUNT", name: "Скидка производителя", weight: 95 },
  {
    ...tag,
    code: "DOCUMENTS_VERIFIED",
    name: "Документы проверены",
    weight: 70,
    text: "Документы на автомобиль проверены.",
  },
  { ...tag, code: "WARRANTY", name: "На гарантии", weight: 60, text: "Гарантия на двигатель и коробку передач." },
  { ...tag, code: "POPULAR_VEHICLE", name: "Популярная модель", weight: 50 },
  { ...tag, code: "DELIVERY", name: "Доставка", weight: 40, text: "Привезём автомобиль в ваш город." },
  { ...tag, code: "PRIVATE_PERSON_SALE", name: "Частное лицо", weight: 30 },
  { ...tag, code: "TRADEIN_DISCOUNT", name: "Выгода в Trade-in", weight: 20 },
  { ...tag, code: "AD_DRAFT", name: "Черновик", weight: 10, color: "#27B89F", text_color: "#FFFFFF" },
  { ...tag, code: "AD_CHECK", name: "На проверке", weight: 10, color: "#FF971E", text_color: "#FFFFFF" },
  { ...tag, code: "AD_IN_PROGRESS", name: "На модерации", weight: 10, color: "#FF971E", text_color: "#FFFFFF" },
  { ...tag, code: "AD_UNPUBLISH", name: "Снято с публикации", weight: 10, color: "#9CA8B4", text_color: "#FFFFFF" },
  { ...tag, code: "AD_COMMENT", name: "Комментарий модератора", weight: 5 },
  { ...tag, code: "AD_PUBLISHED", name: "Опубликовано", weight: 10, color: "#17A131", text_color: "#FFFFFF" },
  { ...tag, code: "AD_BLOCKED", name: "Заблокировано", weight: 10, color: "#FF2E43", text_color: "#FFFFFF" },
];

export const marksReasons = ["Неинтересная тема", "Слишком длинный текст", "Это реклама", "Не относится ко мне"].map(
  (reason, index) => ({
    id: index + 1,
    reason,
    icon_link: `/pictures/icons/${["chat", "check", "percent", "car"][index]}.svg`,
  }),
);

const equipment: Record<string, string[]> = {
  Безопасность: [
    "Антиблокировочная система",
    "Система стабилизации",
    "Подушка безопасности водителя",
    "Боковые подушки безопасности",
    "Контроль слепых зон",
    "Автоматическое торможение",
  ],
  Комфорт: [
    "Кондиционер",
    "Климат-контроль двухзонный",
    "Круиз-контроль",
    "Адаптивный круиз-контроль",
    "Бесключевой доступ",
    "Электропривод багажника",
    "Камера заднего вида",
    "Парктроник задний",
  ],
  Салон: [
    "Подогрев передних сидений",
    "Подогрев руля",
    "Кожаный салон",
    "Электрорегулировка сиденья водителя",
    "Панорамная крыша",
  ],
  Мультимедиа: ["Навигационная система", "Bluetooth", "Беспроводная зарядка", "Премиальная аудиосистема"],
  Обзор: ["Светодиодные фары", "Датчик дождя", "Датчик света", "Противотуманные фары"],
  Экстерьер: ["Легкосплавные диски", "Рейлинги на крыше", "Фаркоп"],
};

let optionId = 0;
export const optionGroups = Object.entries(equipment).map(([group_name, names], index) => ({
  group_id: index + 1,
  group_name,
  options: names.map((name) => {
    optionId += 1;
    return { id: optionId, name };
  }),
}));

/** The name that goes with a code in one of the lists above. */
export function nameOf(list: readonly { code: string; name: string }[], code: string): string {
  const entry = list.find((each) => each.code === code);
  if (!entry) throw new Error(`no entry ${code}`);
  return entry.name;
}
