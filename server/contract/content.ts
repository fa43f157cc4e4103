import { type Answer, type Contract, coded, named } from "./answer";

/** What the editors write ("/strapi"), the news and the polls. */

const picture = { url: "https://media.velora.example/content/offer.png" };
const advertisement = { text: "ООО «Велора», ИНН 7700000000, erid: 2Vtzq" };
const toolTip = { text: "Решение за **две минуты**", link: "https://velora.example/offers" };

/** Blocks of a page, by the server's own names of their members. */
const blocks = [
  { type: "TITLE", title: "### Как это работает", position: "center", align: "center", tooltip_title: "Подсказка" },
  { type: "TITTLE", title: "Условия", tooltip_title: "Ставка", tooltip_description: "Зависит от взноса" },
  {
    type: "INFO",
    title: "**Выберите авто**",
    title_color: "#283844",
    text: "Из сорока тысяч предложений",
    text_color: "#7a8a99",
    position: "left",
    symbol: "✓",
    background: "#edfcf5",
    icon: picture.url,
  },
  {
    type: "BANNER",
    title: "Скидка",
    icon: picture.url,
    prefix: "до",
    postfix: "₽",
    background_color: "#ffffff",
    background_image: picture.url,
  },
  { type: "IMAGE", uri: picture.url },
  { type: "FLYER", is_show: true },
  { type: "HINT", title: "Предложение не является офертой" },
  { type: "SEPARATOR", height: 16 },
  { type: "SEPARATOR", height: "m" },
  // The member `type` of its value says what is drawn: the block's own type stands beside the value.
  { type: "SEPARATOR", value: { type: "line", color: "#dddddd", size: 1, padding: 8 } },
  {
    type: "BUTTON",
    title: "Подобрать",
    link: "https://velora.example/cars",
    event: "popup_cars",
    is_closed: true,
    padding: 16,
  },
].map(({ type, value, ...members }, index) => ({
  type,
  value: { id: `block${index}`, style: "marginTopMedium", remote_config: "isShelf", ...members, ...value },
}));
const group = { id: "group1", background: "#f5f7f9", style: "marginTopLarge" };

const stories = [
  {
    id: 17,
    alias: "car_select",
    label: "Подберём авто",
    isActiveApp: true,
    image: picture,
    sort: 100,
    remoteConfig: "isCarSelect",
    revision: 3,
    appShowOnStartup: true,
    advertisement,
  },
  { id: 21, isActiveApp: true },
];

const rate = { rate_code: "dislike", reason_code: "Неинтересно" };
const newsText = {
  alias: "summer_sale",
  title: "Летние скидки",
  text: "До конца августа",
  image_url: picture.url,
  button_text: "Смотреть",
  button_link_app: "velora://velora.example/cars",
  button_link_web: "https://velora.example/cars",
  start_at: "2026-06-01T10:00:00",
  finish_at: "2030-08-31T23:59:59",
};

const answer = { alias: "family", title: "Для семьи", subtitle: "Пять мест и больше", description: "Минивэны" };
const question = { title: "**Какое авто** вы ищете?", description: "Можно выбрать одно" };

const creditPages: Answer = {
  whole: named({
    approved: {
      icon: picture.url,
      title: "Кредит одобрен",
      text: "До миллиона",
      link: "https://velora.example/pos-credit",
      linkInsured: "https://velora.example/pos-credit?insured=1",
    },
  }),
};

const landing: Answer = {
  whole: {
    header: { image: picture.url, title: "Tesla под заказ", button: "Оставить заявку" },
    advantages: [
      { id: 1, title: "Привезём сами", text: "За шесть недель", icon: true, image: picture.url },
      { id: 2, title: "Гарантия", text: "Два года" },
    ],
    cars: {
      title: "Модели",
      list: [
        {
          id: 1,
          images: [picture.url, picture.url],
          name: "Model 3",
          price: 5400000,
          colors: ["#ffffff", "#cc0000"],
          details: [
            { name: "speed", value: 261 },
            { name: "range", value: "602" },
          ],
          button: "Заказать",
        },
        { id: 2, name: "Model Y" },
      ],
    },
    noModel: { text: "Не нашли модель?", button: "Написать", image: picture.url },
  },
  needs: ["advantages[].id", "cars.list[].id"],
  // Any value that isn't empty turns the picture of an advantage on.
  forms: {
    "advantages[].icon": ["battery", 1, picture],
    "advantages[].id": ["delivery"],
    "cars.list[].id": ["model3"],
    "cars.list[].details[].value": ["261"],
  },
};

