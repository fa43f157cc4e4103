import { type Contract, pathsOf } from "./answer";

// Search, catalogue, favourites, saved searches, places, complaints and history reports.

const photo = (name: string) => ({
  url_preview: `https://img.example/${name}-small.jpg`,
  url_original: `https://img.example/${name}.jpg`,
});

const car = {
  id: 4010,
  uuid: "0b6d7a52-5b4e-4a31-9a0f-3f2f1c0e4010",
  title: "BMW X5 IV (G05)",
  brand: "BMW",
  model: "X5",
  modification: "30d xDrive",
  model_id: 96,
  folder: { name: "IV (G05)", generation_name: "IV (G05)" },
  year: 2021,
  is_new: false,
  mileage: 48200,
  price: 7450000,
  prices: {
    calculated: { value: 7250000, prefix: "от" },
    full: { value: 7450000 },
    discounts: { dealer: { value: 120000 }, manufacturer: { value: 80000 } },
  },
  loan_offer: { min_monthly_payment: 98400 },
  loan_offers: [{ credit_offer_id: 12, interest_rate: 14.9 }, { interest_rate: 17 }],
  body_type: "Внедорожник",
  color: "Чёрный",
  transmission: "Автоматическая",
  transmission_code: "АКПП",
  transmission_drive: "Полный",
  engine_type: "Дизель",
  engine_power: 249,
  engine_capacity: 2993,
  pts_type: "Оригинал",
  condition: "Не требует ремонта",
  wheel: "Левый",
  door_count: 5,
  seat_count: 5,
  owners_count: 1,
  complectation_name: "M Sport",
  vin: "WBACV61090LJ12345",
  body_number: "GX100-0012345",
  city: "Казань",
  city_id: 110,
  region: "Республика Татарстан",
  geo_distance: { value: 140 },
  availability_code: "IN_STOCK_MANUFACTURER",
  contact_type: "private_person",
  partner_name: "avtodom",
  legal_entity: {
    legal_info: "ООО «Автодом», ОГРН 1027700000000",
    delivery_info: "Доставим за 5 дней",
    contact: { phone: "74950000000" },
  },
  is_published: true,
  is_velora_car: true,
  is_rental_car: false,
  labels: [{ code: "DELIVERY" }, { code: "WARRANTY" }],
  images: [
    { uuid: "7c1f3c5e-0000-4000-8000-000000000001", urls: photo("x5-front") },
    { urls: { url_original: "https://img.example/x5-side.jpg" } },
  ],
  // How the servers name the members of a video is assumed, not known.
  videos: [
    {
      type: "youtube",
      data: { url_preview: "https://img.example/v.jpg", url_original: "https://img.example/v.mp4", video_id: "a1b2c3" },
    },
    { type: "other", data: { video_id: "d4e5f6" } },
  ],
  documents: {
    driver_license: { is_verified: true, front: { urls: photo("licence") }, back: { urls: photo("licence-back") } },
    pts: { is_verified: true, front: { urls: photo("pts") }, back: { urls: photo("pts-back") } },
    sts: { is_verified: false, front: { urls: photo("sts") }, back: { urls: photo("sts-back") } },
  },
  diagnostic_cards: [{ url: "https://files.example/card.pdf" }, {}],
  vin_reports: [{ url: "https://files.example/vin.pdf" }, {}],
  options: [{ group_name: "Комфорт", values: ["Климат-контроль", "Круиз-контроль"] }, { values: ["Фаркоп"] }],
  tradein: {
    title: "Обменяйте свой автомобиль",
    description: "Зачтём его стоимость",
    discount: { to: 150000 },
    tooltip: "Скидка зависит от оценки",
    badge_color: { background_color: "#E1FAF5", text_color: "#00A37A" },
  },
  updated_at: "2026-12-20T10:15:00Z",
  description: "Один владелец, обслуживался у дилера.",
};
const otherCar = {
  id: 4011,
  uuid: "0b6d7a52-5b4e-4a31-9a0f-3f2f1c0e4011",
  brand: "Lada",
  model: "Vesta",
  price: 990000,
};

