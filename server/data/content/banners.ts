import { fact } from "./fact";
import { advertisement, bareLink, pageLink } from "./links";

/** Their pictures are drawn from this, with the texts on them. */
export const offers = [
  {
    alias: "credit_offer",
    title: "Авто без первого взноса",
    note: "Ставка от 19,9 %",
    path: "/app/chat/credit",
    photo: "cars/SEDAN-WHITE-1/front",
    beyond: 125,
    colour: "#0f5a4e",
  },
  {
    alias: "safe_deal",
    title: "Деньги — после договора",
    note: "Защищённый счёт",
    path: "/safedeal",
    photo: "cars/SEDAN-SILVER-1/front",
    colour: "#16243c",
  },
  {
    alias: "tradein_offer",
    title: "Старое авто в счёт нового",
    note: "Оценка за 10 минут",
    path: "/sell_car_velora",
    photo: "cars/COUPE-YELLOW-1/front",
    colour: "#2a3038",
  },
  {
    alias: "new_cars",
    title: "Скидки дилеров до 8 %",
    note: "Только в этом месяце",
    path: "/app/search?is_new=true",
    photo: "cars/SUV-BLACK-1/front",
    beyond: 125,
    colour: "#2d4b7f",
  },
];

export const mainPage = [
  {
    banners: {
      banners_list: offers.map(({ alias, title, path }, index) => ({
        id: index + 1,
        alias,
        is_active: true,
        link: pageLink(path),
        mobile_image1: [{ url: `/pictures/banners/${alias}.webp` }],
        title,
        weight: 100 - index * 10,
      })),
      filter_sets_position: 1,
    },
  },
];

/** The picture of a flyer has no words: the app writes them on it. */
export const flyerPicture = {
  alias: "helper_flyer",
  photo: "cars/HATCHBACK-RED-1/front",
  beyond: 160,
  colour: "#16243c",
};

/** On the cards of cars that can still be bought. */
const onSale = { "openCar.autoInfo.isPublished": ["true"] };

/** Flyers that the app places by their rules: on the home screen, in the listing, on a car's card. */
export const banners = [
  {
    id: 1,
    alias: flyerPicture.alias,
    group: "helper",
    closeRule: "nextRun",
    type: "advert",
    weight: 50,
    image: [{ url: `/pictures/banners/${flyerPicture.alias}.webp` }],
    place: [
      {
        name: "main",
        link: bareLink("/app/chat/car_select"),
        isClose: true,
        position: 0,
        // Who has just come sees cars first.
        logic: { loginType: ["phone", "kavo_id"] },
      },
      { name: "listing", link: pageLink("/app/chat/car_select"), isClose: true, position: 10 },
    ],
    colors: [flyerPicture.colour, flyerPicture.colour],
    mainTextColor: "FFFFFF",
    closeColor: "FFFFFF",
    title: "",
    mainText: "**Поможем выбрать автомобиль** бесплатно",
    btnText: "Написать",
    advertisement: { text: "" },
  },
  {
    id: 2,
    alias: "new_car_loan",
    weight: 40,
    place: [
      {
        name: "carInfo",
        link: pageLink("/app/chat/credit"),
        position: 0,
        logic: { ...onSale, "openCar.autoInfo.isNew": ["true"], "openCar.creditWidget.isShow": ["true"] },
      },
    ],
    title: `От ${fact("openCar.autoInfo.priceInMonth")} ₽ в месяц`,
    mainText: `В кредит по ставке от ${fact("credit.minCreditRate")} %`,
    btnText: "Рассчитать",
    toolTip: { text: "Ставку банк назначит, когда рассмотрит заявку." },
    advertisement: null,
  },
  {
    id: 3,
    alias: "look_together",
    type: "v2",
    weight: 30,
    image: [{ url: "/pictures/icons/search.svg" }],
    place: [
      {
        name: "carInfo",
        link: pageLink("/app/chat/car_select"),
        isClose: true,
        position: 1,
        logic: { ...onSale, "openCar.autoInfo.typeAd": ["c2c"] },
      },
    ],
    title: "Поедем на осмотр вместе",
    mainText: "Эксперт проверит кузов, двигатель и документы",
    btnText: "Позвать эксперта",
  },
  {
    id: 4,
    alias: "insurance",
    type: "v5",
    weight: 20,
    image: [{ url: "/pictures/icons/shield.svg" }],
    place: [{ name: "carInfo", link: pageLink("/app/chat/osago"), isClose: true, position: 2, logic: onSale }],
    colors: ["#EFF8FF", "#D9FFEB"],
    title: "ОСАГО за пять минут",
    mainText: "Сравним цены страховых компаний",
    advertisement: { text: "" },
  },
  {
    id: 5,
    alias: "inspection_discount",
    weight: 10,
    image: [{ url: "/pictures/icons/search.svg" }],
    place: [{ name: "wallet", link: pageLink("/app/chat/common"), isClose: true, position: 1 }],
    title: "Осмотр дешевле на 10 %",
    mainText: "Для тех, кто уже заказывал отчёт",
    btnText: "Позвать эксперта",
  },
  {
    id: 6,
    alias: "credit_rating",
    type: "v5",
    weight: 10,
    image: [{ url: "/pictures/icons/percent.svg" }],
    place: [
      {
        name: "mainAdvert",
        link: pageLink("/authorize_credit_rating"),
        position: 0,
        logic: { "credit.creditPotential": ["undefined", "low", "no_consent"] },
      },
    ],
    title: "Узнайте свой кредитный рейтинг",
    advertisement,
    mainText: "Это бесплатно и ни к чему не обязывает",
    colors: ["#EFF8FF", "#D9FFEB"],
  },
  {
    id: 7,
    alias: "tradein",
    type: "v5",
    weight: 10,
    image: [{ url: "/pictures/icons/car.svg" }],
    place: [{ name: "popup", link: pageLink("/sell_car_velora?is_show_onboarding=true"), position: 0 }],
    colors: ["#EFF8FF", "#D9FFEB"],
    title: "Старый автомобиль зачтём",
    mainText: "Оценим его за десять минут",
    advertisement: { text: "" },
  },
];