/** The constants of the app by their aliases: the `value` of each. */
export const constants: Contract = {
  "widget.warranty": { whole: { text: "Год гарантии", link: "https://velora.example/warranty" } },
  "label.discount": {
    whole: {
      data: [
        { is_active: true, label_code: "CHERY", discounts: [{ discount: 250000, model_name: "Tiggo 7 Pro" }] },
        { is_active: false, label_code: "TRADEIN_DISCOUNT", discounts: [{ discount: 100000, model_name: "Jolion" }] },
      ],
    },
    needs: ["data"],
  },
  "widget.check_vin_velora_car": {
    whole: {
      title: "История авто",
      text: "Мы проверили",
      basicReportRows: [{ title: "Залоги" }, { title: "Ограничения" }],
      getReportButtonLabel: "Получить отчёт",
    },
  },
  "widget.car_inspection": {
    whole: {
      title: "Независимый осмотр",
      price: 4900,
      preparation_days: "1–2 дня",
      example: "https://media.velora.example/example.pdf",
      text: "Эксперт приедет сам",
      link: "https://velora.example/inspection",
    },
    forms: { preparation_days: [2] },
  },
  "widget.car_inspection_velora_car": {
    whole: { title: "Осмотр", content: "Осмотрен по 200 пунктам", text: "Отчёт", getReportButtonLabel: "Обсудить" },
  },
  "widget.check_vin": {
    needs: ["card_types[].title"],
    whole: {
      title: "Проверка по VIN",
      price: 299,
      discount: { full_price: 599, percent: 50 },
      card_types: [
        { title: "Участие в ДТП", icon_url: picture.url },
        { title: "Работа в такси", icon_url: picture.url },
      ],
      text: "По данным реестров",
      link: "https://velora.example/autohistory",
    },
  },
  "widget.creditFlyerV8": {
    needs: ["types[].type"],
    whole: {
      types: [
        {
          type: "pos",
          show: {
            creditRating: ["good", "undefined"],
            creditLimitPotentialLevel: ["HIGH"],
            label: ["CHERY"],
            offerId: [12],
          },
          title: "Кредит от 4%",
          text: "Решение за две минуты",
          btnText: "Узнать",
          toolTip,
          image: picture.url,
          colors: ["#edfcf5", "#d5f5e3"],
          event: "credit_flyer",
          advertisement,
        },
        { type: "finara", title: "Кредит партнёра" },
      ],
    },
    forms: { "types[].image": [picture], "types[].show.offerId[]": ["12"] },
  },
  "widget.safe_deal": { whole: { hint: "Деньги под защитой", link: "https://velora.example/safedeal" } },
  "widget.kasco": {
    needs: ["items[].text"],
    whole: {
      cost: 24900,
      percent: 30,
      items: [
        { text: "Угон", source: picture.url },
        { text: "Ущерб", source: picture.url },
      ],
      text: "Без осмотра",
      link: "https://velora.example/kasco",
    },
  },
  "widget.delivery2": {
    whole: {
      title: "Доставка",
      icon: picture.url,
      text: "По всей стране",
      blocks: [
        {
          type: "SLIDER",
          field: "days",
          init: 3,
          min: 1,
          max: 14,
          step: 1,
          title: "Срок",
          text: "Сколько готовы ждать",
          unit: { 1: "день", 2: "дня", 5: "дней" },
        },
        {
          type: "BUTTON",
          title: "Рассчитать",
          messg: "Интересует доставка за неделю",
          withMessg: { type: "delivery" },
          link: "https://velora.example/delivery",
          link_params: named({ car: "uuid" }),
          params_multiplier: named({ price: 100 }),
          event: "delivery_press",
          hint: "Точную цену назовёт помощник",
        },
        { type: "TITLE", title: "Как доставим" },
        { type: "INFO", title: "Автовозом", text: "С завода или из салона" },
        { type: "HINT", title: "Срок зависит от города" },
        {},
      ],
    },
  },
  "filter.popular_cities": { whole: { popularCities: [1, 2] }, forms: { "popularCities[]": ["1"] } },
  "filter.popular_brands": { whole: { popularBrands: [12, 15] }, forms: { "popularBrands[]": ["12"] } },
  "filter.popular_models": { whole: named({ 12: [120, 121], 15: ["150"] }) },
  "listing.recommendations_settings": {
    whole: { runQueryOnEmptyCities: true, defaultStartSearchRadius: 100, maxSearchRadius: 500 },
  },
  "listing.sell_chery_flyer": {
    needs: ["models[].model_id"],
    whole: {
      isShow: true,
      compilationName: "chery",
      models: [{ model_id: 120, price: { from: 1500000, to: 3000000 } }],
      positions: [4, 14],
      title: "Новые Chery в наличии",
      buttonText: "Смотреть",
    },
    forms: { "models[].model_id": ["120"] },
  },
  "infocar.gallery_items_sequence": {
    needs: ["sequence[].type", "sequence[].modificator"],
    whole: {
      sequence: [
        { type: "image", modificator: "single" },
        { type: "youtube", modificator: "multiple" },
      ],
    },
  },
  "infocar.car_price_details_config": {
    whole: {
      discountList: ["price", "discounts.credit", "line", "total"],
      discountItemsMap: named({
        price: { type: "price", title: "Цена" },
        line: { type: "divider" },
      }),
      tooltipMarkdown: "Скидки **складываются**",
    },
  },
  "infocar.owner_count_car_characteristic": { whole: named({ 1: "Один", other: "Три и более" }) },
  "infocar.velora_cars_advantages.banners": {
    needs: ["banners[].id"],
    whole: {
      banners: [
        {
          id: 1,
          title: "Проверено",
          description: "200 пунктов",
          icon: picture.url,
          background: ["#27b89f", "#17a131"],
        },
        { id: 2, title: "Гарантия", description: "Год", icon: picture.url, background: ["#27b89f", "#17a131"] },
      ],
    },
    forms: { "banners[].id": ["warranty"] },
  },
  "infocar.labels_data_with_priority": {
    whole: {
      galleryLabels: {
        labelList: ["ON_ORDER"],
        labelMap: named({
          ON_ORDER: { code: "ON_ORDER", text: "Под заказ", backgroundColor: "#27B89F", textColor: "#283844" },
          TRADEIN_DISCOUNT: {
            code: "TRADEIN_DISCOUNT",
            text: "Выгода в Trade-in",
            backgroundColor: ["#F3FC3E", "#A7FA4E"],
            textColor: "#283844",
          },
        }),
      },
      headerLabels: {
        labelList: ["PROFITABLE_PRICE"],
        labelMap: named({
          PROFITABLE_PRICE: {
            code: "PROFITABLE_PRICE",
            text: "Выгодная цена",
            backgroundColor: "#E3F4E6",
            textColor: "#17A131",
          },
        }),
      },
      footerLabels: {
        labelList: ["CHERY"],
        labelMap: named({
          CHERY: [
            { code: "CHERY", text: "**Цена** от производителя", backgroundColor: "#E3F4E6", textColor: "#17A131" },
          ],
        }),
      },
    },
  },
  "duz.buyout_modal": { whole: { isShow: true, title: "Продайте нам", text: "За один день", buttonText: "Оценить" } },
  "duz.tooltips": {
    whole: {
      description: { color: "#edfcf5", icon: picture.url, title: "Опишите авто", text: "Без номеров телефонов" },
      photo: { color: "#edfcf5", icon: picture.url, title: "Снимайте днём", text: "Со всех сторон" },
      options: { color: "#edfcf5", icon: picture.url, title: "Отметьте опции", text: "Так авто найдут быстрее" },
    },
  },
  "duz.validate_draft": { whole: { description: { errText: ["Уберите номер телефона", "Уберите ссылки"] } } },
  sell_auto_screen: {
    needs: ["tabs[].id", "tabs[].items[].type"],
    whole: {
      title: "Как вы хотите продать авто?",
      backButtonText: "Не сейчас",
      tabs: [
        {
          id: "buyout",
          tabTitle: "Выкупим авто",
          background: picture.url,
          title: "Продать за один день:",
          items: [{ type: "INFO", title: "#### Оценка онлайн", symbol: "✓" }],
          actionButtonText: "Оценить авто",
          action: "https://velora.example/sell_car_velora",
        },
      ],
    },
    forms: { "tabs[].background": [{ uri: picture.url }] },
  },
  credit_header_info: { whole: { icon: picture.url, tooltip: "Ставка зависит от взноса" } },
  "creditRequest.pos": creditPages,
  "creditRequest.finara": creditPages,
  safe_deal: {
    whole: { items: [{ car_price: 1000000, service_price: 9900 }] },
    needs: ["items[].car_price", "items[].service_price"],
  },
  "banner.buyout_banner_listing": {
    needs: ["uri"],
    whole: {
      title: "Выкупим ваше авто",
      description: "За один день",
      buttonText: "Оценить",
      uri: "https://velora.example/sell_car_velora",
      finishButtonId: "finish",
      advertisement,
    },
  },
  "insure.payment_success": {
    needs: ["supportEmail.email"],
    whole: {
      title: "Оформление страховки",
      mainText: "Мы получили ваш платёж!",
      closeBtn: "Хорошо",
      paragraphs: ["Полис придёт на почту", "Если он не пришёл, напишите нам"],
      supportEmail: { email: "help@velora.example", subject: "Не пришёл полис", body: "Пожалуйста, напишите ФИО" },
    },
  },
  "app.icons": { whole: named({ VELORA: picture.url, OSAGO: picture.url }) },
  "app.blanks": {
    whole: {
      car_without_photo: picture.url,
      car_without_photo_dark: picture.url,
      draft_car_without_photo: picture.url,
      draft_car_without_photo_dark: picture.url,
    },
  },
  user_marketing_settings_labels: { whole: { isMarketingActivityAllowed: { label: "Согласие на рассылку" } } },
  "tooltips.documents.verified": { whole: { driveLicense: "Права проверены", pts: "ПТС проверен", sts: "СТС" } },
  "promo.carSelection": {
    whole: { listingCar: { start: 5, interval: [10, 12] }, similarCars: { start: 2, interval: 10 } },
  },
  "subsearch.push": { whole: { items: [{ key: "once_a_day", text: "1 раз в день" }], defaultKey: "once_a_day" } },
  add_order_info: {
    needs: ["types[].serviceAlias", "types[].condition.price[].value", "types[].condition.price[].items"],
    whole: {
      types: [
        {
          serviceAlias: "inspection",
          items: [{ title: "Программа", text: "Полный осмотр" }],
          condition: { price: [{ value: 4900, items: [{ title: "Срок", text: "Два дня" }] }] },
        },
      ],
    },
    forms: { "types[].condition.price[].value": ["4900"] },
  },
  available_order: { whole: { orderAliases: ["inspection", "autohistory"] } },
  "landing.tesla": landing,
  "landing.chery": landing,
};

