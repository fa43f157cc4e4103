import { productSettings, webHost } from "@/platform/productSettings";

const { bankHost, bankPackage, bankAppStore } = productSettings;

/** Which links open which part of the app: a link belongs to the first key with a pattern that it contains. */
export const makeLinkingTable = (scheme: string) => ({
  urlsSeoSearch: ["/cars", `${webHost}/app/search`],
  urlsCategories: [`${webHost}/category/`],
  urlsReport: [`${webHost}/profile/reports`],
  urlsRating: [`${webHost}/app/rate`],
  urlsAdSubmission: [`${webHost}/my_cars/new`, `${webHost}/my-cars/new`],
  urlsTesla: [`${webHost}/tesla`],
  urlsChery: [`${webHost}/chery`],
  urlsAuthKavo: [`${webHost}/app/authKavo`],
  urlsPopup: [`${webHost}/app/popup`, `${webHost}/safedeal`],
  urlsOffers: [`${webHost}/offers`, `${webHost}/pos-credit`, `${webHost}/kredit-bez-pervogo-vznosa-velora`],
  urlsWallet: [`${webHost}/wallet`, `${webHost}/my-wallet`],
  urlsChat: [`${webHost}/chat`, `${webHost}/app/chat`],
  urlsNews: [`${webHost}/news`],
  urlsInAppBrowser: [],
  urlsInAppWebView: [],
  urlsPdfViewer: [],
  urlsFileViewer: [],
  urlsPush: [`${webHost}/push`],
  urlsStory: [`${webHost}/app/story`, `${webHost}/story`],
  urlsMain: [`${webHost}/app/main`],
  urlsAuth: [`${webHost}/auth`, `${webHost}/?state=`, `${webHost}?state=`, `${webHost}?code=`, `${webHost}/?code=`],
  urlsGame: [`${webHost}/game`],
  urlsCarBuyback: [`${webHost}/sell_car_velora_form`, `${webHost}/sell_car_velora`],
  urlsCredit: [`${webHost}/authorize_credit_rating`],
  urlsPersonalization: [`${webHost}/xUet/personal`],
  urlsFilter: [`${webHost}/app/filter`],
  urlsFinaraCreditApproved: [`${webHost}/xUet/sca`],
  urlsFinaraCreditUnapproved: [`${webHost}/xUet/scu`],
  urlsFinaraCreditAwait: [`${webHost}/xUet/scw`],
  urlsFinaraCreditVeloraNewclient: [`${webHost}/RBOE/newNIVU`, `${webHost}/RBOE/2abe49ab`],
  urlsFinaraCreditIssued: [`${webHost}/RBOE/ctlm`],
  urlsKavoLead: [`${webHost}/nivuLead`],
  urlsPartnerFrame: [`${webHost}/partner-credit-form`, `${webHost}/frame`],
  urlsOrderInfo: [`${webHost}/payment-details`],
  urlsSecondCallForm: [`${webHost}/second-call-form`],
  urlsStartModalAuth: [`${webHost}/startAuth`],
  urlAdV2: [`${webHost}/app/ad`],
  urlCarSelectionV2: [`${webHost}/carSelection`],
  urlRedirectKavoIdV2: [`${scheme}://${webHost}/auth`],
  urlYandexPaySuccessV2: [`${webHost}/yandexpay/success`],
  urlCloseModalWebV2: [`${webHost}/closeWeb`],
  urlInsurePaymentSuccessV2: [`${webHost}/services/osago/insurance/step/statusPayment`],
});

/** Web pages that another app shows better. */
export const out = {
  KAVO: {
    ios: {
      scheme: "zorodezuvezozo",
      store: bankAppStore,
      links: { [`${bankHost}/sms/carloanrequest`]: "carloans/carloanrequest" },
    },
    android: {
      scheme: "android-app",
      store: `https://play.google.com/store/apps/details?id=${bankPackage}&hl=ru`,
      links: {
        [`${bankHost}/sms/carloanrequest`]: `${bankPackage}/android-app/${bankPackage}/carloans/carloanrequest`,
      },
    },
  },
};

export const link = {
  creditLink: `https://${bankHost}/sms/carloanrequest?isNewCar=true&source=broker`,
  carSelectChatLink: `https://${webHost}/app/chat/car_select?is_show_onboarding=false`,
  safeDealShelf: `https://${webHost}/app/chat/common`,
  adsubmission: `https://${webHost}/my-cars/new`,
  supportChat: `https://${webHost}/app/chat/common`,
  creditChat: `https://${webHost}/app/chat/credit`,
  carBuybackForm: `https://${webHost}/sell_car_velora/`,
  carBuybackLanding: `https://${webHost}/sell_car_velora`,
};

/** The popups of the credit offer have a Cyrillic "С" in their ids, here and on the server. */
export const onboardingLinks = {
  offers: {
    popupId: "posСreditInfo",
    link: `${webHost}/kredit-bez-pervogo-vznosa-velora?mod='credit'`,
    redirectLink: `https://${webHost}/app/popup?id=posСreditInfo`,
  },
};

export const chatOnboarding = {
  osago: { popupId: "insurance", chatContext: "osago", link: `https://${webHost}/app/popup?id=insurance` },
  credit: {
    popupId: "posСreditInfoToChat",
    chatContext: "credit",
    link: `https://${webHost}/app/popup?id=posСreditInfoToChat`,
  },
  car_select: { popupId: "carSelect", chatContext: "car_select", link: `https://${webHost}/app/popup?id=carSelect` },
};
