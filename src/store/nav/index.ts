import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Theme } from "@/library/theme";
import {
  AD_LIST_CLOSE,
  AD_LIST_CLOSE_INFO_AD,
  AD_LIST_INIT_DEEPLINK,
  AD_LIST_OPEN_AD_EDIT,
  AD_LIST_OPEN_INFO_CAR,
  AD_LIST_OPEN_SCREEN,
} from "@/modules/adList/types";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_CLOSE_AD_LIST,
  ADSUBMISSION_OPEN_AD_LIST,
  ADSUBMISSION_OPEN_CHAT,
  ADSUBMISSION_OPEN_GALLERY,
  ADSUBMISSION_OPEN_INFO,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_THIS,
  ADSUBMISSION_SHOW_TOAST,
} from "@/modules/adsubmission/types";
import { AGREEMENTS_CLOSE, AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { CAPTCHA_CLOSE, CAPTCHA_OPEN } from "@/modules/captcha/types";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "@/modules/carBuyback/types";
import { CAR_SELECTION_CLOSE, CAR_SELECTION_OPEN } from "@/modules/carSelection/types";
import {
  CHAT_CLOSE,
  CHAT_OPEN_CHAT,
  CHAT_OPEN_FILE_VIEW,
  CHAT_OPEN_GALLERY,
  CHAT_OPEN_INFO_CAR,
  CHAT_OPEN_KAVO_ID,
  CHAT_OPEN_PDF,
  CHAT_OPEN_VIDEO,
} from "@/modules/chat/types";
import {
  CREDIT_RATING_CLOSE_HINT_SCREEN,
  CREDIT_RATING_CLOSE_LOADING_SCREEN,
  CREDIT_RATING_CLOSE_LOW_RATING_SCREEN,
  CREDIT_RATING_CLOSE_NO_RATING_SCREEN,
  CREDIT_RATING_OPEN_HINT_SCREEN,
  CREDIT_RATING_OPEN_LOADING_SCREEN,
  CREDIT_RATING_OPEN_LOW_RATING_SCREEN,
  CREDIT_RATING_OPEN_NO_RATING_SCREEN,
} from "@/modules/creditRating/types";
import { DELIVERY_CLOSE } from "@/modules/delivery/types";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "@/modules/entername/types";
import { FAVORITE_LISTCAR_INIT_DEEPLINK, FAVORITES_OPEN_CAR, FAVORITES_OPEN_SEARCH } from "@/modules/favorites/types";
import { FILEVIEWER_CLOSE } from "@/modules/fileviewer/types";
import { FILTER_CLOSE, FILTER_OPEN, FILTER_OPEN_LIST_CAR, FILTER_SAVE } from "@/modules/filter/types";
import { FORCEUPDATE_CLOSE } from "@/modules/forceupdate/types";
import { GALLERY_CLOSE } from "@/modules/gallery/types";
import {
  INFO_CLOSE,
  INFO_CLOSE_AD_COMPLETE,
  INFO_CLOSE_MODAL,
  INFO_CLOSE_ONBOARDING,
  INFO_CLOSE_OVERLAY,
  INFO_OPEN,
  INFO_OPEN_ADD_DOC,
  INFO_OPEN_ERROR,
  INFO_OPEN_ONBOARDING,
  INFO_OPEN_SEARCH_CAR,
} from "@/modules/info/types";
import {
  INFOCAR_CLOSE,
  INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
  INFOCAR_OPEN_AD,
  INFOCAR_OPEN_CHAT,
  INFOCAR_OPEN_DELIVERY,
  INFOCAR_OPEN_FILE_VIEWER,
  INFOCAR_OPEN_FROM_DEEPLINK,
  INFOCAR_OPEN_GALLERY,
  INFOCAR_OPEN_LIST_CAR,
  INFOCAR_OPEN_PDF,
  INFOCAR_OPEN_WEB_VIEW,
  INFOCAR_REPORT_OPEN,
  INFOCAR_SHOW_TOAST,
} from "@/modules/infocar/types";
import {
  INSURE_PAYMENT_SUCCESS_CLOSE_MODAL,
  INSURE_PAYMENT_SUCCESS_OPEN_MODAL,
} from "@/modules/insurePaymentSuccess/types";
import { KAVOID_CLOSE, KAVOID_OPEN, KAVOID_OPEN_WEB } from "@/modules/kavoid/types";
import { CHERY_CLOSE, CHERY_OPEN, TESLA_CLOSE, TESLA_OPEN } from "@/modules/landings/types";
import {
  LISTCAR_CLOSE,
  LISTCAR_INIT_DEEPLINK,
  LISTCAR_OPEN_CAR,
  LISTCAR_OPEN_FILTER,
  LISTCAR_OPEN_LINK,
} from "@/modules/listcar/types";
import { NEWS_CLOSE, NEWS_OPEN } from "@/modules/news/types";
import { OFFERS_CLOSE, OFFERS_SHOW } from "@/modules/offers/types";
import { OFFLINE_OFF, OFFLINE_ON } from "@/modules/offline/types";
import { ONBOARDING_CLOSE, ONBOARDING_DISABLE, ONBOARDING_OPEN_WEB_VIEW } from "@/modules/onboarding/types";
import { ORDER_INFO_CLOSE, ORDER_INFO_OPEN, ORDER_INFO_OPEN_KAVO_ID } from "@/modules/orderInfo/types";
import { PDFVIEWER_CLOSE, PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import {
  PERSONALIZATION_CLOSE_CREDIT_RATING,
  PERSONALIZATION_OPEN_CREDIT_RATING,
} from "@/modules/personalization/types";
import { POLLS_CLOSE_SUCCESS_MODAL, POLLS_SHOW_SUCCESS_MODAL } from "@/modules/polls/types";
import { POPUP_CLOSE, POPUP_OPEN_POPUP } from "@/modules/popup/types";
import {
  PROFILE_OPEN_AD_LIST,
  PROFILE_OPEN_AD_SUBMISSION,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_KAVO_ID,
  PROFILE_OPEN_RATING,
  PROFILE_OPEN_REPORTS,
  PROFILE_OPEN_SUPPORT,
  PROFILE_OPEN_TOOLS,
} from "@/modules/profile/types";
import { PROMO_OFFERS_CLOSE, PROMO_OFFERS_OPEN } from "@/modules/promoOffers/types";
import {
  RATING_CLOSE_OVERLAY,
  RATING_FEEDBACK_CLOSE_MODAL,
  RATING_OPEN_FEEDBACK,
  RATING_OPEN_RETING,
  RATING_OPEN_TOAST,
} from "@/modules/rating/types";
import {
  REPORT_CLOSE,
  REPORT_CLOSE_BTN,
  REPORT_OPEN,
  REPORT_OPEN_GALLERY,
  REPORT_OPEN_INFOCAR,
} from "@/modules/report/types";
import { REPORTS_CLOSE, REPORTS_OPEN_REPORT, REPORTS_OPEN_REPORTS, REPORTS_OPEN_SEARCH } from "@/modules/reports/types";
import {
  SEARCH_INIT_DEEPLINK,
  SEARCH_INIT_DEEPLINK_MAIN,
  SEARCH_OPEN_FILTER,
  SEARCH_OPEN_LIST_CAR,
  SEARCH_OPEN_STORY,
  SEARCH_OPEN_SUGGEST,
} from "@/modules/search/types";
import {
  SECOND_CALL_FORM_CLOSE,
  SECOND_CALL_FORM_OPEN,
  SECOND_CALL_OPEN_KAVO_ID,
} from "@/modules/secondCallForm/types";
import { SELL_AUTO_CLOSE, SELL_AUTO_OPEN } from "@/modules/sellAuto/types";
import { STORY_CLOSE, STORY_INIT_DEEPLINK } from "@/modules/story/types";
import { SUBSEARCH_EDIT_CLOSE, SUBSEARCH_EDIT_OPEN } from "@/modules/subsearchedit/types";
import { SUGGEST_CLOSE, SUGGEST_OPEN_HINTS } from "@/modules/suggest/types";
import { TOAST_CLOSE } from "@/modules/toast/types";
import { TOOLS_CLOSE } from "@/modules/tools/types";
import { TUTORIAL_CLOSE } from "@/modules/tutorial/types";
import { VIDEOVIEWER_CLOSE } from "@/modules/videoviewer/types";
import { WALLET_CLOSE, WALLET_OPEN, WALLET_OPEN_FROM_DEEPLINK } from "@/modules/wallet/types";
import { WEBVIEW_CLOSE } from "@/modules/webview/types";
import { YOUTUBE_VIDEO_CLOSE, YOUTUBE_VIDEO_OPEN } from "@/modules/youtubeVideo/types";
import type { ScreenOptions } from "@/platform/navigator";
import { Config } from "@/services/Config";
import { MainTabId, Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import {
  APP_FORCE_UPDATE,
  APP_SHOW_ONBOARDING,
  APP_START_TUTORIAL,
  DEEPLINK_OPEN_WEBVIEW,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST,
} from "@/store/app/types";
import type { PlainAction } from "../types";

type Payload = Record<string, unknown>;
type Step = (payload: Payload, type: string) => void;
type Properties = (payload: Payload, type: string) => Payload;

const { searchStack, profileStack } = MainTabId;

const dark: ScreenOptions = { statusBar: { style: "dark", drawBehind: true } };
const light: ScreenOptions = { statusBar: { style: "light", drawBehind: true } };
const transparent: ScreenOptions = { layout: { componentBackgroundColor: "transparent" } };
const touchesPass: ScreenOptions = { overlay: { interceptTouchOutside: false } };
const fullScreen: ScreenOptions = { modalPresentationStyle: "fullScreen" };
const overContext: ScreenOptions = { modalPresentationStyle: "overCurrentContext" };

const fades: ScreenOptions = {
  animations: {
    showModal: { waitForRender: true, alpha: { from: 0, to: 1, duration: 100, interpolation: "accelerate" } },
    dismissModal: { alpha: { from: 0, to: 1, duration: 16 } },
  },
};

/** Pictures stand on a dark ground and may be turned. */
const galleryLook = (): ScreenOptions => {
  const ground = Theme.getColors().BACKGROUND_GALLERY;
  return {
    navigationBar: { backgroundColor: ground },
    layout: { backgroundColor: ground, componentBackgroundColor: ground, orientation: ["portrait", "landscape"] },
  };
};

const pick =
  (...names: string[]): Properties =>
  (payload) =>
    Object.fromEntries(names.map((name) => [name, payload[name]]));

const galleryProperties = pick("initPosition", "galleryPhoto", "renderFooter", "renderHeader");

const isShown = (screen: string) => Navigation.getTargetScreen() === screen;
const toHomeTab = () => Navigation.navigateTab("mainTab", 0);

interface Opening {
  options?: ScreenOptions | (() => ScreenOptions);
  properties?: Properties;
  /** The stack that takes a pushed screen; the root stack when not named. */
  stack?: string;
  /** What else has to happen before the screen opens. */
  before?: Step;
}

const optionsOf = ({ options }: Opening) => (typeof options === "function" ? options() : options);

const push =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    opening.before?.(payload, type);
    Navigation.push(opening.stack ?? "mainStack", screen, optionsOf(opening), opening.properties?.(payload, type));
  };
const modal =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    opening.before?.(payload, type);
    Navigation.showModal(screen, optionsOf(opening), opening.properties?.(payload, type));
  };
const overlay =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    Navigation.showOverlay(screen, optionsOf(opening), opening.properties?.(payload, type));
  };
