import { Theme } from "@/library/theme";
import { AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_OPEN_GALLERY,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_THIS,
} from "@/modules/adsubmission/types";
import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { CAPTCHA_CLOSE, CAPTCHA_OPEN } from "@/modules/captcha/types";
import { CHAT_OPEN_FILE_VIEW, CHAT_OPEN_KAVO_ID, CHAT_OPEN_PDF, CHAT_OPEN_VIDEO } from "@/modules/chat/types";
import { DELIVERY_CLOSE } from "@/modules/delivery/types";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "@/modules/entername/types";
import { FILEVIEWER_CLOSE } from "@/modules/fileviewer/types";
import { FILTER_CLOSE, FILTER_OPEN, FILTER_SAVE } from "@/modules/filter/types";
import { FORCEUPDATE_CLOSE } from "@/modules/forceupdate/types";
import { GALLERY_CLOSE } from "@/modules/gallery/types";
import { INFO_CLOSE_MODAL } from "@/modules/info/types";
import {
  INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
  INFOCAR_OPEN_DELIVERY,
  INFOCAR_OPEN_FILE_VIEWER,
  INFOCAR_OPEN_PDF,
  INFOCAR_OPEN_WEB_VIEW,
} from "@/modules/infocar/types";
import { KAVOID_CLOSE, KAVOID_OPEN, KAVOID_OPEN_WEB } from "@/modules/kavoid/types";
import { LISTCAR_OPEN_FILTER, LISTCAR_OPEN_LINK } from "@/modules/listcar/types";
import { ONBOARDING_CLOSE, ONBOARDING_DISABLE, ONBOARDING_OPEN_WEB_VIEW } from "@/modules/onboarding/types";
import { ORDER_INFO_OPEN_KAVO_ID } from "@/modules/orderInfo/types";
import { PDFVIEWER_CLOSE, PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { PROFILE_OPEN_AD_SUBMISSION, PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { RATING_FEEDBACK_CLOSE_MODAL, RATING_OPEN_FEEDBACK } from "@/modules/rating/types";
import { SEARCH_INIT_DEEPLINK, SEARCH_OPEN_FILTER, SEARCH_OPEN_SUGGEST } from "@/modules/search/types";
import { SECOND_CALL_OPEN_KAVO_ID } from "@/modules/secondCallForm/types";
import { SELL_AUTO_CLOSE, SELL_AUTO_OPEN } from "@/modules/sellAuto/types";
import { STORY_OPEN_WEB_VIEW } from "@/modules/story/types";
import { SUGGEST_CLOSE } from "@/modules/suggest/types";
import { VIDEOVIEWER_CLOSE } from "@/modules/videoviewer/types";
import { WEBVIEW_CLOSE } from "@/modules/webview/types";
import { YOUTUBE_VIDEO_CLOSE, YOUTUBE_VIDEO_OPEN } from "@/modules/youtubeVideo/types";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import {
  APP_FORCE_UPDATE,
  APP_SHOW_ONBOARDING,
  DEEPLINK_OPEN_WEBVIEW,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
} from "@/store/app/types";
import type { Payload, Properties, Step } from "./steps";
import {
  dark,
  dismissModal,
  fades,
  fullScreen,
  galleryLook,
  galleryProperties,
  light,
  modal,
  on,
  overContext,
  overlay,
  pick,
  push,
} from "./steps";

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

export const modals: Record<string, Step> = {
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
      STORY_OPEN_WEB_VIEW,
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