/** What a car is of no use without, and so are parts of it. */
const needsOfCar = (path: string) => [
  path,
  ...["id", "uuid", "prices.calculated.value", "labels[].code", "images[].urls", "options[].values"].map(
    (name) => `${path}.${name}`,
  ),
  ...["type", "data", "data.video_id"].map((name) => `${path}.videos[].${name}`),
];

const filter = {
  catalog: [
    { brand_id: 5, model_id: [96], folder_id: [1201], mode: "include" },
    { brand_id: 9, mode: "exclude" },
  ],
  region_id: [13],
  city_id: [18],
  geo_distance: { value: 200, unit: "km" },
  geo_distance_from: { value: 50, unit: "km" },
  price_from: 500000,
  price_to: 3000000,
  year_from: 2015,
  year_to: 2024,
  mileage_from: 1000,
  mileage_to: 90000,
  engine_power_from: 100,
  engine_power_to: 249,
  engine_capacity_from: 1400,
  engine_capacity_to: 3000,
  is_new: false,
  transmission_code: ["AUTOMATIC"],
  transmission_drive_code: ["FULL"],
  engine_type_code: ["DIESEL"],
  body_type_code: ["SUV"],
  color_code: ["BLACK", "WHITE"],
  option_ids: [3, 8],
  wheel_code: "LEFT",
  contact_type: "private_person",
  owners_count_type: "ONE",
  domestic: false,
  max_monthly_payment: 22000,
  is_velora_car: true,
  has_video: true,
  no_mileage_in_russia: true,
  has_warranty: true,
  label_code: ["DELIVERY"],
  id: [4010],
  uuid: ["0b6d7a52-5b4e-4a31-9a0f-3f2f1c0e4010"],
  partner_name: "avtodom",
  published_only: false,
  use_calculated_price: true,
  rental_car: "without_rental",
  rent_price_from: 1000,
  rent_price_to: 5000,
};

const savedSearch = {
  id: 71,
  title: "BMW X5, Санкт-Петербург",
  notify_type: "once_a_day",
  search_filter: filter,
  unread_count: 4,
  updated_at: "2026-12-21T08:00:00Z",
  last_seen_at: "2026-12-20T08:00:00Z",
};

const cars: Contract[string] = {
  whole: { results: [car, otherCar], total: 1240, total_s: "1240" },
  needs: needsOfCar("results[]"),
  forms: { total_s: [1240] },
};

const value = (id: number, name: string, code: string) => ({ id, name, code });

const place = { city: { name: "Казань" }, region: { name: "Республика Татарстан" } };
const source = { source_status: "success" };
const day = "2019-03-15T00:00:00Z";

