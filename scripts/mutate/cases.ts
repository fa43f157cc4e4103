import type { MethodRegistry } from "@/store/methods";
import type { RootState } from "@/store/types";
import { toWire } from "../../server/contract/answer";
import { liveCalls } from "../../server/contract/live";
import { createCars } from "../../server/data/cars";

type Name<Group> = Extract<keyof Group, string>;
/** An action of a feature: "suggest.onChange". */
type ActionName = {
  [Group in Name<MethodRegistry>]: `${Group}.${Name<MethodRegistry[Group]>}`;
}[Name<MethodRegistry>];
/**
 * A "#" in a parameter is another number in each call: some actions hold back one that looks like the last. "#ad" is the
 * user's first ad, "#login" the login that he has begun, "()" a callback.
 */
export type Call = [action: ActionName, params?: object];

export interface AnswerCase {
  /** The endpoint whose answers are changed, or "/live/" and the name of a call of the live channel. */
  path: string;
  /** What it may answer, where the user would have to do a lot for it. */
  answer?: object;
  /** Comes before each question. */
  first?: Call;
  /** Asks it. */
  ask: Call;
  /** Opens what shows the answer, when that isn't the home screen. */
  open?: Call;
  /** What asks is the screen as it opens. */
  isScreen?: boolean;
  /** The button that is pressed on it then. */
  press?: string;
  /** The action tells whoever calls it of a failure. */
  mayFail?: boolean;
  /** Only who isn't signed in gets it. */
  isForGuests?: boolean;
}

const cars = createCars();
const [{ uuid }] = cars;
const { id: reported = 0 } = cars.find(({ is_new }) => !is_new) ?? {};
const card: Call = ["infocar.openAdInMarket", { uuid }];
const page: Call = ["popup.onInitDeeplink", { infoUrl: { url: "", parameters: { id: "insurance" } } }];
const report: Call = ["report.onInitDeeplink", { infoUrl: { ending: String(reported) } }];
const chat: Call = ["chat.onInitDeeplink", { infoUrl: { url: "", ending: "credit", parameters: {} } }];
const file = { uri: "/?#", fileType: "image/png", properties: { name: "a.png" } };
const tokens = { token: "a", jwt: "a" };
const order: Call = ["orderInfo.onInitDeeplink", { infoUrl: { parameters: { mdOrder: 1001 } } }];

