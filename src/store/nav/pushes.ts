import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Theme } from "@/library/theme";
import {
  AD_LIST_CLOSE,
  AD_LIST_CLOSE_INFO_AD,
  AD_LIST_INIT_DEEPLINK,
  AD_LIST_OPEN_INFO_CAR,
  AD_LIST_OPEN_SCREEN,
} from "@/modules/adList/types";
import {
  ADSUBMISSION_CLOSE_AD_LIST,
  ADSUBMISSION_OPEN_AD_LIST,
  ADSUBMISSION_OPEN_CHAT,
} from "@/modules/adsubmission/types";
import { AGREEMENTS_CLOSE } from "@/modules/agreements/types";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "@/modules/carBuyback/types";
import { CAR_SELECTION_CLOSE, CAR_SELECTION_OPEN } from "@/modules/carSelection/types";
import { CHAT_CLOSE, CHAT_OPEN_CHAT, CHAT_OPEN_GALLERY, CHAT_OPEN_INFO_CAR } from "@/modules/chat/types";
import {
  CREDIT_RATING_CLOSE_LOADING_SCREEN,
  CREDIT_RATING_CLOSE_LOW_RATING_SCREEN,
  CREDIT_RATING_CLOSE_NO_RATING_SCREEN,
  CREDIT_RATING_OPEN_LOADING_SCREEN,
  CREDIT_RATING_OPEN_LOW_RATING_SCREEN,
  CREDIT_RATING_OPEN_NO_RATING_SCREEN,
} from "@/modules/creditRating/types";
import { FAVORITE_LISTCAR_INIT_DEEPLINK, FAVORITES_OPEN_CAR } from "@/modules/favorites/types";
import { FILTER_OPEN_LIST_CAR } from "@/modules/filter/types";
import { INFO_OPEN_SEARCH_CAR } from "@/modules/info/types";
import {
  INFOCAR_CLOSE,
  INFOCAR_OPEN_AD,
  INFOCAR_OPEN_CHAT,
  INFOCAR_OPEN_FROM_DEEPLINK,
  INFOCAR_OPEN_GALLERY,
  INFOCAR_OPEN_LIST_CAR,
  INFOCAR_REPORT_OPEN,
} from "@/modules/infocar/types";
import { CHERY_CLOSE, CHERY_OPEN, TESLA_CLOSE, TESLA_OPEN } from "@/modules/landings/types";
import { LISTCAR_CLOSE, LISTCAR_INIT_DEEPLINK, LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { NEWS_CLOSE, NEWS_OPEN } from "@/modules/news/types";
import { OFFERS_CLOSE, OFFERS_SHOW } from "@/modules/offers/types";
import { ORDER_INFO_CLOSE, ORDER_INFO_OPEN } from "@/modules/orderInfo/types";
import {
  PERSONALIZATION_CLOSE_CREDIT_RATING,
  PERSONALIZATION_OPEN_CREDIT_RATING,
} from "@/modules/personalization/types";
import { POPUP_CLOSE, POPUP_OPEN_POPUP } from "@/modules/popup/types";
import {
  PROFILE_OPEN_AD_LIST,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_REPORTS,
  PROFILE_OPEN_SUPPORT,
  PROFILE_OPEN_TOOLS,
} from "@/modules/profile/types";
import { PROMO_OFFERS_CLOSE, PROMO_OFFERS_OPEN } from "@/modules/promoOffers/types";
import {
  REPORT_CLOSE,
  REPORT_CLOSE_BTN,
  REPORT_OPEN,
  REPORT_OPEN_GALLERY,
  REPORT_OPEN_INFOCAR,
} from "@/modules/report/types";
import { REPORTS_CLOSE, REPORTS_OPEN_REPORT, REPORTS_OPEN_REPORTS } from "@/modules/reports/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { SECOND_CALL_FORM_CLOSE, SECOND_CALL_FORM_OPEN } from "@/modules/secondCallForm/types";
import { SUGGEST_OPEN_HINTS } from "@/modules/suggest/types";
import { TOOLS_CLOSE } from "@/modules/tools/types";
import { WALLET_CLOSE, WALLET_OPEN, WALLET_OPEN_FROM_DEEPLINK } from "@/modules/wallet/types";
import { MainTabId, Navigation } from "@/services/Navigation";
import type { Properties, Step } from "./steps";
import {
  dark,
  fullScreen,
  galleryLook,
  galleryProperties,
  isShown,
  light,
  on,
  pick,
  pop,
  push,
  toHomeTab,
} from "./steps";

const { searchStack, profileStack } = MainTabId;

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

/** Screens that lie on a stack. */
export const pushes: Record<string, Step> = {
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