export const content: Contract = {
  getStoryList: {
    whole: stories,
    needs: ["[].id"],
    forms: { "": [named({ 17: stories[0], 21: stories[1] })], "[].id": ["17"] },
  },
  getStoryById: {
    whole: {
      items: [
        {
          id: 1,
          title: "Подбор",
          background: picture,
          description: "Найдём за вас",
          url: "https://velora.example/app/chat/car_select",
          isApp: true,
          btn_target: "deeplink",
          btn_text: "Начать",
          analytics_event: "story_car_select",
          advertisement,
        },
        { id: 2, background: picture },
      ],
    },
    needs: ["items"],
    forms: { "items[].id": ["1"] },
  },
  // A constant's members may also stand beside its `value`.
  getDictionaryList: {
    whole: [
      { id: 900, alias: "label.chery", label: "Chery", icon: picture.url, text: "Новые", link: "/chery" },
      ...Object.entries(constants).map(([alias, { whole }], id) => ({ id, alias, label: alias, value: whole })),
    ],
    needs: ["[].alias"],
    forms: { "[].id": ["900"] },
  },
  getShowcases: {
    whole: [
      {
        id: 1,
        alias: "buy",
        title: "Купить",
        sort: 10,
        services: [
          {
            id: 11,
            alias: "osago",
            title: "ОСАГО",
            text: "За пять минут",
            icon: picture,
            link: "https://velora.example/services/osago",
            remoteConfig: "isShelf",
            titleColor: "#283844",
            textColor: "#283844",
            backgroundColor: "#edfcf5",
            backgroundImage: picture,
            isActive: true,
            advertisement,
          },
          { id: 12, isActive: false },
        ],
      },
      { id: 2, title: "Продать" },
    ],
    needs: ["[].id", "[].services[].id"],
    forms: { "[].id": ["1"], "[].services[].id": ["11"] },
  },
  // A banner goes by its alias, or else by its id.
  getBanners: {
    whole: [
      {
        id: 5,
        alias: "credit_main",
        group: "credit",
        closeRule: "nextRun",
        remoteConfig: "isShelf",
        image: [picture, picture],
        place: [
          {
            name: "main",
            logic: named({ loginType: ["kavo_id", "phone"], "creditStatus.pos.status": ["none"] }),
            link: "https://velora.example/offers",
            isClose: true,
            position: 0,
          },
          { name: "carInfo", position: 2 },
        ],
        type: "v2",
        weight: 10,
        colors: ["#edfcf5", "#d5f5e3"],
        titleColor: "#283844",
        mainTextColor: "#283844",
        btnColor: "#17a131",
        btnTextColor: "#ffffff",
        closeColor: "#9da8b4",
        title: "Кредит от 4%",
        mainText: "Решение за две минуты",
        btnText: "Узнать",
        toolTip,
        advertisement,
      },
      { id: 6, place: [{ name: "listing", position: 3 }] },
    ],
    needs: ["[].place[].name"],
    forms: { "[].id": ["banner6"] },
  },
  // A popup goes by its alias, or else by its id.
  getPopups: {
    whole: [
      {
        id: 3,
        alias: "safeDeal",
        service_name: "Безопасная сделка",
        blocks: blocks.map((block) => ({ ...block, group_value: { ...group, type: "main" } })),
      },
      { ID: 4, ServiceName: "Страхование" },
    ],
    needs: ["[].blocks[].type"],
    forms: { "[].id": ["3"] },
  },
  getMainScreenBanners: {
    whole: [
      {
        banners: {
          banners_list: [
            {
              id: 8,
              alias: "summer",
              is_active: true,
              link: "https://velora.example/news",
              mobile_image1: [picture, picture],
              title: "Летние скидки",
              weight: 5,
              advertisement,
            },
            { id: 9, is_active: true },
          ],
          filter_sets_position: 2,
        },
      },
      { banners: { banners_list: [] } },
    ],
    needs: ["[].banners.banners_list[].id"],
    forms: { "[].banners.banners_list[].id": ["8"] },
  },
  getPromoModals: {
    whole: {
      modals: [
        {
          id: 2,
          alias: "chery_discount",
          is_active_app: true,
          remote_config: "isChery",
          app_version: "1.0",
          blocks: blocks.map((block, index) => ({
            ...block,
            group: ["HEADER", "BODY", "BOTTOM"][index % 3],
            group_value: group,
            is_app: true,
            is_web: false,
          })),
        },
        { id: 3, is_active_app: false },
      ],
    },
    needs: ["modals", "modals[].blocks[].type"],
    forms: { "modals[].id": ["2"] },
  },
  getLegalTexts: {
    whole: [
      { page_alias: "payment-details-inspection", legal_text: "Нажимая «Оплатить», вы принимаете [условия](/terms)" },
      { page_alias: "payment-details-autohistory" },
    ],
    needs: ["[].page_alias"],
  },

  // An entry whose text can't be read fails the page that it came with.
  getNews: {
    whole: {
      news: [
        { id: 57, data: coded(newsText), rate },
        { id: 55, data: coded({ alias: "winter", title: "Зимние шины" }) },
      ],
      last_read_id: 55,
    },
    needs: ["news", "news[].id"],
  },
  rateNews: { whole: { success: true } },

  getPollsQuestions: {
    whole: coded({
      name: "qualification",
      first_question: {
        alias: "purpose",
        ...question,
        answers: [
          {
            id: 1,
            ...answer,
            question: {
              alias: "price",
              ...question,
              answers: [
                { id: 11, ...answer, question: null, final_screen: "https://velora.example/cars" },
                { id: 12, title: "Не знаю" },
              ],
            },
          },
          { id: 2, ...answer, question: null, final_screen: "https://velora.example/cars" },
        ],
      },
    }),
    needs: [
      "name",
      "first_question",
      "first_question.answers",
      "first_question.answers[].id",
      "first_question.answers[].question.answers",
      "first_question.answers[].question.answers[].id",
    ],
    forms: { "first_question.answers[].id": ["1"], "first_question.answers[].question.answers[].id": ["11"] },
  },
  setPollsAnswers: { whole: { success: true } },
};

