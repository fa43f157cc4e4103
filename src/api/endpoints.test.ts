/** @jest-environment node */
import { transformToSaveLeadPersonalInfoRequest as toRecord } from "@/modules/secondCallForm/personalInfo";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { createCars } from "../../server/data/cars";
import { startForTest } from "../../server/testing";
import { isRequestFailure, type RequestName, type RequestParams, RestV2 } from ".";
import { AuthLevel, OfferEndpoint, UserView } from "./enums";

jest.mock("@/platform/device", () => ({
  device: { os: "android", bundleId: "app", versionName: "2.45.0", build: {}, uniqueId: async () => "d" },
}));
jest.mock("@/platform/appState", () => ({ appState: { isInUse: () => true } }));
jest.mock("@/platform/network", () => ({ network: { listen: jest.fn() } }));
jest.mock("@/platform/secure", () => {
  const items = new Map<string, string>();
  const write = async (key: string, _user: string, secret: string) => void items.set(key, secret);
  const remove = async (key: string) => void items.delete(key);
  return { secure: { read: async (key: string) => items.get(key) ?? null, write, remove } };
});

type Format = "json" | "utf8" | "script" | "form";
/** Where a call goes, the name of the token it is signed with, what the caller passes and what travels. */
type Sample<Name extends RequestName> = [
  path: string,
  token: string,
  params: RequestParams<Name>,
  body: unknown,
  format?: Format,
];

const JWT = "tokenKavo";
const IDENTITY = "5d1f0c7e9b";
const [{ id: carId, uuid }] = createCars();
const push = { userId: 7, deviceId: "d", deviceToken: "t" };
const pushBody = { user_id: 7, device_id: "d", device_token: "t" };
const login = { authCode: "c", sessionId: "s", state: "st", redirectUrl: "velora://auth" };
const loginBody = { code: "c", session_id: "s", state: "st", redirect_uri: "velora://auth" };
const file = { uri: "data:image/png;base64,AA==", fileType: "image/png", properties: { name: "my photo.png" } };
const filter = { year_from: 2015 };
const priced = { use_calculated_price: true, ...filter };
const rate = { news_id: 1, rate_code: "like", reason_code: "" };
const event = { event: "open", data: [{ name: "a", value: "1" }], deviceType: "android", deviceId: "d" };
const eventBody = { event: "open", data: [{ name: "a", value: "1" }], device_type: "android", device_id: "d" };