const history = {
  vehicle: {
    ...source,
    pts: { number: "16РА123456", has_duplicate: false, date: "15.03.2019" },
    sts: { number: "9901123456", date: "20.03.2019" },
    vin: { number: "WBACV61090LJ12345", is_checksum_validated: true },
    grz: { number: "А123ВС77" },
    brand: { name: "BMW" },
    model: { name: "X5" },
    body: { name: "Внедорожник" },
    color: { raw_name: "Чёрный металлик", name: "Чёрный" },
    year: 2019,
    engine: { name: "Дизельный", number: "12345678", volume: 2993, model: "B57D30", power: { hp: 249, kw: 183 } },
    weight: { max: 2850, netto: 2110 },
    drive: { name: "Полный" },
    steering_wheel: { name: "Левый" },
    category: { code: "B" },
    owner: { geo: place },
    was_modified: false,
  },
  pledges: {
    ...source,
    items: [
      {
        date: day,
        type: "Возникновение залога",
        number: "2019-003-123456-789",
        is_actual: true,
        pledgors: [{ name: "Иванов И. И.", type: "Физическое лицо" }, { name: "ООО «Ромашка»" }],
        pledgees: [{ name: "Банк", type: "Юридическое лицо" }, { type: "Юридическое лицо" }],
      },
      { number: "2020-001-000000-001", is_actual: false },
    ],
  },
  accidents: {
    ...source,
    items: [{ date: day, number: "920001234", type: "Столкновение", state: "Повреждено" }, { date: day }],
  },
  taxis: {
    ...source,
    items: [
      {
        license: { status: "Действует", number: "ТК-77" },
        date_start: day,
        date_end: day,
        region: { code: "77" },
        city: { name: "Москва" },
        company: { name: "ООО «Такси»" },
        vehicle: { grz: "А123ВС77", brand: { name: "BMW" }, model: { name: "X5" } },
      },
      { license: { number: "ТК-78" } },
    ],
  },
  mileages: { ...source, items: [{ value: 10000, date: day }, { value: 48200 }] },
  registrations: { ...source, items: [{ owner: { type: "Физическое лицо" }, date_start: day, geo: place }, {}] },
  ownerships: {
    ...source,
    items: [
      { owner: { type: "Физическое лицо" }, date_start: day, date_end: day, description: "Изменение собственника" },
      { owner: { type: "Юридическое лицо" }, date_start: day },
    ],
  },
  leasings: {
    ...source,
    items: [
      { lessor: { name: "ООО «Лизинг»" }, date: day, lessee: { name: "ООО «Ромашка»" }, inn: "7700000000" },
      { date: day },
    ],
  },
  utilizations: { ...source, was_utilized: false },
  tech_inspections: {
    ...source,
    items: [
      { date_start: day, date_end: day, document: { type: "Диагностическая карта", number: "0123" }, grz: "А123ВС77" },
      { date_start: day },
    ],
  },
  customs: {
    ...source,
    items: [
      {
        date: day,
        document: { number: "10130/150319" },
        organization: "Импорт",
        price: 35000,
        country_from: "Германия",
      },
      { date: day },
    ],
  },
  fines: {
    ...source,
    items: [{ date: day, amount: { value: 500 }, is_paid: false, description: "Превышение скорости" }, { date: day }],
  },
  restrictions: {
    ...source,
    items: [
      { date_start: day, type: "Запрет", reason: "Постановление", geo: place, initiator: { name: "ФССП" } },
      { date_start: day },
    ],
  },
  stealings: { ...source, is_wanted: false, items: [{ date: day, geo: place }, { date: day }] },
};

const report = {
  id: 501,
  car: {
    uuid: car.uuid,
    brand: { name: "BMW" },
    model: { name: "X5" },
    generation: { name: "IV (G05)" },
    year: 2019,
    image: photo("x5-front"),
    body: { name: "Внедорожник" },
    color: { name: "Чёрный" },
    engine: { name: "Дизельный" },
    drive: { name: "Полный" },
  },
  created_at: "2026-11-14T22:13:20Z",
  status: "success",
};

/** Any date may also come as milliseconds, and what is shown as it came as a number or a text. */
const formsOfReport = {
  created_at: [1_794_694_400_000],
  ...Object.fromEntries(
    pathsOf({ report: history })
      .filter((path) => /\.date(_start|_end)?$/.test(path))
      .map((path) => [path, [1_552_608_000_000]]),
  ),
  "report.vehicle.year": ["2019"],
  "report.vehicle.engine.volume": ["2993"],
  "report.vehicle.engine.power.hp": ["249"],
  "report.vehicle.engine.power.kw": ["183"],
  "report.vehicle.weight.max": ["2850"],
  "report.vehicle.weight.netto": ["2110"],
  "report.taxis.items[].region.code": [77],
  "report.leasings.items[].inn": [7_700_000_000],
  "report.customs.items[].price": ["35 000 EUR"],
};