const body = { group: "BODY", group_value: { id: "text" }, is_app: true, is_web: true };
const bottom = { group: "BOTTOM", group_value: { id: "actions" }, is_app: true, is_web: true };

export const promoModals = {
  modals: [
    {
      id: 1,
      alias: "new_cars",
      app_version: "2.0.0",
      is_active_app: true,
      blocks: [
        { ...body, type: "TITLE", value: { id: "title", title: "Новые автомобили с гарантией" } },
        { ...body, type: "INFO", value: { id: "warranty", symbol: "✓", title: "Гарантия производителя" } },
        { ...body, type: "INFO", value: { id: "price", symbol: "₽", title: "Цена без скрытых доплат" } },
        { ...body, type: "FLYER", value: { id: "tradein", is_show: true } },
        { ...bottom, type: "BUTTON", value: { id: "close", title: "Смотреть автомобили", is_closed: true } },
      ],
    },
  ],
};

function popup(id: number, alias: string, serviceName: string, texts: string[], path: string) {
  const main = { id: "main", type: "main" };
  return {
    id,
    alias,
    service_name: serviceName,
    blocks: [
      ...texts.map((text, index) => ({
        type: "INFO",
        value: { id: `step${index + 1}`, symbol: String(index + 1), title: text, style: "marginTopMedium" },
        group_value: main,
      })),
      {
        type: "BUTTON",
        // A chat doesn't explain itself again.
        value: { id: "go", title: "Продолжить", link: pageLink(`${path}?is_show_onboarding=false`), is_closed: true },
        group_value: { id: "actions", type: "bottom" },
      },
    ],
  };
}

export const popups = [
  popup(
    10,
    "history",
    "История авто",
    ["Откройте объявление", "Посмотрите бесплатный отчёт", "Закажите полный отчёт по VIN"],
    "/app/search",
  ),
  popup(
    1,
    "safeDeal",
    "Безопасная сделка",
    [
      "Вы переводите деньги на защищённый счёт",
      "Осматриваете автомобиль и оформляете договор",
      "Продавец получает оплату",
    ],
    "/app/chat/common",
  ),
  popup(
    9,
    "car_buyback",
    "Выкуп автомобиля",
    ["Заполните короткую форму", "Узнайте предложение в тот же день", "Получите деньги при передаче ключей"],
    "/sell_car_velora",
  ),
  popup(
    2,
    "carSelect",
    "Подбор авто",
    ["Расскажите, какой автомобиль нужен", "Получите подборку проверенных вариантов", "Договоритесь об осмотре"],
    "/app/chat/car_select",
  ),
  popup(
    3,
    "insurance",
    "Страхование",
    ["Ответьте на несколько вопросов в чате", "Сравните цены страховых компаний", "Получите полис на почту"],
    "/app/chat/osago",
  ),
  popup(
    4,
    "posСreditInfo",
    "Кредит на автомобиль",
    ["Заполните короткую анкету", "Получите решение банка в тот же день", "Заберите автомобиль у продавца"],
    "/app/chat/credit",
  ),
  popup(
    5,
    "posСreditInfoToChat",
    "Кредит на автомобиль",
    ["Ответьте на вопросы в чате", "Помощник подберёт условия", "Отправьте заявку в банк"],
    "/app/chat/credit",
  ),
  popup(
    6,
    "car_select_from_nivu",
    "Кредит одобрен",
    ["Выберите автомобиль", "Менеджер проверит его и поможет с документами", "Банк переведёт деньги продавцу"],
    "/app/chat/credit",
  ),
  popup(
    7,
    "car_buy_and_select_from_nivu",
    "Деньги уже у вас",
    ["Расскажите, какой автомобиль нужен", "Получите подборку проверенных вариантов", "Купите его безопасно"],
    "/app/chat/credit",
  ),
  popup(
    8,
    "car_buyback_from_nivu",
    "Продайте свой автомобиль",
    ["Оценим его за десять минут", "Заберём в день сделки", "На эти деньги подберём другой"],
    "/sell_car_velora_form",
  ),
];