const pop =
  (screen: string): Step =>
  () =>
    Navigation.pop(screen);
const dismissModal =
  (screen: string, options?: ScreenOptions): Step =>
  () =>
    Navigation.dismissModal(screen, options);
const dismissOverlay =
  (screen: string): Step =>
  () =>
    Navigation.dismissOverlay(screen);

/** One step for each of several action types. */
const on = (types: string[], step: Step): Record<string, Step> => Object.fromEntries(types.map((type) => [type, step]));

const openChat = push("chat", {
  options: () => ({ ...dark, navigationBar: { backgroundColor: Theme.getColors().WHITE } }),
  properties: (_, type) =>
    type === PROFILE_OPEN_SUPPORT ? { analytics: { type: ANALYTICS_EVENT_TYPE.PROFILE_OPEN_FEEDBACK } } : {},
});

/** A chat opened from a card that itself was opened from a chat leads back to that chat. */
const openChatOrReturn: Step = (payload, type) => {
  if (isShown("chat")) return;
  const origin = Navigation.getScheme("chat.infocar") ?? "";
  if (isShown("infocar") && !["listcar", "favorites", "report"].includes(origin)) Navigation.pop("infocar");
  else openChat(payload, type);
};

const infocarProperties: Properties = ({ uuid, car_id, typeOpen }, type) => {
  switch (type) {
    case AD_LIST_OPEN_INFO_CAR:
      return { modification: "ad", uuid, car_id };
    case INFOCAR_OPEN_AD:
      return { modification: "push" };
    case INFOCAR_OPEN_FROM_DEEPLINK:
      return typeOpen === "push" || typeOpen === "simple" ? { modification: typeOpen } : {};
    case LISTCAR_OPEN_CAR:
      return { modification: "first" };
    default:
      return {};
  }
};