/** One line for each answer that the app reads. */
export const answers: AnswerCase[] = [
  { path: "/strapi/getStoryList", ask: ["story.onLoadStories"] },
  { path: "/strapi/getShowcases", ask: ["search.onLoadShelf"] },
  { path: "/chat/getDefaultChannels", ask: ["listchat.createLocalChat"], isForGuests: true },
  { path: "/searcher/getCarsSelections", ask: ["search.onLoadCompilations"] },
  { path: "/strapi/getMainPage", ask: ["search.onLoadMainScreenBanners"] },
  { path: "/strapi/getBanners", ask: ["search.onGetBanners"] },
  {
    path: "/strapi/getPromoModals",
    ask: ["search.onLoadPromo"],
    open: ["search.onOpenCarList", { promoModal: "new_cars" }],
  },
  { path: "/searcher/getRegions", ask: ["search.onLoadRegions"] },
  { path: "/geo/getCurrentCity", ask: ["search.onGetCurrentRegion"] },
  { path: "/strapi/getPopups", ask: ["popup.onLoadPopups"], open: page },
  { path: "/searcher/getBrands", ask: ["filter.onLoadBrand"] },
  { path: "/catalog/getDictionaries", ask: ["filter.onGetDictionaries"] },
  {
    path: "/strapi/getDictionaryList",
    ask: ["filter.onLoadDictionaryList"],
    open: ["tesla.onInitDeeplink", { infoUrl: {} }],
  },
  { path: "/polls/getQuestions", ask: ["polls.onLoadPolls", { name: "qualification" }] },
  { path: "/feedloader/api/getPartners", ask: ["filter.onLoadPartnerName"] },
  { path: "/catalog/getOptions", ask: ["filter.onSearchOption"] },
  { path: "/catalog/getModels", ask: ["adsubmission.loadModelsCatalog", { brandId: 1 }] },
  { path: "/catalog/getGenerations", ask: ["adsubmission.loadGenerationsCatalog", { modelId: 101 }] },
  { path: "/catalog/getCarUnpublishReasons", ask: ["adList.onGetCarUnpublishReasons"] },
  { path: "/news/getNews", ask: ["news.onLoadNewsInit"] },
  { path: "/searcher/getCars", ask: ["listcar.onLoadCarsInit"], open: ["search.onOpenCarList"] },
  { path: "/searcher/suggestHints", ask: ["suggest.onChange", { text: "b" }], open: ["search.onOpenSuggest"] },
  { path: "/searcher/getCar", ask: ["infocar.onLoadInfo"], open: card },
  { path: "/catalog/getDeliveryTariffs", ask: ["infocar.onLoadInfo"], open: card },
  { path: "/searcher/getSimilarCars", ask: ["infocar.onLoadInfo"], open: card },
  { path: "/autohistory/getCarReport", ask: ["infocar.onGetSimpleCarReport"], open: card },
  { path: "/creditoffers/getLoanCalculator", ask: ["infocar.onLoadInfo"], open: card },
  { path: "/strapi/getStoryById", ask: ["story.onLoadNext"], open: ["search.onOpenStories", { storyId: 1 }] },
  { path: "/strapi/getLegalTexts", ask: ["orderInfo.onGetAddInfo"], open: order },
  { path: "/services/getShortOrderInfo", ask: order, isScreen: true },
  { path: "/services/makePaymentByOrderID", ask: ["orderInfo.onPay", { orderId: 1001 }], open: order, mayFail: true },
  { path: "/users/getUserByIDV2", ask: ["kavoid.getInfoUser"] },
  { path: "/users/getUserSettingsV2", ask: ["entername.loadUserSettings"] },
  { path: "/chat/getCurrentTime", ask: ["app.syncClient"] },
  { path: "/favorites/getFavoriteCars", ask: ["favorites.onLoadCars"] },
  { path: "/subscriber/getSearchSubs", ask: ["favorites.getSearchSubs"] },
  { path: "/subscriber/getSearchSubTitle", ask: ["favorites.getTitleSearchSub"] },
  { path: "/subscriber/addSearchSub", ask: ["favorites.saveSearchSub", { title: "a", notify_type: "once_a_day" }] },
  { path: "/drafts/getCars", ask: ["adList.onLoadAdsInit"], open: ["adList.onInitDeeplink", { infoUrl: {} }] },
  {
    path: "/drafts/getCar",
    ask: ["infocar.onLoadAdInfo", { car_id: "#ad" }],
    open: ["adList.onOpenAd", { id: "#ad" }],
  },
  { path: "/drafts/validateDraft", ask: ["adsubmission.onValidateDescription", { description: "a" }] },
  { path: "/credits/getCreditRequestStatus", ask: ["offers.onGetCreditInfo"], open: ["offers.onShow"] },
  { path: "/autohistory/getUserReports", ask: ["reports.onInit"], open: ["reports.onOpenReports"] },
  { path: "/autohistory/getUserReport", ask: ["report.onInit"], open: report },
  { path: "/payments/getPosHistory", ask: ["wallet.onGetTransactions"], open: ["wallet.onOpen"] },
  { path: "/captcha/getCaptchaImage", ask: ["captcha.onRequestImage"], open: ["captcha.onOpenCaptcha"] },
  { path: "/tabnumbers/canAddTabNumber", ask: ["profile.onCheckEmployeeNumberInputBlocked"] },
  { path: "/catalog/getCatalogByPartnerCar", ask: ["search.onGetCatalogByPartnerCar", { partnerBrand: "BMW" }] },
  { path: "/botfather/v2/canStartContext", ask: ["chat.onRestartBot"], open: chat },
  {
    path: "/auth/startAuthSessionByPhoneV4",
    ask: ["kavoid.sendSmsCode", { phoneNumber: "9990#", onSuccess: "()", onError: "()" }],
    open: ["profile.onOpenKavoId"],
    isForGuests: true,
  },
  { path: "/auth/getTokenByPhoneCodeV2", ask: ["kavoid.checkSmsCode", { code: 1, onError: "()" }] },
  { path: "/auth/recreateUserV2", answer: tokens, ask: ["kavoid.recreateUser"] },
  { path: "/auth/startAuthSessionV3", ask: ["kavoid.onStartAuth"] },
  {
    path: "/auth/getTokenV2",
    answer: tokens,
    first: ["kavoid.onStartAuth"],
    ask: ["kavoid.onAuthStepTwo", { infoUrl: { url: "", parameters: { state: "#login", code: "a" } } }],
    isForGuests: true,
  },
  { path: "/auth/authenticateByToken", ask: ["kavoid.auth"] },
  { path: "/auth/upgradeUserV2", answer: tokens, ask: ["entername.deactivateAccount"] },
  {
    path: "/captcha/verifyCaptcha",
    answer: { token: "a", expire_at: "2030-01-01" },
    ask: ["captcha.onInput", { userInput: "a" }],
    open: ["captcha.onOpenCaptcha"],
  },
  { path: "/checkpoint/multipleCheckAccess", ask: ["profile.onOpenEnterName"], isScreen: true },
  {
    path: "/drafts/createDraft",
    ask: ["adsubmission.onCheckVin", { vin: "XTAGFL110LY#" }],
    open: ["profile.onOpenAdSubmission"],
  },
  {
    path: "/drafts/createDraft",
    answer: { error_code: 205, error_data: { car_id: 7 } },
    ask: ["adsubmission.onCheckVin", { vin: "XTAGFL110LY#" }],
    open: ["profile.onOpenAdSubmission"],
  },
  {
    path: "/drafts/updateDraft",
    answer: { error_code: 1 },
    ask: ["adsubmission.update", { data: { price: "#" } }],
    open: ["adList.onOpenEditForm", { id: "#ad" }],
  },
  { path: "/media/uploadImage", ask: ["adsubmission.onSendImage", { carId: "#ad", files: [file] }] },
  { path: "/media/uploadFile", ask: ["adsubmission.onLoadDoc", { files: [file], type: "stsFront", callback: "()" }] },
  { path: "/catalog/getCities", ask: ["adsubmission.onSearchRegion", { text: "м" }] },
  { path: "/carfeedback/getComplaintReasons", ask: card, isScreen: true, press: "Пожаловаться на объявление" },
  { path: "/credits/createClientCreditRequest", ask: card, isScreen: true, press: "Отправить заявку" },
  {
    path: "/credits/checkCreditLeadApplication",
    ask: ["secondCallForm.onInitDeeplink", { infoUrl: { parameters: { applicationId: "a#" } } }],
    isScreen: true,
  },
  { path: "/polls/setAnswers", ask: ["polls.onCompletePolls", { name: "qualification", ids: [1, 12] }] },
  { path: "/news/rateNews", ask: ["news.rateNews", { newsId: 1, rateCode: "like" }] },
  { path: "/chat/loadHistory", ask: ["chat.loadMsgHttp", { key: "chat_501_car_select", seq: 9 }], mayFail: true },
  { path: "/live/GetChannels", ask: ["listchat.onLoadChatList"] },
  { path: "/live/GetCarInfo", ask: ["listchat.onLoadChatList"] },
  { path: "/live/GetCommonChannel", ask: ["listchat.syncLoadChats"] },
  { path: "/live/GetMembership", ask: ["listchat.loadInfoUser", { arrayId: ["#"] }] },
  { path: "/live/GetContextChannel", ask: ["listchat.createChat", { context_type: "credit" }], mayFail: true },
  { path: "/live/GetChannelInfo", ask: ["chat.syncMsg"], open: chat },
  { path: "/live/LoadHistory", answer: Object(toWire(liveCalls.LoadHistory.whole)), ask: ["chat.syncMsg"], open: chat },
];

