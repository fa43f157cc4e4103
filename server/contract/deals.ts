import { type Contract, named } from "./answer";

const remark = (message: string) => ({ message });

const urls = (name: string) => ({
  url_preview: `https://media.velora.example/ads/${name}-preview.jpg`,
  url_original: `https://media.velora.example/ads/${name}.jpg`,
});

/** A side of a document: its photo. */
const side = (name: string) => ({ urls: { url_original: `https://media.velora.example/documents/${name}.jpg` } });

/** What the servers know of the car in an ad. */
const carData = {
  uuid: "0d5c1c4e-7c51-4a0e-9a55-3f0f9c1b2a77",
  brand: { id: 12, name: "Kia" },
  model: { id: 340, name: "Rio", start_year: 2000, end_year: 2023 },
  folder: { id: 5120, name: "IV", start_year: 2017, end_year: 2023, generation_name: "IV рестайлинг" },
  modification: { id: 5120, name: "IV", start_year: 2017, end_year: 2023 },
  year: 2019,
  body: { code: "SEDAN", name: "Седан" },
  engine_type: { code: "PETROL", name: "Бензин" },
  engine_capacity: 1591,
  engine_power: 123,
  transmission: { code: "AT", name: "Автомат" },
  transmission_drive: { code: "FRONT", name: "Передний" },
  wheel: { code: "LEFT", name: "Левый" },
  color: { code: "WHITE", name: "Белый" },
  pts_type: { code: "ORIGINAL", name: "Оригинал" },
  condition: { code: "GOOD", name: "Хорошее" },
  mileage: 64000,
  owners_count: 2,
  seat_count: 5,
  door_count: 4,
  price: 1290000,
  description: "Обслуживалась у дилера, два комплекта резины.",
  message: "Документы приложу завтра.",
  option_groups: [
    {
      id: 2,
      name: "Комфорт",
      options: [
        { id: 3, name: "Подогрев сидений" },
        { id: 8, name: "Климат-контроль" },
      ],
    },
    { id: 7, name: "Безопасность", options: [{ id: 5, name: "Датчик света" }] },
  ],
  city: { id: 77, name: "Казань" },
  images: [
    { uuid: "a1f0", urls: urls("rio-front"), filename: "rio-front.jpg" },
    { uuid: "a1f1", urls: urls("rio-side"), filename: "rio-side.jpg" },
  ],
  documents: {
    driver_license: { front: side("license") },
    sts: { front: side("sts-front"), back: side("sts-back") },
    pts: { front: side("pts-front"), back: side("pts-back") },
  },
  vin: "Z94C241BBKR000001",
  body_number: "KR000001",
  reg_number: "А123ВС116",
  complectation_name: "Luxe",
};

/** An option is chosen by its id. */
const carDataNeeds = (path: string) => [`${path}.option_groups[].options[].id`];
/** The forms that members of a car's data have, by the path of the data. */
const carDataForms = (path: string) => ({
  // Groups of options may also stand in a map by their ids.
  [`${path}.option_groups`]: [named({ 2: carData.option_groups[0], 7: carData.option_groups[1] })],
  [`${path}.images[].urls`]: [
    { urlPreview: urls("rio-front").url_preview, urlOriginal: urls("rio-front").url_original },
  ],
});

/** What a moderator remarked: by members of the data, sides of documents and photos. */
const reviewData = {
  price: remark("Цена не похожа на настоящую"),
  description: remark("Уберите номер телефона"),
  documents: {
    driver_license: { front: remark("Фото не читается") },
    pts: { front: remark("Нужен разворот целиком"), back: remark("Нужна обратная сторона") },
    sts: { front: remark("Фото обрезано"), back: remark("Фото в бликах") },
  },
  images: named({ a1f0: remark("Не видно номера"), a1f1: remark("Другая машина") }),
};

const ad = {
  car_id: 4101,
  data: carData,
  moderation_status: "done",
  last_review_result: "rejected",
  last_review_comments_count: 2,
  last_review: { data: reviewData },
  is_published: false,
  updated_at: "2026-12-20T09:30:00Z",
};

/** Whoever reviewed a draft comes in any form: nobody reads it. */
const reviewer = "moderator-7";
const reviewerForms = [7, { id: 7 }];

