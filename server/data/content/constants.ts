import { brands } from "../catalogue";
import { INSPECTION_EXAMPLE } from "../documents";
import { findPhoto } from "../photos";
import { regions } from "../regions";
import { fact } from "./fact";
import { pageLink } from "./links";

const POPULAR_CITIES = ["Москва", "Санкт-Петербург", "Казань", "Екатеринбург", "Новосибирск", "Краснодар"];
const POPULAR_BRANDS = ["Lada", "Kia", "Hyundai", "Toyota", "Volkswagen", "Chery", "Haval", "BMW"];
const POPULAR_MODELS = 3;

const cities = regions.flatMap((region) => region.cities);
const idsByName = (list: readonly { id: number; name: string }[], names: readonly string[]) =>
  names.flatMap((name) => list.filter((entry) => entry.name === name).map(({ id }) => id));

const photo = (body: string, paint: string, view: string) => findPhoto(body, paint, view).url_preview;

/** What the app says of a bank's decision. */
const creditPages = (bank: "pos" | "finara") => ({
  approved: {
    icon: "/pictures/icons/check.svg",
    title: "Банк одобрил кредит",
    text: `Вам доступно **${fact(`creditStatus.${bank}.amount`)} ₽** на покупку автомобиля. Менеджер подскажет, что делать дальше.`,
    link: pageLink("/app/chat/credit?is_show_onboarding=false"),
    linkInsured: pageLink("/app/chat/osago?is_show_onboarding=false"),
  },
  refused: {
    icon: "/pictures/icons/percent.svg",
    title: "Банк отказал в кредите",
    text: "Так бывает. Менеджер подберёт другой банк или автомобиль дешевле.",
    link: pageLink("/app/chat/credit?is_show_onboarding=false"),
  },
});

const advantage = (id: number, icon: string, title: string, text: string) => ({
  id,
  title,
  text,
  icon,
  image: `/pictures/icons/${icon}.svg`,
});

/** A model that a brand's page offers, in the first of its colours. */
const model = (
  id: number,
  name: string,
  price: number,
  [body, paint]: [body: string, paint: string],
  colors: string[],
  details: Record<string, number | string>,
) => ({
  id,
  name,
  price,
  button: "Заказать",
  images: ["front", "side", "rear"].map((view) => photo(body, paint, view)),
  colors,
  details: Object.entries(details).map(([detail, value]) => ({ name: detail, value })),
});

const noModel = (paint: string) => ({
  text: "Не нашли свою модель?",
  button: "Написать менеджеру",
  image: photo("CROSSOVER", paint, "side"),
});

const landings = {
  "landing.tesla": {
    header: { title: "Tesla под заказ", button: "Оставить заявку", image: findPhoto("LIFTBACK", "GRAY").url_original },
    advantages: [
      advantage(
        1,
        "truck",
        "Доставка под ключ",
        "Привезём, растаможим и оформим документы. Вам останется получить ключи",
      ),
      advantage(
        2,
        "bolt",
        "Проверка батареи",
        "Полная диагностика до отправки: вы получите отчёт о состоянии каждой ячейки",
      ),
      advantage(
        3,
        "document",
        "Договор с фиксированной ценой",
        "Курс и пошлины уже учтены: цена не изменится, пока автомобиль в пути",
      ),
    ],
    cars: {
      title: "Модели",
      list: [
        model(1, "Model 3", 4_900_000, ["SEDAN", "WHITE"], ["#FFFFFF", "#1B1C1E", "#C4161C"], {
          distance: 513,
          speed: 201,
          time: 6.1,
        }),
        model(2, "Model Y", 5_650_000, ["CROSSOVER", "BLACK"], ["#1B1C1E", "#FFFFFF", "#1F4E9E", "#C4161C"], {
          distance: 533,
          speed: 217,
          time: 5,
        }),
        model(3, "Model S", 10_200_000, ["LIFTBACK", "GRAY"], ["#7F858C", "#1B1C1E"], {
          distance: 634,
          speed: 250,
          time: 3.2,
        }),
      ],
    },
    noModel: noModel("RED"),
  },
  "landing.chery": {
    header: { title: "Новые Chery", button: "Оставить заявку", image: findPhoto("CROSSOVER", "GRAY").url_original },
    advantages: [
      advantage(
        1,
        "shield",
        "Гарантия",
        "До семи лет от производителя на кузов и двигатель. Обслуживание — у официального дилера в вашем городе",
      ),
      advantage(
        2,
        "percent",
        "Выгода",
        "Специальные условия по кредиту и скидка за ваш автомобиль, который мы примем в зачёт",
      ),
      advantage(3, "car", "Тест-драйв", "Приедем на выбранной модели в удобное для вас время и ответим на все вопросы"),
    ],
    cars: {
      title: "Модели",
      list: [
        model(1, "Tiggo 7 Pro Max", 2_890_000, ["CROSSOVER", "SILVER"], ["#C9CDD2", "#FFFFFF", "#1F4E9E"], {
          power: 150,
          drive: "полный",
          transmission: "робот",
        }),
        model(2, "Tiggo 8 Pro Max", 3_790_000, ["CROSSOVER", "WHITE"], ["#FFFFFF", "#1B1C1E", "#2F5D46"], {
          power: 197,
          drive: "полный",
          transmission: "робот",
        }),
        model(3, "Arrizo 8", 2_640_000, ["SEDAN", "BLUE"], ["#1F4E9E", "#7F858C"], {
          power: 186,
          drive: "передний",
          transmission: "робот",
        }),
      ],
    },
    noModel: noModel("BLUE"),
  },
};