const pushInfocar = push("infocar", {
  options: () => ({
    ...light,
    navigationBar: { backgroundColor: Theme.getColors().BACKGROUND_BOTTOM_BAR },
    bottomTabs: { visible: false },
  }),
  properties: infocarProperties,
});

/** What has to go before the listing comes, by the place from which it is opened. */
const beforeListing: Record<string, () => void> = {
  [SUGGEST_OPEN_HINTS]: () => Navigation.dismissModal("suggest"),
  [INFO_OPEN_SEARCH_CAR]: () => {
    Navigation.dismissOverlay("info");
    Navigation.pop("adList");
  },
  [LISTCAR_INIT_DEEPLINK]: () => {
    if (isShown("chat")) Navigation.pop("chat");
    else if (isShown("story")) Navigation.dismissOverlay("story");
  },
  [INFOCAR_OPEN_LIST_CAR]: () => Navigation.pop("infocar"),
};

const withoutNameAfterLogin = [
  CHAT_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_KAVO_ID,
  SECOND_CALL_OPEN_KAVO_ID,
  INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
];
const loginProperties: Properties = ({ isNameRequired, mod, legal, phoneNumber }, type) => ({
  canOpenEnterNameAfterLogin: isNameRequired ?? !withoutNameAfterLogin.includes(type),
  mod,
  legal,
  phoneNumber,
});
const loginModal = modal("kavoid", { options: { ...overContext, ...dark }, properties: loginProperties });
const loginPage = push("kavoid", {
  options: () => {
    const { BACKGROUND, BACKGROUND_GALLERY } = Theme.getColors();
    return {
      ...overContext,
      ...dark,
      navigationBar: { backgroundColor: BACKGROUND_GALLERY },
      layout: {
        backgroundColor: BACKGROUND,
        componentBackgroundColor: BACKGROUND,
        orientation: ["portrait", "landscape"],
      },
    };
  },
  properties: loginProperties,
});