const samples: { [Name in RequestName]: Sample<Name> } = {
  startAuthSessionV3: [
    "/auth/startAuthSessionV3",
    JWT,
    { data: { authLevel: AuthLevel.AUTH_LEVEL_BASIC } },
    { auth_level: 1 },
  ],
  startAuthSessionByPhoneV4: [
    "/auth/startAuthSessionByPhoneV4",
    "",
    { phone: "79000000000" },
    { phone: "79000000000" },
  ],
  getTokenByPhoneCodeV2: [
    "/auth/getTokenByPhoneCodeV2",
    "",
    { code: 1234, sessionId: "s", deviceId: "d" },
    { code: 1234, session_id: "s", device_id: "d" },
  ],
  getToken: ["/auth/getToken", "", login, loginBody],
  getTokenV2: [
    "/auth/getTokenV2",
    "",
    { ...login, previous_session: { id: "p", state: "st", source: "phone" } },
    { ...loginBody, previous_session: { id: "p", state: "st", source: "phone" } },
  ],
  authenticateByToken: ["/auth/authenticateByToken", "", {}, { token: expect.any(String) }],
  recreateUserV2: [
    "/auth/recreateUserV2",
    "",
    { sessionId: "s", state: "st", source: "phone" },
    { session: { id: "s", state: "st", source: "phone" } },
  ],
  upgradeUserV2: [
    "/auth/upgradeUserV2",
    JWT,
    { sessionId: "s", state: "st", deviceId: "d", userAgent: "a" },
    { session_id: "s", state: "st", device_id: "d", user_agent: "a" },
  ],
  getCaptchaImage: ["/captcha/getCaptchaImage", "", {}, { action: "auth_by_phone" }],
  verifyCaptcha: ["/captcha/verifyCaptcha", "", { id: "1", input: "2" }, { id: "1", input: "2" }],

  getCars: [
    "/searcher/getCars",
    "",
    { page: "2", perPage: 5, filter, sort_by: "price", sort_asc: false },
    { page: 2, per_page: 5, filter: priced, sort_by: "price" },
    "script",
  ],
  onCheckCars: ["/searcher/getCars", "", { page: 0 }, { filter: { use_calculated_price: true } }, "script"],
  getCar: ["/searcher/getCar", "", { uuid, id: 0 }, { uuid }, "script"],
  suggestHints: ["/searcher/suggestHints", "", { text: "" }, { text: "" }, "script"],
  getBrands: [
    "/searcher/getBrands",
    "",
    { name: "", recursive_load: true },
    { recursive_load: true, ignore_cars_count: false },
  ],
  getGenerations: ["/searcher/getGenerations", "", { modelId: "3" }, { model_id: 3 }],
  getRegions: ["/searcher/getRegions", "", { name: "" }, {}],
  getLocalities: ["/searcher/getLocalities", "", { name: "Мо" }, { name: "Мо" }],
  getSimilarCars: ["/searcher/getSimilarCars", "", { uuid, user_id: 7 }, { uuid, user_id: 7 }],
  getCarsSelections: ["/searcher/getCarsSelections", JWT, {}, {}],

  getBrandsCatalog: ["/catalog/getBrands", "", {}, {}],
  getModelsCatalog: ["/catalog/getModels", "", { brandId: 1 }, { brand_id: 1 }],
  getGenerationsCatalog: ["/catalog/getGenerations", "", { modelId: 3 }, { model_id: 3 }],
  getDictionaries: ["/catalog/getDictionaries", "", { dict_type: "car_add_form" }, { dict_type: "car_add_form" }],
  getOptions: ["/catalog/getOptions", "", { is_add_form_options: true }, { is_add_form_options: true }],
  getDeliveryTariffs: ["/catalog/getDeliveryTariffs", "", { from: 1, car_uuid: uuid }, { from: 1, car_uuid: uuid }],
  catalogGetCities: ["/catalog/getCities", "", { name: "", is_add_form_city: false }, { name: "" }],
  getCarUnpublishReasons: ["/catalog/getCarUnpublishReasons", "", {}, {}],
  getCatalogByPartnerCar: [
    "/catalog/getCatalogByPartnerCar",
    JWT,
    { brand: "BMW", model: "X5" },
    { brand: "BMW", model: "X5", partner: "finara" },
  ],

  getStoryList: ["/strapi/getStoryList?platform=android&includeAds=1", "", {}, {}],
  getStoryById: ["/strapi/getStoryById?id=1&platform=android", "", { idStory: 1 }, {}],
  getDictionaryList: ["/strapi/getDictionaryList?platform=android", "", {}, {}],
  getShowcases: ["/strapi/getShowcases?platform=android&includeAds=1", JWT, {}, {}],
  getBanners: ["/strapi/getBanners?platform=android&includeAds=1", "", {}, {}],
  getPopups: ["/strapi/getPopups?platform=android", "", {}, {}],
  getMainScreenBanners: ["/strapi/getMainPage?platform=android&includeAds=1", "", {}, {}],
  getPromo: ["/strapi/getPromo?platform=android", "", {}, {}],
  getPromoModals: ["/strapi/getPromoModals?platform=android", "", {}, {}],
  getLegalTexts: ["/strapi/getLegalTexts", "", {}, {}],

  inviteCode: [
    "/invites/verify",
    "tokenPerma",
    { code: "1", deviceId: "d", tokenPerma: "p" },
    { code: "1", device_id: "d" },
  ],
  uploadFile: ["/media/uploadFile", JWT, { file }, { type: "formData" }, "form"],
  uploadImage: ["/media/uploadImage", JWT, { file }, { type: "formData" }, "form"],

  getPartners: ["/feedloader/api/getPartners", "", {}, {}],
  disableDevicePush: ["/sendhub/disableDevice", JWT, push, pushBody, "utf8"],
  getDefaultChannels: [
    "/chat/getDefaultChannels",
    JWT,
    { subject: "credit" },
    { car_id: "", subject: "credit" },
    "utf8",
  ],
  lifetoken: ["", "", {}, {}],
  clickstreamAddEvents: ["/clickstream/addEvents", "", { body: { events: [event] } }, { events: [eventBody] }],
  clickstreamAddEvent: ["/clickstream/addEvent", "", { body: event }, eventBody],
  clickstreamLinkDeviceWithSubject: [
    "/clickstream/linkDeviceWithSubject",
    "",
    { body: { deviceId: "d", subjectId: "7" } },
    { device_id: "d", subject_id: "7" },
  ],

  createDraft: ["/drafts/createDraft", JWT, { bodyNumber: "b", regNumber: "r" }, { bodyNumber: "b", reg_number: "r" }],
  updateDraft: [
    "/drafts/updateDraft",
    JWT,
    { car_id: 1, data: { option_ids: [3], images: [] }, temp_save: false, lastStep: "price" },
    { car_id: 1, data: { option_ids: [3], images: [] }, last_step: "app:price" },
  ],
  validateDraft: ["/drafts/validateDraft", JWT, { data: { description: "" } }, { data: { description: "" } }],
  adGetCars: ["/drafts/getCars", JWT, { per_page: 10, page: "1" }, { per_page: 10, page: 1 }],
  adGetCar: ["/drafts/getCar", JWT, { car_id: "15" }, { car_id: 15 }],
  adPublish: ["/drafts/publish", JWT, { car_id: 1 }, { car_id: 1 }],
  adUnpublish: [
    "/drafts/unpublish",
    JWT,
    { car_id: 1, reason_code: "sold_here" },
    { car_id: 1, reason_code: "sold_here", message: "" },
  ],
  adDeleteCar: ["/drafts/deleteCar", JWT, { car_id: "15" }, { car_id: 15 }],

  getUserReports: ["/autohistory/getUserReports", JWT, {}, {}, "utf8"],
  getUserReport: ["/autohistory/getUserReport", JWT, { report_id: 1 }, { report_id: 1 }, "utf8"],
  getCarReport: ["/autohistory/getCarReport", "", { uuid }, { uuid }],
  canStartContext: [
    "/botfather/v2/canStartContext",
    JWT,
    { user_id: "42", context_name: "creditv1" },
    { user_id: 42, context_name: "creditv1" },
    "utf8",
  ],
  startContext: [
    "/botfather/v2/startContext",
    JWT,
    { session_id: "s", context_name: "a", desired_context_name: "", user_id: 42, car_id: 0 },
    { session_id: "s", context_name: "a", desired_context_name: "", user_id: "42", car_id: "0" },
  ],
  switchOff: ["/botfather/v2/switchOff", JWT, { session_id: "s", user_id: 42 }, { session_id: "s", user_id: "42" }],
  addChatDelayCall: [
    "/botfather/addChatDelayCall",
    JWT,
    { session_id: "s", user_id: 42, name: "n", context_name: "a" },
    { session_id: "s", user_id: "42", name: "n", context_name: "a" },
  ],
  getFavoriteCars: ["/favorites/getFavoriteCars", JWT, {}, {}, "utf8"],
  addFavoriteCar: ["/favorites/addFavoriteCar", JWT, { cars_ids: [] }, { cars_ids: [] }],
  removeFavoriteCar: ["/favorites/removeFavoriteCar", JWT, { car_id: "15" }, { car_id: 15 }],

  getUserByID: ["/users/getUserByIDV2", JWT, { view: UserView.FULL }, { view: 2 }, "utf8"],
  addDevice: [
    "/sendhub/addDevice",
    JWT,
    { ...push, deviceType: "android", tokenProvider: "" },
    { ...pushBody, device_type: "android", token_provider: "" },
    "utf8",
  ],
  unregisterDevice: ["/users/unregisterDeviceV2", JWT, push, pushBody, "utf8"],
  updateUserGeo: [
    "/users/updateUserGeoV2",
    JWT,
    { ip: "10.0.0.1", timezone: "Europe/Moscow", currentTime: "2027-01-01T03:00:00+03:00" },
    { ip: "10.0.0.1", timezone: "Europe/Moscow", current_time: "2027-01-01T03:00:00+03:00" },
    "utf8",
  ],
  updateUserInfo: [
    "/users/updateUserInfoV2",
    JWT,
    { info: { givenName: "Анна", familyName: "Ким", middleName: "" } },
    { info: { given_name: "Анна", family_name: "Ким", middle_name: "" } },
    "utf8",
  ],
  getUserSettingsV2: ["/users/getUserSettingsV2", JWT, {}, {}],
  updateUserSettingsV2: [
    "/users/updateUserSettingsV2",
    JWT,
    { settings: { isMarketingActivityAllowed: true } },
    { settings: { is_marketing_activity_allowed: true } },
  ],
  feedback: [
    "/huginn/users/3/web_requests/73/",
    "",
    { email: "", description: "", rating: 5, device_info: "d", environment: "stage", type: "review" },
    { message: "", rating: 5, device_info: "d", environment: "stage", type: "review", config: {} },
    "utf8",
  ],
  getUserPermissions: ["/users/getUserPermissions", JWT, {}, {}],

  addSearchSub: [
    "/subscriber/addSearchSub",
    JWT,
    { notify_type: "once_a_day", search_filter: filter, title: "t" },
    { notify_type: "once_a_day", search_filter: priced, title: "t" },
    "script",
  ],
  updateSearchSub: [
    "/subscriber/updateSearchSub",
    JWT,
    { notify_type: "once_a_day", id: 1, title: "t" },
    { notify_type: "once_a_day", id: 1, title: "t" },
    "script",
  ],
  getSearchSubs: ["/subscriber/getSearchSubs", JWT, {}, {}, "script"],
  deleteSearchSub: ["/subscriber/deleteSearchSub", JWT, { id: 1 }, { id: 1 }, "script"],
  readSearchSub: ["/subscriber/readSearchSub", JWT, { id: 1 }, { id: 1 }, "script"],
  getSearchSubTitle: [
    "/subscriber/getSearchSubTitle",
    JWT,
    { search_filter: filter },
    { search_filter: filter },
    "script",
  ],
  loadHistory: ["/chat/loadHistory", JWT, { data: { chan: "c", limit: 25, seq: 0 } }, { chan: "c", limit: 25, seq: 0 }],
  getCurrentTime: ["/chat/getCurrentTime", "", {}, {}],

  getShortOrderInfo: ["/services/getShortOrderInfo", "", { orderId: 1 }, { order_id: 1 }],
  makePaymentByOrderID: ["/services/makePaymentByOrderID", JWT, { orderId: 1 }, { order_id: 1 }],
  getServiceByID: ["/services/getServiceByID", JWT, { data: { serviceId: 1 } }, { service_id: 1 }],
  getPosHistory: ["/payments/getPosHistory", JWT, {}, {}],

  createCreditRequestFinara: [
    "/credits/createCreditRequestFinara",
    JWT,
    { carId, termMonth: 60, amount: 9, downPayment: 0, rateId: 2, creditOfferId: 3, lifeInsurance: 1 },
    {
      car_id: carId,
      term_month: 60,
      amount: 9,
      down_payment: 0,
      rate_id: 2,
      credit_offer_id: 3,
      life_insurance: true,
      total_insurance: false,
    },
  ],
  createCreditRequestKavocredit: [
    "/credits/createCreditRequestKavocredit",
    JWT,
    { sum: 9, carUuid: uuid, sumInsured: 1, typeInsured: "full" },
    { sum: 9, car_uuid: uuid, sum_insured: 1, type_insured: "full" },
  ],
  createClientCreditRequest: [
    "/credits/createClientCreditRequest",
    JWT,
    { endpoint: OfferEndpoint.OFFER_ENDPOINT_CAR_CARD, carUuid: uuid, params: { creditSum: 9 }, formId: 1 },
    { endpoint: 1, car_uuid: uuid, params: { credit_sum: 9 }, form_id: 1 },
  ],
  checkCreditLeadApplication: [
    "/credits/checkCreditLeadApplication",
    "",
    { applicationId: "a" },
    { application_id: "a" },
  ],
  saveLeadPersonalInfo: [
    "/credits/saveLeadPersonalInfo",
    JWT,
    { applicationId: "a", clientPersonalInfo: toRecord({ familyName: "Ким", numOfChildren: "0" }) },
    {
      application_id: "a",
      client_personal_info: expect.objectContaining({ family_name: "Ким", num_of_children: "0" }),
    },
  ],
  tagCreditLead: ["/credits/tagCreditLead", JWT, { tag: "t" }, { tag: "t" }],
  getCreditRequestStatus: ["/credits/getCreditRequestStatus", JWT, {}, {}],
  getLoanCalculator: [
    "/creditoffers/getLoanCalculator",
    JWT,
    { endpoint: OfferEndpoint.OFFER_ENDPOINT_CAR_CARD, carUuid: uuid, params: {} },
    { endpoint: 1, car_uuid: uuid, params: {} },
  ],
  addDataNivuLead: ["/datvices/addDataNivuLead", JWT, { case: "newclient" }, { case: "newclient" }],

  getNews: ["/news/getNews", JWT, { page: 3 }, { page: 3, per_page: 10 }, "utf8"],
  readNews: ["/news/readNews", JWT, { newsId: 1 }, { news_id: 1 }, "utf8"],
  rateNews: ["/news/rateNews", JWT, rate, rate, "utf8"],
  rateMultipleNews: ["/news/rateMultipleNews", JWT, { newsRates: [rate] }, { news_rates: [rate] }, "utf8"],
  getPollsQuestions: ["/polls/getQuestions", "", { name: "qualification" }, { name: "qualification" }, "utf8"],
  setPollsAnswers: [
    "/polls/setAnswers",
    JWT,
    { name: "qualification", ids: [1] },
    { name: "qualification", ids: [1] },
    "utf8",
  ],
  canAddTabNumber: ["/tabnumbers/canAddTabNumber", "", { deviceId: "d" }, { device_id: "d" }],
  addTabNumber: ["/tabnumbers/addTabNumber", "", { number: "1", deviceId: "d" }, { number: "1", device_id: "d" }],

  getCurrentCity: ["/geo/getCurrentCity", JWT, {}, {}],
  getComplaintReasons: ["/carfeedback/getComplaintReasons", JWT, {}, {}],
  createCarComplaint: [
    "/carfeedback/createCarComplaint",
    JWT,
    { data: { carUuid: uuid, reasons: [{ id: 3, description: "" }] } },
    { car_uuid: uuid, reasons: [{ id: 3, description: "" }] },
  ],
  multipleCheckAccess: [
    "/checkpoint/multipleCheckAccess",
    JWT,
    { data: { checkActions: [{ action: "users.given_name.self.set" }] } },
    { check_actions: [{ action: "users.given_name.self.set" }] },
  ],

  // The last one: nobody is signed in after it.
  deleteUserV2: ["/users/deleteUserV2", JWT, {}, {}],
};