export const market: Contract = {
  getCars: cars,
  onCheckCars: cars,
  getCar: { whole: { car }, needs: needsOfCar("car") },
  suggestHints: {
    whole: {
      hints: [{ title: "BMW X5 IV", brand_id: 5, model_id: 96, folder_id: 1201, cars_count: 31 }, { title: "BMW" }],
      total: 2,
    },
    needs: ["hints", "hints[].title"],
  },
  getBrands: {
    whole: {
      list: [
        {
          id: 5,
          name: "BMW",
          cars_count: 320,
          models: [
            {
              id: 96,
              name: "X5",
              cars_count: 44,
              generations: [
                {
                  id: 1201,
                  name: "IV (G05)",
                  cars_count: 31,
                  start_year: 2018,
                  end_year: 2023,
                  preview_url: "https://img.example/g05.jpg",
                },
                { id: 1202, name: "III (F15)", start_year: 0, end_year: 0 },
              ],
            },
            { id: 97, name: "X6" },
          ],
        },
        { id: 9, name: "Lada" },
      ],
    },
    needs: [
      "list[].id",
      "list[].name",
      "list[].models[].id",
      "list[].models[].name",
      "list[].models[].generations[].id",
    ],
  },
  getRegions: {
    whole: {
      list: [
        {
          id: 13,
          name: "Ленинградская область",
          cities: [
            { id: 18, name: "Санкт-Петербург" },
            { id: 19, name: "Пушкин" },
          ],
        },
        { id: 54, name: "Республика Коми" },
      ],
    },
    needs: ["list", "list[].id", "list[].name", "list[].cities[].id", "list[].cities[].name"],
  },
  getSimilarCars: { whole: { result: [car.uuid, otherCar.uuid] }, needs: ["result"] },
  getCarsSelections: {
    whole: {
      selections: [
        {
          filter: {
            id: 6,
            name: "velora_cars",
            label: "Автомобили\nот Велора",
            event_name: "filtersets_velora_cars",
            enable_open_all: true,
            promo_modal: "velora_cars",
            filter,
          },
          cars: { total: 12, results: [car, otherCar] },
        },
        { filter: { name: "new", label: "Новые" }, cars: { total: 3, results: [otherCar] } },
      ],
    },
    needs: ["selections[].filter", ...needsOfCar("selections[].cars.results[]")],
  },

  getModelsCatalog: {
    whole: {
      list: [
        { id: 96, name: "X5", start_year: 1999, end_year: 0 },
        { id: 97, name: "X6" },
      ],
    },
    needs: ["list", "list[].id", "list[].name"],
  },
  getGenerationsCatalog: {
    whole: {
      list: [
        { folder_id: 1201, model_id: 96, start_year: 2018, end_year: 0, name: "IV (G05)" },
        { folder_id: 1202, model_id: 96 },
      ],
    },
    needs: ["list", "list[].folder_id"],
  },
  getDictionaries: {
    whole: {
      body_types: [value(1, "Седан", "SEDAN"), { id: 2, name: "Внедорожник" }],
      colors: [
        { ...value(1, "Белый", "WHITE"), color_code: "#FFFFFF" },
        { id: 2, name: "Чёрный" },
      ],
      transmissions: [value(1, "Автомат", "AUTOMATIC"), { id: 2, name: "Механика" }],
      steering_wheels: [value(1, "Левый", "LEFT"), { id: 2, name: "Правый" }],
      pts_types: [value(1, "Оригинал", "ORIGINAL"), { id: 2, name: "Дубликат" }],
      transmission_drives: [value(1, "Полный", "FULL"), { id: 2, name: "Передний" }],
      engine_types: [value(1, "Бензин", "PETROL"), { id: 2, name: "Дизель" }],
      conditions: [value(1, "Не требует ремонта", "GOOD"), { id: 2, name: "Не на ходу" }],
      contact_types: [value(1, "Частное лицо", "private_person"), { code: "dealer", name: "Дилер" }],
      owners_count_types: [value(1, "Один", "ONE"), { code: "TWO", name: "Не более двух" }],
      labels: [
        {
          code: "DELIVERY",
          name: "Доставка",
          color: "#E1FAF5",
          text_color: "#00A37A",
          weight: 20,
          icon: "https://img.example/delivery.png",
          type: "TAG",
          text: "Привезём в ваш город",
          link: "https://example.ru/delivery",
        },
        { code: "WARRANTY", name: "Гарантия", type: "BADGE" },
      ],
      marks_reasons: [
        { id: 1, reason: "Неинтересно", icon_link: "https://img.example/dull.png" },
        { id: 2, reason: "Другое" },
      ],
    },
    needs: [
      "body_types[].name",
      "colors[].id",
      "colors[].name",
      "transmissions[].id",
      "transmissions[].name",
      "steering_wheels[].id",
      "steering_wheels[].name",
      "pts_types[].id",
      "pts_types[].name",
      "transmission_drives[].id",
      "transmission_drives[].name",
      "engine_types[].id",
      "engine_types[].name",
      "conditions[].id",
      "conditions[].name",
      "contact_types[].code",
      "contact_types[].name",
      "owners_count_types[].code",
      "owners_count_types[].name",
      "labels[].code",
      "marks_reasons[].id",
      "marks_reasons[].reason",
    ],
  },
  getOptions: {
    whole: {
      list: [
        {
          group_id: 1,
          group_name: "Комфорт",
          options: [
            { id: 3, name: "Климат-контроль" },
            { id: 4, name: "Люк" },
          ],
        },
        { group_id: 2, group_name: "Безопасность" },
      ],
    },
    needs: ["list[].options[].id", "list[].options[].name"],
  },
  getDeliveryTariffs: {
    whole: {
      tariffs: [
        { from: 110, to: 18, from_name: "Казань", to_name: "Санкт-Петербург", days: 5, price: 32000 },
        { to_name: "Москва" },
      ],
    },
    needs: ["tariffs[].to_name"],
  },
  catalogGetCities: {
    whole: {
      list: [
        { id: 18, name: "Пушкин", has_name_dupe: true, region: { name: "Ленинградская область" } },
        { id: 1, name: "Москва" },
      ],
    },
    needs: ["list[].id", "list[].name"],
  },
  getCarUnpublishReasons: {
    whole: { items: [value(1, "Продал здесь", "sold_here"), value(2, "Передумал продавать", "changed_mind")] },
    needs: ["items", "items[].id", "items[].code", "items[].name"],
  },
  getCatalogByPartnerCar: {
    whole: { brands: { list: [{ id: 5 }, { id: 6 }] }, models: { list: [{ id: 96 }, { id: 97 }] } },
  },
  getPartners: {
    whole: {
      items: [
        {
          name: "avtodom",
          legal_name: "ООО «Автодом»",
          legal_address: "Москва, ул. Зорге, 17",
          psrn: "1027700000000",
          legal_info: "ООО «Автодом», ОГРН 1027700000000",
          delivery_info: "Доставим за 5 дней",
        },
        { name: "avtocity" },
      ],
    },
    needs: ["items[].name"],
  },

  getCurrentCity: {
    whole: { id: 18, region_id: 13, name: "Санкт-Петербург", geo: { lon: 30.3159004, lat: 59.9391313 } },
  },

  getFavoriteCars: { whole: { cars: [{ id: 4010 }, { id: 4011 }] }, needs: ["cars[].id"] },
  getSearchSubs: {
    whole: { search_subscriptions: [savedSearch, { id: 72, search_filter: { rental_car: "rental_only" } }] },
    needs: ["search_subscriptions[].id"],
  },
  addSearchSub: {
    whole: { search_subscription: savedSearch },
    needs: ["search_subscription", "search_subscription.id"],
  },
  getSearchSubTitle: { whole: { title: "BMW X5, Санкт-Петербург" } },

  getComplaintReasons: {
    whole: {
      reasons: [
        { id: 3, name: "Автомобиль продан", is_description_allowed: false, is_description_required: false },
        { id: 7, name: "Другое" },
      ],
    },
    needs: ["reasons", "reasons[].id", "reasons[].name"],
  },

  getUserReports: {
    whole: { reports: [report, { id: 502, status: "pending" }] },
    needs: ["reports[].id"],
    forms: { "reports[].created_at": formsOfReport.created_at },
  },
  getUserReport: {
    whole: { ...report, report: history },
    needs: ["report"],
    forms: { ...formsOfReport, "": [{ ...report, status: "pending" }] },
  },
  getCarReport: { whole: { ...report, report: history }, needs: ["id"], forms: formsOfReport },
};