/** The configuration names pages by a part of their address; the last one that fits counts. */
const titleOfPage = (uri: string): string =>
  Object.entries(Config.config.deeplink.webViewOption)
    .filter(([part]) => uri.includes(part))
    .reduce((title, [, option]) => option?.title || title, "");

const openToast = overlay("toast", {
  options: { statusBar: { style: "light", drawBehind: false }, ...transparent, ...touchesPass },
  properties: pick("text", "method", "time", "color"),
});

const openInfo =
  (properties: Properties): Step =>
  (payload, type) =>
    overlay("info", { options: { ...transparent, ...(payload.option as ScreenOptions), ...dark }, properties })(
      payload,
      type,
    );

const pushed: Record<string, Step> = {
  [CAR_SELECTION_OPEN]: push("carselection", { options: dark }),
  [CAR_SELECTION_CLOSE]: pop("carselection"),
  [PERSONALIZATION_OPEN_CREDIT_RATING]: push("personalization"),
  [PERSONALIZATION_CLOSE_CREDIT_RATING]: pop("personalization"),
  [NEWS_OPEN]: push("news", { options: dark }),
  [NEWS_CLOSE]: pop("news"),
  [OFFERS_SHOW]: push("offers", { options: dark, properties: pick("mod") }),
  [OFFERS_CLOSE]: pop("offers"),
  [TESLA_OPEN]: push("tesla", { stack: searchStack, options: dark, before: toHomeTab }),
  [TESLA_CLOSE]: pop("tesla"),
  [CHERY_OPEN]: push("chery", { stack: searchStack, options: dark, before: toHomeTab }),
  [CHERY_CLOSE]: pop("chery"),
  ...on(
    [INFOCAR_REPORT_OPEN, REPORT_OPEN, REPORTS_OPEN_REPORT],
    push("report", {
      options: dark,
      properties: (_, type) => ({ from: type === INFOCAR_REPORT_OPEN ? "cardAuto" : "" }),
    }),
  ),
  [REPORT_CLOSE_BTN]: pop("report"),
  [REPORT_CLOSE]: () => Navigation.popTo("infocar"),
  ...on([REPORTS_OPEN_REPORTS, PROFILE_OPEN_REPORTS], push("reports", { options: dark })),
  [REPORTS_CLOSE]: pop("reports"),
  ...on(
    [AD_LIST_OPEN_SCREEN, AD_LIST_INIT_DEEPLINK, ADSUBMISSION_OPEN_AD_LIST, PROFILE_OPEN_AD_LIST],
    push("adList", { options: dark }),
  ),
  ...on([ADSUBMISSION_CLOSE_AD_LIST, AD_LIST_CLOSE], pop("adList")),
  [CHAT_OPEN_CHAT]: openChatOrReturn,
  ...on([ADSUBMISSION_OPEN_CHAT, INFOCAR_OPEN_CHAT, PROFILE_OPEN_SUPPORT], openChat),
  [CHAT_CLOSE]: pop("chat"),
  [PROFILE_OPEN_AGREEMENT]: push("agreements", { options: dark }),
  [AGREEMENTS_CLOSE]: pop("agreements"),
  ...on(
    [
      INFOCAR_OPEN_AD,
      AD_LIST_OPEN_INFO_CAR,
      REPORT_OPEN_INFOCAR,
      FAVORITES_OPEN_CAR,
      INFOCAR_OPEN_FROM_DEEPLINK,
      CHAT_OPEN_INFO_CAR,
      LISTCAR_OPEN_CAR,
    ],
    (payload, type) => {
      if (!isShown("infocar")) pushInfocar(payload, type);
    },
  ),
  ...on([AD_LIST_CLOSE_INFO_AD, INFOCAR_CLOSE], pop("infocar")),
  ...on(
    [
      LISTCAR_INIT_DEEPLINK,
      FAVORITE_LISTCAR_INIT_DEEPLINK,
      FILTER_OPEN_LIST_CAR,
      INFO_OPEN_SEARCH_CAR,
      SEARCH_OPEN_LIST_CAR,
      INFOCAR_OPEN_LIST_CAR,
      SUGGEST_OPEN_HINTS,
    ],
    push("listcar", {
      stack: searchStack,
      options: dark,
      before: (_, type) => {
        beforeListing[type]?.();
        toHomeTab();
      },
    }),
  ),
  [LISTCAR_CLOSE]: pop("listcar"),
  ...on(
    [REPORT_OPEN_GALLERY, CHAT_OPEN_GALLERY, INFOCAR_OPEN_GALLERY],
    push("gallery", { options: () => ({ ...fullScreen, ...light, ...galleryLook() }), properties: galleryProperties }),
  ),
  [PROFILE_OPEN_TOOLS]: push("tools", { stack: profileStack, options: dark }),
  [TOOLS_CLOSE]: pop("tools"),
  [POPUP_OPEN_POPUP]: push("popup", { options: dark, properties: pick("analyticsParams") }),
  [POPUP_CLOSE]: pop("popup"),
  ...on([WALLET_OPEN_FROM_DEEPLINK, WALLET_OPEN], push("wallet", { options: dark })),
  [WALLET_CLOSE]: pop("wallet"),
  [CREDIT_RATING_OPEN_LOADING_SCREEN]: push("creditRating", { options: dark }),
  [CREDIT_RATING_CLOSE_LOADING_SCREEN]: pop("creditRating"),
  [CREDIT_RATING_OPEN_LOW_RATING_SCREEN]: push("lowCreditRating", { options: dark }),
  [CREDIT_RATING_CLOSE_LOW_RATING_SCREEN]: pop("lowCreditRating"),
  [CREDIT_RATING_OPEN_NO_RATING_SCREEN]: push("noCreditRating", { options: dark }),
  [CREDIT_RATING_CLOSE_NO_RATING_SCREEN]: pop("noCreditRating"),
  [CAR_BUYBACK_OPEN]: push("carBuyback"),
  [CAR_BUYBACK_CLOSE]: pop("carBuyback"),
  [PROMO_OFFERS_OPEN]: push("promoOffers", { stack: searchStack, options: dark }),
  [PROMO_OFFERS_CLOSE]: pop("promoOffers"),
  [ORDER_INFO_OPEN]: push("orderInfo", { options: dark }),
  [ORDER_INFO_CLOSE]: pop("orderInfo"),
  [SECOND_CALL_FORM_OPEN]: push("secondCallForm", { options: dark, properties: pick("applicationId") }),
  [SECOND_CALL_FORM_CLOSE]: pop("secondCallForm"),
};