const CONTENT_TYPES: Record<Format, string> = {
  json: "application/json",
  utf8: "application/json; charset=utf-8",
  script: "application/javascript",
  form: "multipart/form-data",
};

/** No feature calls them, so the server doesn't answer them. */
const UNUSED = [
  "getToken",
  "getGenerations",
  "getLocalities",
  "getBrandsCatalog",
  "getPromo",
  "inviteCode",
  "getUserPermissions",
  "getServiceByID",
];
/** How the server refuses a call of a wrong form. Other refusals are about what was asked. */
const MISUNDERSTANDINGS = ["InvalidRequest", "InvalidHeaders", "Unauthenticated", "UnknownMethod"];

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  jest.spyOn(console, "warn").mockReturnValue();
  stand = await startForTest();
  const { protocol, host } = new URL(stand.address);
  Config.setConfigUrl({ scheme: protocol.slice(0, -1), host });
  RestV2.isOnline = true;
  await Platform.getDeviceId();
  await signIn();
});
afterAll(() => stand.close());
beforeEach(() => stand.control("DELETE", "requests"));

async function signIn(): Promise<void> {
  const data = { authLevel: AuthLevel.AUTH_LEVEL_BASIC };
  const { sessionId, state } = await RestV2.request("startAuthSessionV3", { data, tokens: ["tokenKavo"] });
  const login = { authCode: IDENTITY, sessionId, state, redirectUrl: "velora://velora.example/auth" };
  await SecureStorage.setItem("token", (await RestV2.request("getTokenV2", login)).token);
  await RestV2.request("authenticateByToken", { tokens: ["token"] }, { isRefresh: true });
}