const ad = {
  car_id: 7,
  data: {
    brand: { id: 1, name: "BMW" },
    body: { code: "SUV", name: "Внедорожник" },
    option_groups: [{ id: 1, name: "Салон", options: [{ id: 3, name: "Люк" }] }],
    images: [{ uuid: "a", filename: "a", urls: { url_preview: "https://velora.example/a" } }],
    documents: { sts: { front: { urls: { url_original: "https://velora.example/b" } } } },
  },
};

/** What the stored state has after some use, over that of a first start. */
export const stored: { [Slice in keyof RootState]?: Partial<RootState[Slice]> } = {
  options: {
    recentHints: { BMW: { title: "BMW", timeAdding: 1, brand_id: 1 } },
    currentUserLocation: { id: 1, regionId: 1, name: "Москва", geo: { lon: 37.6, lat: 55.7 } },
  },
  user: {
    id: 7,
    given_name: "Анна",
    phone_number: "79990000001",
    phones: [{ phone: "79990000001", source: 1 }],
    creditStatuses: { pos: { status: "approved", updatedAt: "2026-01-01", amount: 1 } },
  },
  favorites: {
    cars: { a: { id: 1, uuid: "a", videos: [], idTime: 1, price: 1, labels: [{ code: "NEW" }], folder: {} } },
  },
  searchsub: { subs: { 1: { id: 1, title: "BMW", unread_count: 1, updated_at: "2026-01-01" } } },
  chat: {
    badge: { common: 1 },
    companions: { common: { name: "Анна" } },
    chats: { common: { key: "common", name: "Велора", seq: 1, bot_info: { is_running: true } } },
    messages: { common: { a: { id: "a", seq: 1, time: 1, userId: 1, text: { text: "Здравствуйте" } } } },
    localRequest: { common: { nameAction: "chat.onSendMessage", paramsAction: { text: "Добрый день" } } },
  },
  wallet: { history: [{ id: 1, createdAt: "2026-01-01", description: "Отчёт", amount: -299 }] },
  chatDrafts: { texts: { common: "Здравствуйте" } },
  ad: {
    cars: { 7: ad },
    targetInfoAd: ad,
    unsent: {
      7: { confirmed: { images: { value: ad.data.images, at: 1 } }, draft: { price: { at: 1, isRefused: true } } },
    },
    carsEditField: { 7: { status: "approved", fields: ["price"] } },
    step: "price",
  },
  promo: { blackList: [{ id: "helper", date: 1 }] },
  secondCall: { applicationId: "1", form: { familyName: "Ким", familyStatus: 1 }, expireDate: 4e12 },
};