/** The remote configuration: the records among its values, by their keys. */
export const configuration: Contract = {
  rating: { whole: { amountOpenInfoCarForRating: 10, amountDayAwaitRating: 5 } },
  socket: {
    whole: {
      default: { countAttempt: 5, timeAwait: 2000 },
      publishMsg: { countAttempt: 3, timeAwait: 2000 },
      timeReconnect: 2000,
      timeLoaderAwait: 2000,
      maxRetry: 5000,
      urlTurbine: "turbine/websocket",
    },
  },
  timeConstant: { whole: named({ timeClickStream: 10000, timeForceUpdateApp: 259_200_000 }) },
  constantListing: { whole: { amountChannel: 15, amountCardCar: 12, amountMsgInPage: 25, amountAd: 10 } },
  constantLimit: { whole: { amountComplain: 10, authPhoneAttemptSMS: 2 } },
  updateAppLinks: {
    whole: named({ RuStore: { actionType: "OpenLink", data: "https://store.example/velora" } }),
  },
  secret: { whole: named({ 780: { searchText: "780", url: "https://velora.example/2048" } }) },
  links: { whole: named({ urlsNews: ["velora.example/news"] }) },
  deeplinkLinks: {
    whole: named({
      KAVO: named({
        android: {
          scheme: "android-app",
          store: "https://store.example/bank",
          checkScheme: "bank",
          links: named({ "bank.example/sms/carloanrequest": "carloans/carloanrequest" }),
        },
      }),
    }),
  },
  constantLinks: { whole: named({ supportChat: "https://velora.example/app/chat/common" }) },
  webViewOption: { whole: named({ "/terms": { title: "Условия" } }) },
  buyoutBanner: {
    whole: {
      isShow: true,
      regionIds: [1, 2],
      cityIds: [10, 20],
      uri: "https://velora.example/sell_car_velora",
      finishButtonId: "finish",
      advertisement,
    },
  },
  buyoutBannerListing: { whole: { isShow: true, regionIds: [1, 2], cityIds: [10, 20], positions: [3, 13] } },
  bots: { whole: named({ OSAGO: "insurancev1", CREDIT: "creditv1" }) },
  standUrls: { whole: named({ prod: "https://api.velora.example" }) },
  chatOnboarding: {
    whole: named({
      osago: {
        popupId: "insurance",
        chatContext: "osago",
        link: "https://velora.example/app/popup?id=insurance",
      },
    }),
  },
  onboardingLinks: {
    whole: named({
      offers: {
        popupId: "credit",
        link: "velora.example/offers?mod='credit'",
        redirectLink: "https://velora.example/app/popup?id=credit",
      },
    }),
  },
  recaptcha: {
    whole: {
      siteKey: "site-key",
      prodKey: "prod-key",
      errorVariables: { token: "Нет токена", user: "Действие заблокировано", notFunction: "Что-то пошло не так" },
      info: "This screen is protected",
    },
  },
  safeAppMetric: { whole: { apiKey: "metric-key" } },
  safeKavoscope: { whole: { apiKey: "monitor-key", url: "https://monitor.example" } },
  cookie: { whole: named({ kv_client_j: [{ host: "https://velora.example", domain: ".velora.example" }] }) },
  storeRatingLinks: {
    whole: named({ RuStore: { link: "https://store.example/velora/reviews", storeTitle: "RuStore" } }),
  },
  sellAutoScreenConfig: { whole: { isShow: true, regions: [1, 2], cities: [10, 20] } },
  buyoutRegionsAndCities: { whole: { regions: [1, 2], cities: [10, 20] } },
  userMarketingSettingsFields: { whole: { isMarketingActivityAllowed: true } },
};
