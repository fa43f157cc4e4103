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

const landings = {
  "landing.tesla": {
    header: { title: "Tesla под заказ", button: "Оставить заявку", image: findPhoto("SEDAN", "WHITE").url_original },
    advantages: [
      {
        id: 1,
        title: "Доставка под ключ",
        text: "Таможня и документы — наша забота",
        icon: "1",
        image: "/pictures/icons/truck.svg",
      },
      { id: 2, title: "Проверка", text: "Полная диагностика батареи", icon: "1", image: "/pictures/icons/bolt.svg" },
    ],
    cars: {
      title: "Модели",
      list: [
        {
          id: 1,
          name: "Model 3",
          price: 4_900_000,
          button: "Заказать",
          images: [photo("SEDAN", "WHITE", "front"), photo("SEDAN", "WHITE", "rear")],
          colors: ["#FFFFFF", "#1B1C1E", "#C4161C"],
          details: [
            { name: "distance", value: 513 },
            { name: "speed", value: 201 },
            { name: "time", value: 6.1 },
          ],
        },
      ],
    },
    noModel: { text: "Не нашли свою модель?", button: "Написать менеджеру", image: photo("CROSSOVER", "RED", "side") },
  },
  "landing.chery": {
    header: { title: "Новые Chery", button: "Оставить заявку", image: findPhoto("CROSSOVER", "GRAY").url_original },
    advantages: [
      {
        id: 1,
        title: "Гарантия",
        text: "До семи лет от производителя",
        icon: "1",
        image: "/pictures/icons/shield.svg",
      },
      {
        id: 2,
        title: "Выгода",
        text: "Специальные условия по кредиту",
        icon: "1",
        image: "/pictures/icons/percent.svg",
      },
    ],
    cars: {
      title: "Модели",
      list: [
        {
          id: 1,
          name: "Tiggo 7 Pro Max",
          price: 2_890_000,
          button: "Заказать",
          images: [photo("CROSSOVER", "GRAY", "front"), photo("CROSSOVER", "GRAY", "side")],
          colors: ["#FFFFFF", "#7F858C", "#1F4E9E"],
          details: [
            { name: "power", value: 150 },
            { name: "drive", value: "полный" },
            { name: "transmission", value: "робот" },
          ],
        },
      ],
    },
    noModel: { text: "Не нашли свою модель?", button: "Написать менеджеру", image: photo("CROSSOVER", "BLUE", "side") },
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