const tooltip = { text: "Снижает ставку на **2%**", link: "https://velora.example/credit/insurance" };

export const deals: Contract = {
  createDraft: {
    whole: {
      draft: {
        car_id: 4102,
        created_at: "2027-01-02T10:00:00Z",
        reviewer,
        review_data: reviewData,
        car_data: carData,
        is_prefilled: true,
      },
      draft_prefilled: true,
    },
    // Without its number nothing of a draft can be saved.
    needs: ["draft", "draft.car_id", ...carDataNeeds("draft.car_data")],
    forms: { ...carDataForms("draft.car_data"), "draft.reviewer": reviewerForms },
  },

  // A text that breaks no rule has no `description` in its answer.
  validateDraft: { whole: { description: { fouls: ["Номер телефона в описании", "Ссылка на другой сайт"] } } },

  adGetCars: {
    // An answer without `cars` has none.
    whole: {
      cars: [
        ad,
        {
          car_id: 4102,
          data: { brand: { id: 7, name: "Lada" }, model: { id: 61, name: "Vesta" }, mileage: 0 },
          moderation_status: "pending",
          is_published: false,
          updated_at: "2026-12-28T18:05:00Z",
        },
      ],
      total_count: 2,
    },
    needs: ["cars[].car_id", ...carDataNeeds("cars[].data")],
    forms: { ...carDataForms("cars[].data"), "cars[].last_review_comments_count": ["2"] },
  },

  // An answer without `car` has an empty one; an ad that was never a draft has no `last_draft`.
  adGetCar: {
    whole: {
      car: { ...ad, client_id: 42 },
      last_draft: { car_data: carData, review_data: reviewData, created_at: "2026-12-19T08:00:00Z", reviewer },
    },
    needs: [...carDataNeeds("car.data"), ...carDataNeeds("last_draft.car_data")],
    forms: {
      ...carDataForms("car.data"),
      ...carDataForms("last_draft.car_data"),
      "car.last_review_comments_count": ["2"],
      "car.client_id": ["42"],
      "last_draft.reviewer": reviewerForms,
    },
  },

  createCreditRequestFinara: { whole: { link: "https://bank.example/application/81f2" }, needs: ["link"] },

  createCreditRequestKavocredit: {
    whole: { credit_urls: ["https://credit.example/application/9a01", "https://credit.example/application/9a02"] },
    needs: ["credit_urls"],
  },

  createClientCreditRequest: { whole: { link: "https://bank.example/application/81f3" }, needs: ["link"] },

  // An application whose answer doesn't say that it is valid came too late.
  checkCreditLeadApplication: { whole: { is_valid: true } },

  getCreditRequestStatus: {
    whole: {
      // By bank. The car's id has either of two names.
      credit_requests: {
        pos: {
          status: "approved",
          updated_at: "2026-12-30T12:00:00Z",
          car_uuid: "0d5c1c4e-7c51-4a0e-9a55-3f0f9c1b2a77",
          car_title: "Kia Rio, 2019",
          amount: 900000,
          amount_approved: 850000,
          sum_insured: 60000,
          down_payment: 390000,
        },
        finara: {
          status: "created",
          updated_at: "2027-01-02T08:00:00Z",
          car_uid: "5b0f2f7a-2a53-4d6b-8f3e-6a1b0c9d8e21",
          car_title: "Haval Jolion, 2022",
          amount: 1500000,
          down_payment: 500000,
        },
      },
      rating: { financial_status: "high", expired_date: "2027-06-01T00:00:00Z" },
      potential: {
        consumer_loan: { decision: "approved", amount: 35000 },
        credit_max: 1800000,
        level: "high",
        loan_rate: 14.9,
      },
    },
    forms: {
      "credit_requests.pos.amount": ["900000"],
      "credit_requests.pos.amount_approved": ["850000"],
      "credit_requests.pos.sum_insured": ["60000"],
      "credit_requests.pos.down_payment": ["390000"],
      "credit_requests.finara.amount": ["1500000"],
      "credit_requests.finara.down_payment": ["500000"],
    },
  },

  // An answer without `forms` has none.
  getLoanCalculator: {
    whole: {
      forms: [
        {
          id: 1,
          title: "Автокредит",
          offer_code: "auto_standard",
          is_default_opened_group: true,
          backward_compatibility_version_app: "from_2.31.0",
          blocks: [
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_SLIDER",
              slider: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_TERM",
                title: "Срок кредита",
                declination: "год, года, лет",
                step: 1,
                value: 60,
                min_value: 12,
                max_value: 84,
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_SWITCH",
              switch: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_SWITCH_LOGIC_TYPE_ADDITIONAL_PRODUCTS",
                additional_products: {
                  items: [
                    {
                      product_code: "life_insurance",
                      state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                      title: "Страхование жизни",
                      value: true,
                      month_payment: "1 200 ₽ в месяц",
                      profit: "−2%",
                      tooltip,
                    },
                    { product_code: "casco", state: "CREDIT_FORM_BLOCK_STATE_DISABLE", title: "КАСКО", value: false },
                  ],
                },
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_LABELS",
              labels: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_LABELS_LOGIC_TYPE_OFFER_LABELS",
                labels: [
                  {
                    code: "online",
                    title: "Решение онлайн",
                    icon: "https://media.velora.example/credit/online.png",
                    background_color: "#17A131",
                    tooltip,
                  },
                  { code: "fast", title: "За 5 минут" },
                ],
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_INFO_DYNAMIC",
              info_dynamic: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_MONTHLY_PAYMENT",
                title: "Ежемесячный платеж",
                text: "21 340 ₽",
                text_color: "#283844",
                crossout_text: "23 100 ₽",
                style_type_app: "row",
                alignment: "left",
                tooltip,
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_INFO",
              info: {
                state: "CREDIT_FORM_BLOCK_STATE_DISABLE",
                logic_type: "CREDIT_FORM_BLOCK_INFO_LOGIC_TYPE_STATIC",
                alignment: "center",
                title: "Без справок",
                text: "Нужен только паспорт",
                text_color: "#283844",
                icon: "https://media.velora.example/credit/passport.png",
                background: "#E3F4E6",
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_HINT",
              hint: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_HINT_LOGIC_TYPE_FORM_DISCLAIMER",
                alignment: "center",
                text: "Не является офертой",
                text_color: "#9CA8B4",
                icon: "https://media.velora.example/credit/hint.png",
                background: "#FFFFFF",
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_BANNER",
              banner: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_BANNER_LOGIC_TYPE_PERCENT",
              },
            },
            {
              block_type: "CREDIT_FORM_BLOCK_BLOCK_TYPE_BUTTON",
              button: {
                state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
                logic_type: "CREDIT_FORM_BLOCK_BUTTON_LOGIC_TYPE_CONFIRM_CREDIT_REQUEST",
                title: "Отправить заявку",
                hint: "Решение за 5 минут",
                message: "Хочу оформить автокредит",
                handle_type: "CREDIT_FORM_BLOCK_BUTTON_HANDLE_TYPE_SELF_REQUEST",
              },
            },
          ],
        },
        { id: 2, title: "Кредит наличными" },
      ],
    },
    // It tells which member of the block to read.
    needs: ["forms[].blocks[].block_type"],
    forms: { "forms[].blocks[].switch.additional_products.items[].month_payment": [1200] },
  },

  getShortOrderInfo: {
    whole: {
      service_alias: "car_delivery",
      service_description: "Доставка автомобиля",
      sum: 25000,
      car_info: { brand: "Kia", model: "Rio", vin: "Z94C241BBKR000001" },
      provider_info: { name: "ООО «Перевозчик»" },
    },
    // Of some orders only the car is known.
    forms: { "": [{ car_info: { brand: "Kia", model: "Rio" } }] },
  },

  // Either of the two is enough; entries of the list may be empty.
  makePaymentByOrderID: {
    whole: { payment_url: "https://pay.example/1001", payment_urls: ["", "https://pay.example/1001/reserve"] },
  },

  // An answer without `items` has none.
  getPosHistory: {
    whole: {
      items: [
        { id: 501, created_at: "2026-12-11T14:20:00Z", description: "Возврат за осмотр автомобиля", amount: 1500.5 },
        { id: 502, created_at: "2026-12-12T09:00:00Z", description: "Отчет об истории автомобиля", amount: -300 },
      ],
    },
    needs: ["items[].id"],
    forms: { "items[].id": ["501"], "items[].amount": ["-300"] },
  },
};