const modals: Record<string, Step> = {
  ...on(
    [
      FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
      ADSUBMISSION_OPEN_THIS,
      PROFILE_OPEN_AD_SUBMISSION,
      AD_LIST_OPEN_AD_EDIT,
    ],
    modal("adsubmission", {
      options: { ...fullScreen, ...dark, modal: { swipeToDismiss: false } },
      before: (_, type) => {
        if (type !== AD_LIST_OPEN_AD_EDIT) return;
        Navigation.pop("gallery");
        Navigation.dismissOverlay("gallery");
      },
      properties: (_, type) => (type === AD_LIST_OPEN_AD_EDIT ? { modification: "editable" } : {}),
    }),
  ),
  [ADSUBMISSION_CLOSE]: dismissModal("adsubmission"),
  ...on(
    [FILTER_OPEN, LISTCAR_OPEN_FILTER, SEARCH_OPEN_FILTER],
    modal("filter", { options: { ...overContext, ...dark }, properties: pick("showBlock") }),
  ),
  ...on([FILTER_CLOSE, FILTER_SAVE], dismissModal("filter")),
  ...on(
    [SEARCH_INIT_DEEPLINK, SEARCH_OPEN_SUGGEST],
    modal("suggest", {
      options: {
        ...overContext,
        ...dark,
        ...fades,
        layout: { backgroundColor: "transparent", componentBackgroundColor: "transparent" },
      },
      properties: ({ onCloseSuggest, options }) => ({ onCloseSuggest, ...(options as Payload) }),
    }),
  ),
  [SUGGEST_CLOSE]: () => {
    Navigation.mergeOptions("search", dark);
    Navigation.dismissModal("suggest");
  },
  [APP_SHOW_ONBOARDING]: modal("onboarding", { options: { ...fullScreen, ...dark } }),
  ...on([ONBOARDING_DISABLE, ONBOARDING_CLOSE], dismissModal("onboarding")),
  [APP_FORCE_UPDATE]: modal("forceupdate", { options: { ...fullScreen, ...dark } }),
  [FORCEUPDATE_CLOSE]: dismissModal("forceupdate"),
  [CHAT_OPEN_VIDEO]: modal("videoviewer", {
    options: { ...overContext, ...light, ...fades, navigationBar: { backgroundColor: "black" } },
    properties: pick("source", "width", "height", "pageX", "pageY", "onShare"),
  }),
  [VIDEOVIEWER_CLOSE]: dismissModal("videoviewer", { navigationBar: { backgroundColor: "white" } }),
  ...on(
    [INFOCAR_OPEN_FILE_VIEWER, CHAT_OPEN_FILE_VIEW],
    modal("fileviewer", {
      options: { statusBar: { style: "dark", visible: true } },
      properties: pick("size", "fileName", "fileType", "uri", "pathLocalFile", "sizeInfo"),
    }),
  ),
  [FILEVIEWER_CLOSE]: dismissModal("fileviewer"),
  ...on(
    [CHAT_OPEN_PDF, PDFVIEWER_OPEN, INFOCAR_OPEN_PDF],
    modal("pdfviewer", {
      options: () => ({ ...(Platform.PlatformType.isIos ? {} : overContext), ...dark }),
      properties: pick("title", "source"),
    }),
  ),
  [PDFVIEWER_CLOSE]: dismissModal("pdfviewer"),
  ...on(
    [
      DEEPLINK_OPEN_WEBVIEW,
      INFOCAR_OPEN_WEB_VIEW,
      ONBOARDING_OPEN_WEB_VIEW,
      KAVOID_OPEN_WEB,
      LISTCAR_OPEN_LINK,
      AGREEMENTS_OPEN_WEB,
    ],
    modal("webview", {
      options: { ...overContext, ...dark },
      properties: ({ uri, title }) => ({ uri, title: title || titleOfPage(String(uri)) }),
    }),
  ),
  [WEBVIEW_CLOSE]: dismissModal("webview"),
  [ENTER_NAME_OPEN]: modal("entername", {
    options: { ...overContext, ...dark },
    properties: pick("onSuccess", "onClose", "dismissClose", "isFirstShow", "required"),
  }),
  [ENTER_NAME_CLOSE]: dismissModal("entername"),
  ...on(
    [
      KAVOID_OPEN,
      ORDER_INFO_OPEN_KAVO_ID,
      SECOND_CALL_OPEN_KAVO_ID,
      ADSUBMISSION_OPEN_KAVO_ID,
      CHAT_OPEN_KAVO_ID,
      INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
      PROFILE_OPEN_KAVO_ID,
    ],
    (payload, type) => (payload.mod === "tesla" || payload.mod === "chery" ? loginPage : loginModal)(payload, type),
  ),
  [KAVOID_CLOSE]: () => {
    Navigation.dismissModal("kavoid");
    Navigation.pop("kavoid");
  },
  [ADSUBMISSION_OPEN_GALLERY]: (payload, type) => {
    const { layout, navigationBar } = galleryLook();
    const open = Platform.PlatformType.isIos
      ? overlay("gallery", { options: { layout }, properties: galleryProperties })
      : modal("gallery", {
          options: { ...fullScreen, ...light, layout, navigationBar },
          properties: galleryProperties,
        });
    open(payload, type);
  },
  [GALLERY_CLOSE]: () => {
    if (!Platform.PlatformType.isIos) Navigation.dismissModal("gallery");
    Navigation.pop("gallery");
    Navigation.dismissOverlay("gallery");
  },
  [INFOCAR_OPEN_DELIVERY]: modal("delivery", { options: dark }),
  [DELIVERY_CLOSE]: dismissModal("delivery"),
  [RATING_OPEN_FEEDBACK]: modal("ratingFeedback", { options: dark, properties: () => ({ step: 2 }) }),
  [RATING_FEEDBACK_CLOSE_MODAL]: dismissModal("ratingFeedback"),
  [CAPTCHA_OPEN]: modal("captcha", {
    options: () => ({
      modalPresentationStyle: Platform.PlatformType.isIos ? "overFullScreen" : "overCurrentContext",
      modalTransitionStyle: "crossDissolve",
    }),
  }),
  [CAPTCHA_CLOSE]: dismissModal("captcha"),
  [YOUTUBE_VIDEO_OPEN]: modal("youtubeVideo", {
    options: () => ({ ...fullScreen, ...light, ...galleryLook() }),
    properties: (payload) => payload,
  }),
  [YOUTUBE_VIDEO_CLOSE]: dismissModal("youtubeVideo"),
  [SELL_AUTO_OPEN]: modal("sellAuto", { options: { ...overContext, ...dark }, properties: (payload) => payload }),
  [SELL_AUTO_CLOSE]: dismissModal("sellAuto"),
  [INFO_CLOSE_MODAL]: dismissModal("info"),
};