/** Links with all that they may carry. */
export const links = [
  "/app/story?id=1",
  "/app/search?text=bmw",
  "/app/filter?show_block=price&price_from=1",
  "/app/popup?id=insurance",
  "/app/main",
  "/app/ad/7",
  "/sell_car_velora?is_show_onboarding=true",
  "/cars/bmw/x5?radius=200",
  '/moskva/cars/used?priceTo=1&city_id=101&geoDistance=5&catalog=[{"brand_id":1,"model_id":[2]}]',
  "/chat/credit?send_message=1",
  "/frame?param=aHR0cHM6Ly9hLmV4YW1wbGU&event=bank",
  "/news",
  "/offers?mod=credit",
  "/payment-details?mdOrder=1&r=1",
  "/second-call-form?applicationId=1",
  "/startAuth?mod=credit_rating",
  "/xUet/scw?brand=1&model=2&credit_amount=1&down_payment=1",
  "/nivuLead?scenario=1",
  '/push?title=a&data={"event_name":"car_subscription","car_uuid":"a","topic_key":"common","seq":1}',
];

const about = { channel: "common", user_id: 1 };

/** What the live channel tells the user. */
export const events: object[] = [
  { ...about, name: "new_msg", seq: 1 },
  { ...about, name: "msg_typing" },
  { ...about, name: "msg_read", seq: 1 },
  { ...about, name: "msg_deleted", data: { message_id: 1 } },
  { ...about, name: "manager_status_changed", data: { activity: "online" } },
  { ...about, name: "client_can_not_write", data: { value: true } },
  {
    name: "credits_credit_request_status_change",
    data: {
      credit_requests: { pos: { status: "approved", updated_at: "2026-01-01", amount: 1 } },
      rating: { financial_status: "high", expired_date: "2026-01-01" },
    },
  },
];

/** What push messages carry. */
export const pushes: Record<string, string>[] = [
  { topic_key: "common", seq: "1" },
  { event_name: "news" },
  { event_name: "draft_review_finish", car_id: "1", car_uuid: "a", review_result: "approved" },
  { event_name: "car_unpublished", car_id: "1" },
  { event_name: "car_subscription", car_uuid: "a", search_subscription: '{"id":1,"search_filter":{"year_from":2015}}' },
  { url: "https://velora.example/news" },
];