/** The first error code of a refused call; nothing when the server did what was asked. */
const call = (name: string, params: object): Promise<string | undefined> =>
  Reflect.apply(RestV2.request, RestV2, [name, params]).then(
    () => undefined,
    (error: unknown) => {
      if (isRequestFailure(error)) return error.data?.errors?.[0]?.code;
      throw error;
    },
  );

test.each(Object.entries(samples))("%s", async (name, [path, token, params, body, format = "json"]) => {
  const tokens: Record<string, unknown> = { ...params, tokenKavo: await SecureStorage.getItem("tokenKavo") };
  const refusal = await call(name, { ...params, tokens: [name === "authenticateByToken" ? "token" : "tokenKavo"] });
  const requests = await stand.control("GET", "requests");
  if (!path) {
    expect([requests, refusal]).toEqual([[], undefined]);
    return;
  }
  const [{ headers, ...sent }] = requests;
  const [type] = format === "form" ? headers["content-type"].split(";") : [headers["content-type"]];
  expect({ path: sent.path, body: sent.body, authorization: headers.authorization, type }).toEqual({
    path,
    body,
    authorization: token ? `Bearer ${tokens[token]}` : undefined,
    type: CONTENT_TYPES[format],
  });
  if (UNUSED.includes(name)) expect(refusal).toBe("UnknownMethod");
  else expect(MISUNDERSTANDINGS).not.toContain(refusal);
});