const overlays: Record<string, Step> = {
  [POLLS_SHOW_SUCCESS_MODAL]: overlay("pollsSuccessModal", { options: { ...light, ...transparent } }),
  [POLLS_CLOSE_SUCCESS_MODAL]: dismissOverlay("pollsSuccessModal"),
  [APP_START_TUTORIAL]: overlay("tutorial", { options: { ...dark, ...transparent }, properties: pick("mod") }),
  [TUTORIAL_CLOSE]: dismissOverlay("tutorial"),
  [INFO_OPEN_ADD_DOC]: openInfo(pick("mod")),
  ...on(
    [INFO_OPEN, INFO_OPEN_ONBOARDING, INFO_OPEN_ERROR, ADSUBMISSION_OPEN_INFO],
    openInfo(({ mod, params }) => ({ mod, ...(params as Payload) })),
  ),
  ...on([INFO_CLOSE, INFO_CLOSE_ONBOARDING, INFO_CLOSE_AD_COMPLETE, INFO_CLOSE_OVERLAY], dismissOverlay("info")),
  ...on([STORY_INIT_DEEPLINK, SEARCH_OPEN_STORY], overlay("story", { options: { ...light, ...transparent } })),
  [STORY_CLOSE]: dismissOverlay("story"),
  [OFFLINE_ON]: overlay("offline", { options: { ...light, ...transparent, ...touchesPass } }),
  [OFFLINE_OFF]: dismissOverlay("offline"),
  ...on(
    [INFOCAR_SHOW_TOAST, ADSUBMISSION_SHOW_TOAST, FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST, RATING_OPEN_TOAST],
    (payload, type) => {
      openToast(payload, type);
      Navigation.mergeOptions("toast", touchesPass);
    },
  ),
  [TOAST_CLOSE]: dismissOverlay("toast"),
  ...on(
    [PROFILE_OPEN_RATING, RATING_OPEN_RETING],
    overlay("rating", {
      options: { ...light, ...transparent },
      properties: (_, type) => ({
        step: 1,
        isGoToStore: type === RATING_OPEN_RETING || !Config.config.boolean.isFakeKavoId,
      }),
    }),
  ),
  [RATING_CLOSE_OVERLAY]: dismissOverlay("rating"),
  [SUBSEARCH_EDIT_OPEN]: overlay("subsearchedit", { options: { ...light, ...transparent }, properties: pick("info") }),
  [SUBSEARCH_EDIT_CLOSE]: dismissOverlay("subsearchedit"),
  [CREDIT_RATING_OPEN_HINT_SCREEN]: overlay("creditHint", { options: { ...dark, ...transparent } }),
  [CREDIT_RATING_CLOSE_HINT_SCREEN]: dismissOverlay("creditHint"),
  [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: overlay("insurePaymentSuccess", { options: { ...dark, ...transparent } }),
  [INSURE_PAYMENT_SUCCESS_CLOSE_MODAL]: dismissOverlay("insurePaymentSuccess"),
};

const homeTab: Record<string, Step> = {
  [SEARCH_INIT_DEEPLINK_MAIN]: () => {
    if (isShown("chat")) Navigation.pop("chat");
    else if (isShown("infocar")) Navigation.pop("infocar");
    toHomeTab();
  },
  [REPORTS_OPEN_SEARCH]: () => {
    Navigation.pop("reports");
    toHomeTab();
  },
  [FAVORITES_OPEN_SEARCH]: toHomeTab,
};

const routes = new Map(Object.entries({ ...pushed, ...modals, ...overlays, ...homeTab }));

/** Opens and closes screens for the actions that pass through the store. */
export function nav({ type, payload }: PlainAction): void {
  routes.get(type)?.((payload ?? {}) as Payload, type);
}
