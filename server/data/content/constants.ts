import { makersDiscounts } from "../cars";
import { brands, isElectric } from "../catalogue";
import { colors, transmissions as gearboxes, nameOf, transmissionDrives } from "../dictionaries";
import { INSPECTION_EXAMPLE } from "../documents";
import { findPhoto } from "../photos";
import { INSPECTION_PRICE, REPORT_PRICE, safeDealSteps } from "../prices";
import { regions } from "../regions";
import { fact } from "./fact";
import type { heroes } from "./heroes";
import { buyoutForm, pageLink } from "./links";

const POPULAR_CITIES = ["Москва", "Санкт-Петербург", "Казань", "Екатеринбург", "Новосибирск", "Краснодар"];
const POPULAR_BRANDS = ["Lada", "Kia", "Hyundai", "Toyota", "Volkswagen", "Chery", "Haval", "BMW"];
const POPULAR_MODELS = 3;

const cities = regions.flatMap((region) => region.cities);
const idsByName = (list: readonly { id: number; name: string }[], names: readonly string[]) =>
  names.flatMap((name) => list.filter((entry) => entry.name === name).map(({ id }) => id));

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
  icon: true,
  image: `/pictures/icons/${icon}.svg`,
});

/** A model of the catalogue on its brand's page, photographed in the first of its paints. */
function offerModel(id: number, brand: string, name: string, paints: string[], data?: Record<string, number>) {
  const model = brands.find((each) => each.name === brand)?.models.find((each) => each.name === name);
  if (!model) throw new Error(`no model ${brand} ${name}`);
  const { price, engines, drives, transmissions, generations } = model;
  const look = {
    body: generations.at(-1)?.body ?? "",
    paint: paints[0] ?? "",
    isElectric: isElectric(model),
  };
  const details = data ?? {
    power: engines[0]?.power,
    drive: nameOf(transmissionDrives, drives.at(-1) ?? "").toLowerCase(),
    transmission: nameOf(gearboxes, transmissions[0] ?? "").toLowerCase(),
  };
  return {
    id,
    name,
    price,
    button: "Заказать",
    images: ["front", "side", "rear"].map((view) => findPhoto(look, view).url_preview),
    colors: paints.map((paint) => colors.find(({ code }) => code === paint)?.color_code),
    details: Object.entries(details).map(([detail, value]) => ({ name: detail, value })),
  };
}

const noModel = (paint: string, isElectric: boolean) => ({
  text: "Не нашли свою модель?",
  button: "Написать менеджеру",
  image: findPhoto({ body: "CROSSOVER", paint, isElectric }, "side").url_preview,
});

const header = (title: string, hero: (typeof heroes)[number]["alias"]) => ({
  title,
  button: "Оставить заявку",
  image: `/pictures/heroes/${hero}.webp`,
});

const landings = {
  "landing.tesla": {
    header: header("Tesla под заказ", "tesla"),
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
        offerModel(1, "Tesla", "Model 3", ["WHITE", "BLACK", "RED"], { distance: 513, speed: 201, time: 6.1 }),
        offerModel(2, "Tesla", "Model Y", ["RED", "WHITE", "BLUE", "BLACK"], { distance: 533, speed: 217, time: 5 }),
      ],
    },
    noModel: noModel("GRAY", true),
  },
  "landing.chery": {
    header: header("Новые Chery", "chery"),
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
        offerModel(1, "Chery", "Tiggo 7 Pro Max", ["SILVER", "WHITE", "BLUE"]),
        offerModel(2, "Chery", "Tiggo 8 Pro Max", ["WHITE", "BLACK", "GREEN"]),
        offerModel(3, "Chery", "Arrizo 8", ["BLUE", "GRAY"]),
      ],
    },
    noModel: noModel("BLUE", false),
  },
};

/** Whoever searches for one of them may like a Chery, too. */
const rivals = brands
  .filter(({ name, premium }) => name !== "Chery" && !premium)
  .flatMap(({ models }) => models.filter(({ generations }) => generations.at(-1)?.body === "CROSSOVER"));

const values: Record<string, unknown> = {
  "label.discount": {
    data: [
      {
        is_active: true,
        label_code: "MANUFACTURER_DISCOUNT",
        discounts: Object.entries(makersDiscounts).map(([model_name, discount]) => ({ model_name, discount })),
      },
      // Not yet on offer.
      { label_code: "TRADEIN_DISCOUNT", discounts: null },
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
  "listing.sell_chery_flyer": {
    isShow: true,
    compilationName: "chery",
    models: rivals.map(({ id }) => ({ model_id: id })),
    positions: [2],
    title: "Новые Chery с гарантией",
    buttonText: "Посмотреть",
  },
  "banner.buyout_banner_listing": {
    ...buyoutForm,
    title: "Выкупим ваш автомобиль",
    description: "Оценим онлайн и переведём деньги в день сделки",
    buttonText: "Оценить авто",
  },
  "infocar.car_price_details_config": {
    discountList: ["full", "discounts.manufacturer", "discounts.dealer", "divider", "calculated"],
    discountItemsMap: {
      full: { type: "price", title: "Цена без скидок" },
      "discounts.manufacturer": { type: "discount", title: "Скидка производителя" },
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
  "widget.safe_deal": { hint: "Деньги хранятся на защищённом счёте до подписания договора.", link: "" },
  safe_deal: { items: safeDealSteps },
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
    price: REPORT_PRICE,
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
    price: INSPECTION_PRICE,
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
  "app.blanks": Object.fromEntries(
    ["car_without_photo", "car_without_photo_dark", "draft_car_without_photo", "draft_car_without_photo_dark"].map(
      (name) => [name, "/pictures/blanks/car.svg"],
    ),
  ),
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
        condition: {
          price: [{ value: INSPECTION_PRICE, items: [{ title: "Программа", text: "120 пунктов и пробная поездка" }] }],
        },
      },
    ],
  },
  "promo.carSelection": { listingCar: { start: 4, interval: [12] }, similarCars: { start: 3, interval: 10 } },
  ...landings,
};

/** Texts and settings that the app looks up by their alias. The members of a value may also stand beside it. */
export const constants = [
  ...Object.entries(values).map(([alias, value], index) => ({ id: index + 1, alias, label: alias, value })),
  {
    id: 100,
    alias: "widget.warranty",
    label: "Гарантия",
    text: "Действует на двигатель и коробку передач в течение трёх месяцев.",
  },
];