const values: Record<string, unknown> = {
  "label.discount": {
    data: [
      {
        is_active: true,
        label_code: "MANUFACTURER_DISCOUNT",
        discounts: [{ model_name: "Tiggo 7 Pro Max", discount: 150_000 }],
      },
    ],
  },
  "filter.popular_cities": { popularCities: idsByName(cities, POPULAR_CITIES) },
  "filter.popular_brands": { popularBrands: idsByName(brands, POPULAR_BRANDS) },
  "filter.popular_models": Object.fromEntries(
    brands.map(({ id, models }) => [id, models.slice(0, POPULAR_MODELS).map((model) => model.id)]),
  ),
  "listing.recommendations_settings": {
    runQueryOnEmptyCities: false,
    defaultStartSearchRadius: 200,
    maxSearchRadius: 1000,
  },
  "infocar.car_price_details_config": {
    discountList: ["full", "discounts.dealer", "divider", "calculated"],
    discountItemsMap: {
      full: { type: "price", title: "Цена без скидок" },
      "discounts.dealer": { type: "discount", title: "Скидка автосалона" },
      divider: { type: "divider", title: "" },
      calculated: { type: "total", title: "Итого" },
    },
    tooltipMarkdown: "Условия скидки уточняйте у продавца.",
  },
  credit_header_info: {
    icon: "/pictures/icons/percent.svg",
    tooltip: "Предложения банков для этой машины. Выберите сумму и срок, и увидите платёж.",
  },
  "creditRequest.pos": creditPages("pos"),
  "creditRequest.finara": creditPages("finara"),
  "widget.creditFlyerV8": {
    types: [
      {
        type: "pos",
        title: `Кредит от ${fact("credit.minCreditRate")} %`,
        text: "Решение банка за день, нужны два документа",
        btnText: "Рассчитать платёж",
        image: "/pictures/icons/wallet.svg",
        toolTip: { text: "Ставку банк назначит, когда рассмотрит заявку." },
      },
    ],
  },
  "widget.warranty": { text: "Действует на двигатель и коробку передач в течение трёх месяцев.", link: "" },
  "widget.safe_deal": { hint: "Деньги хранятся на защищённом счёте до подписания договора.", link: "" },
  safe_deal: {
    items: [
      { car_price: 1_000_000, service_price: 5_900 },
      { car_price: 3_000_000, service_price: 8_900 },
      { car_price: 10_000_000, service_price: 12_900 },
    ],
  },
  "widget.kasco": {
    cost: 39_000,
    percent: 15,
    items: [
      { text: "Ущерб", source: "/pictures/icons/shield.svg" },
      { text: "Угон", source: "/pictures/icons/key.svg" },
    ],
    text: "Стоимость зависит от пробега и стажа водителя.",
    link: "",
  },
  "infocar.velora_cars_advantages.banners": {
    banners: [
      {
        id: 1,
        title: "Честный пробег",
        description: "Сверили с сервисной историей",
        icon: "/pictures/advantages/document.svg",
        background: ["#3347A3", "#17877A"],
      },
      {
        id: 2,
        title: "Без залогов",
        description: "Нет арестов и ограничений",
        icon: "/pictures/advantages/shield.svg",
        background: ["#17877A", "#27B89F"],
      },
      {
        id: 3,
        title: "Возврат 7 дней",
        description: "Если автомобиль не подошёл",
        icon: "/pictures/advantages/wallet.svg",
        background: ["#2D4B7F", "#5A7AC2"],
      },
    ],
  },
  "widget.check_vin": {
    title: "Проверка по VIN",
    price: 299,
    discount: { full_price: 499, percent: 40 },
    card_types: [
      { title: "Залоги и ограничения", icon_url: "/pictures/icons/shield.svg" },
      { title: "Пробег по годам", icon_url: "/pictures/icons/car.svg" },
      { title: "Штрафы", icon_url: "/pictures/icons/document.svg" },
    ],
    text: "Отчёт составляется по открытым источникам.",
    link: "",
  },
  "widget.check_vin_velora_car": {
    title: "Отчёт по VIN",
    basicReportRows: [{ title: "Залоги и ограничения" }, { title: "Пробег по годам" }],
    getReportButtonLabel: "Получить отчёт бесплатно",
    text: "Историю своих автомобилей мы проверяем сами.",
  },
  "widget.car_inspection": {
    title: "Независимый осмотр",
    price: 4_900,
    preparation_days: "2 дня",
    example: INSPECTION_EXAMPLE,
    text: "Эксперт осмотрит автомобиль и пришлёт отчёт с фотографиями.",
    link: "",
  },
  "widget.car_inspection_velora_car": {
    title: "Диагностика",
    content: "Автомобиль прошёл проверку по 120 пунктам. Результаты — в диагностической карте.",
    getReportButtonLabel: "Получить карту",
    text: "Диагностику проводят механики Велоры.",
  },
  "widget.delivery2": {
    title: "Доставка авто",
    icon: "/pictures/icons/truck.svg",
    text: "Привезём автомобиль на автовозе и застрахуем его в пути.",
    blocks: [
      { type: "INFO", title: "Срок", text: "От двух дней" },
      { type: "INFO", title: "Стоимость", text: "От 35 ₽ за километр" },
      {
        type: "SLIDER",
        field: "distance",
        title: "Расстояние",
        init: 700,
        min: 100,
        max: 3000,
        step: 50,
        unit: { 1: "км", 2: "км", 5: "км" },
      },
      {
        type: "BUTTON",
        title: "Рассчитать доставку",
        // biome-ignore lint/suspicious/noTemplateCurlyInString: the app fills it with what the slider says
        messg: "Рассчитайте, пожалуйста, доставку этого автомобиля на ${distance}.",
        event: "delivery_btn",
        hint: "Ответим в чате",
      },
    ],
  },
  "app.blanks": { draft_car_without_photo_dark: "/pictures/blanks/car.svg" },
  "duz.tooltips": {
    options: { color: "#EFF5FF", title: "Отметьте всё, что есть", text: "С опциями объявление находят чаще" },
    description: { color: "#EFF5FF", text: "Расскажите то, чего не видно на фото" },
    photo: { color: "#EFF5FF", title: "Снимайте при дневном свете", text: "Чистый автомобиль продаётся быстрее" },
  },
  "duz.validate_draft": {
    description: {
      errText: ["Уберите из описания контактные данные и ссылки: с покупателем вас свяжет личный помощник."],
    },
  },
  available_order: { orderAliases: ["safe_deal", "inspection"] },
  add_order_info: {
    types: [
      {
        serviceAlias: "safe_deal",
        items: [{ title: "Деньги", text: "На защищённом счёте, пока вы не подпишете договор" }],
      },
      {
        serviceAlias: "inspection",
        items: [{ title: "Срок", text: "Два дня" }],
        condition: { price: [{ value: 4900, items: [{ title: "Программа", text: "120 пунктов и пробная поездка" }] }] },
      },
    ],
  },
  "promo.carSelection": { listingCar: { start: 4, interval: [12] }, similarCars: { start: 3, interval: 10 } },
  ...landings,
};

/** Texts and settings that the app looks up by their alias. */
export const constants = Object.entries(values).map(([alias, value], index) => ({
  id: index + 1,
  alias,
  label: alias,
  value,
}));
