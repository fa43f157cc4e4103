import { ContentBanner, Popup } from "@/api/records";
import { event, type Feature, toHomeTab } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { fields, id, list, map, number, record, text } from "@/library/Utils/shapes";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Kavoscope } from "@/services/Kavoscope";
import { Navigation } from "@/services/Navigation";
import { searchActions } from "./actions";
import { home } from "./home";
import { promo } from "./promo";
import { ClosedFlyers, reopenFlyers } from "./reopenFlyers";
import { SearchScreen } from "./SearchScreen";
import {
  SEARCH_INIT_DEEPLINK_MAIN,
  SEARCH_LOAD_SHELF,
  SEARCH_OPEN_FILTER,
  SEARCH_OPEN_LINK_ANALYTICS,
  SEARCH_OPEN_SUGGEST,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

/** The home screen. All of it comes with the app: what is loaded on its own waits for a second round to the server. */
export const search = {
  actions: { search: searchActions },
  screens: { search: SearchScreen },
  slices: { promo, home },
  stays: {
    home: { why: "the home screen shows everyone the same" },
    promo: {
      why: "is what the market offers everyone, and what of it this device has shown",
      members: [
        "eventFun",
        "currentPopupId",
        "banners",
        "currentOpenModalInListCars",
        "openModalIsRepeat",
        "showModalListInListCars",
        "modalsPromo",
        "popupsV2",
        "isFinishAdQuestionnaireShow",
        "mainBanners",
        "isShowBuyoutModalDUZ",
      ],
    },
  },
  stored: {
    promo: {
      skip: ["personalization"],
      shapes: {
        banners: list(ContentBanner),
        blackList: ClosedFlyers,
        mainBanners: list(record({ id, alias: text, image: text }, { link: text, title: text, position: number })),
        modalsPromo: map(record({ blocks: list(fields) }, { id, alias: text })),
        popupsV2: list(Popup),
      },
      complete: reopenFlyers,
    },
  },
  open: { promo: { why: "is what the market offers everyone" } },
  busy: [SEARCH_LOAD_SHELF],
  nav: {
    [SEARCH_INIT_DEEPLINK_MAIN]() {
      toHomeTab();
      Navigation.popToRoot("searchStack");
    },
  },
  reports: {
    [SEARCH_OPEN_SUGGEST]() {
      Analytics.customEvent(EVENT.MAIN_SEARCH_INPUT);
      Kavoscope.report(EVENT.MAIN_SEARCH_INPUT, "");
    },
    [SEARCH_OPEN_FILTER]: event(EVENT.MAIN_SEARCH_OPEN_FILTER),
    [SEARCH_OPEN_LINK_ANALYTICS]({ uri = "", label }) {
      const { creditLink } = Config.config.deeplink.link;
      if (creditLink && uri.includes(creditLink)) Analytics.customEvent(EVENT.GET_CREDIT_BTN, { label });
    },
  },
  links: {
    urlsMain: searchActions.onInitDeeplinkMain,
    urlsGame: searchActions.onInitDeeplink,
    urlsPush: searchActions.onInitDeeplinkPush,
    urlsCredit: searchActions.onOpenKavoId,
  },
} satisfies Feature;
