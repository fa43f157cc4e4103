import type { KeysOf } from "@/feature";
import { AD_LIST_OPEN_AD_EDIT, AD_LIST_OPEN_SCREEN } from "@/modules/adList/types";
import { ADSUBMISSION_UPDATE_STEP, type AdWizardStep } from "@/modules/adsubmission/types";
import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { CAPTCHA_OPEN } from "@/modules/captcha/types";
import { CAR_BUYBACK_OPEN } from "@/modules/carBuyback/types";
import { CHAT_OPEN_VIDEO } from "@/modules/chat/types";
import {
  CREDIT_RATING_OPEN_HINT_SCREEN,
  CREDIT_RATING_OPEN_LOADING_SCREEN,
  CREDIT_RATING_OPEN_LOW_RATING_SCREEN,
  CREDIT_RATING_OPEN_NO_RATING_SCREEN,
} from "@/modules/creditRating/types";
import { ENTER_NAME_OPEN } from "@/modules/entername/types";
import type { ScreenName } from "@/modules/features";
import { INFO_OPEN, InfoMode } from "@/modules/info/types";
import {
  INFOCAR_OPEN_DELIVERY,
  INFOCAR_OPEN_FILE_VIEWER,
  INFOCAR_OPEN_GALLERY,
  INFOCAR_SHOW_TOAST,
} from "@/modules/infocar/types";
import { INSURE_PAYMENT_SUCCESS_OPEN_MODAL } from "@/modules/insurePaymentSuccess/types";
import { OFFLINE_ON } from "@/modules/offline/types";
import { PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { PERSONALIZATION_OPEN_CREDIT_RATING } from "@/modules/personalization/types";
import { POLLS_OPEN, POLLS_SHOW_SUCCESS_MODAL } from "@/modules/polls/types";
import {
  PROFILE_OPEN_AD_SUBMISSION,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_RATING,
  PROFILE_OPEN_REPORTS,
  PROFILE_OPEN_TOOLS,
} from "@/modules/profile/types";
import { PROMO_OFFERS_OPEN } from "@/modules/promoOffers/types";
import { RATING_OPEN_FEEDBACK } from "@/modules/rating/types";
import { SEARCH_OPEN_SUGGEST } from "@/modules/search/types";
import { SELL_AUTO_OPEN } from "@/modules/sellAuto/types";
import { SUBSEARCH_EDIT_OPEN } from "@/modules/subsearchedit/types";
import { YOUTUBE_VIDEO_OPEN } from "@/modules/youtubeVideo/types";
import { APP_FORCE_UPDATE, APP_SHOW_ONBOARDING, APP_START_TUTORIAL } from "@/store/app/types";
import type { ActionType, Payloads } from "@/store/payloads";
import { ANNA, type Stand, type StandRule } from "../harness";
import { CAR, type Phone } from "./harness";

type Step = (phone: Phone) => unknown;
/** Brings a screen to the front. */
type Way = (phone: Phone, stand: Stand) => unknown;

const link =
  (path: string): Step =>
  (phone) =>
    phone.run(({ Deeplink }, url) => Deeplink.onLinking(url), `velora://velora.example${path}`);
const tab =
  (name: string): Way =>
  (phone) =>
    phone.touch(name);
const action =
  <T extends ActionType>(type: T, payload?: Payloads[T]): Step =>
  (phone) =>
    phone.dispatch(type, payload);

const firstCar = (phone: Phone) => phone.run(({ store }) => Object.values(store.getState().searcher.cars)[0]?.uuid);

const chatAboutCar = (phone: Phone) =>
  phone.run(
    ({ store }) => Object.values(store.getState().chat.chats).find((chat) => chat.context_type === "car_buy")?.key,
  );

/** The slides of the onboarding, from the first one on. */
const slide =
  (place: number): Way =>
  async (phone) => {
    await phone.dispatch(APP_SHOW_ONBOARDING);
    await phone.isAt("onboarding");
    await phone.untilStill();
    for (let turned = 0; turned < place; turned += 1) phone.turnPages();
  };

const modal =
  (name: string): Way =>
  (phone) =>
    phone.run(({ Navigation }, screen) => Navigation.showModal(screen), name);

/** A step of the new ad. Its car lacks what only the owner knows, so that the wizard skips none. */
const adStep =
  (step: AdWizardStep, ...touches: string[]): Step =>
  async (phone) => {
    await phone.dispatch(ADSUBMISSION_UPDATE_STEP, { step });
    await phone.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
    for (const name of touches) await phone.touch(name);
  };
/** The ad that the moderators have sent back, and what is touched there. */
const rejectedAd =
  (...touches: string[]): Step =>
  async (phone) => {
    const ads = await phone.run(({ store }) => Object.values(store.getState().ad.cars));
    const targetAd = ads.find((ad) => ad.last_review_result === "rejected") ?? {};
    await phone.dispatch(AD_LIST_OPEN_AD_EDIT, { targetAd });
    for (const name of touches) await phone.touch(name);
  };

/** The server answers otherwise until the next screen. */
const answered =
  (rule: StandRule, open: Way): Way =>
  async (phone, stand) => {
    await stand.rule(rule);
    await open(phone, stand);
  };
const failed = (path: string, open: Way) =>
  answered({ path, status: 500, body: {} }, async (phone, stand) => {
    await open(phone, stand);
    await phone.sees("Повторить");
  });

/** Cars with the longest names and figures that occur, one of them with a single photo, the other without any. */
const oddCars =
  (path: string): Way =>
  async (phone, stand) => {
    const [car] = (await phone.run(({ RestV2 }) => RestV2.request("getCars", { perPage: 1 }))).results;
    const odd = {
      ...car,
      uuid: "odd",
      brand: "Mercedes-Benz",
      model: "GLE Coupe AMG 63 S 4MATIC+",
      title: "Mercedes-Benz GLE Coupe AMG 63 S 4MATIC+",
      price: 128_860_000,
      prices: { calculated: { value: 123_456_789 }, full: { value: 128_860_000 } },
      loan_offer: { min_monthly_payment: 2_147_800 },
      mileage: 1_278_000,
      engine_power: 1120,
      city: "Петропавловск-Камчатский",
      images: car.images?.slice(0, 1),
      options: [{ group_name: "Безопасность", values: Array.from({ length: 30 }, (_, index) => `Опция ${index + 1}`) }],
    };
    const bare = { ...odd, id: 7, uuid: "bare", images: [], options: [] };
    await stand.rule({ path: "/searcher/getCars", body: { data: { results: [odd, bare], total: 2, total_s: "2" } } });
    await stand.rule({ path: "/searcher/getCar", body: { data: { car: path.endsWith("bare") ? bare : odd } } });
    await link(path)(phone);
  };

const LOCKED = "Этот номер является вашим идентификатором входа. Если хотите его изменить, обратитесь к помощнику";
const photo = { uri: "https://velora.example/pictures/slides/check_history-1.webp" };

interface Tour {
  /** Whose phone it is; a guest when not said. */
  user?: string;
  /** By the name of the screen that is in front then. Behind a dot: which of its faces. */
  screens: Record<string, Way>;
}

const tours = {
  "what a guest sees": {
    screens: {
      search: () => undefined,
      kavoid: link("/startAuth"),
      "kavoid.code": async (phone) => {
        await link("/startAuth")(phone);
        await phone.untilStill();
        phone.touchLastField();
        await phone.type("9990000009");
        await phone.sees("Введите код из SMS");
      },
      suggest: action(SEARCH_OPEN_SUGGEST),
      listcar: link("/cars"),
      infocar: async (phone) => link(`/cars/all/${await firstCar(phone)}`)(phone),
      filter: link("/app/filter"),
      "filter.brands": async (phone) => {
        await link("/app/filter")(phone);
        await phone.touch("Выбрать");
      },
      "filter.models": async (phone) => {
        await link("/app/filter")(phone);
        await phone.touch("Выбрать");
        await phone.touch("Kia");
      },
      delivery: action(INFOCAR_OPEN_DELIVERY),
      "listcar.loan": async (phone) => {
        await link("/cars")(phone);
        // iPhones tell no payment there.
        if (phone.os === "ios") return;
        await phone.isAt("listcar");
        await phone.touch(CAR);
        await phone.sees("Заявка на автокредит");
      },
      offers: link("/offers"),
    },
  },
  "what else a guest sees": {
    screens: {
      tesla: link("/tesla"),
      chery: link("/chery"),
      popup: link("/safedeal"),
      carselection: link("/carSelection"),
      promoOffers: action(PROMO_OFFERS_OPEN),
      onboarding: slide(0),
      "onboarding.second": slide(1),
      "onboarding.third": slide(2),
      tutorial: action(APP_START_TUTORIAL, { mod: "ad" }),
      story: async (phone) => {
        await link("/app/story/1")(phone);
        await phone.sees("Дальше");
      },
      "info.error": action(INFO_OPEN, { mod: InfoMode.error }),
      "info.adComplete": action(INFO_OPEN, { mod: InfoMode.adComplete }),
      "info.adAddDoc": action(INFO_OPEN, { mod: InfoMode.adAddDoc }),
      "info.blockSecurity": action(INFO_OPEN, { mod: InfoMode.blockSecurity, params: { requestId: "r-77" } }),
      forceupdate: action(APP_FORCE_UPDATE),
      "search.offline": action(OFFLINE_ON),
    },
  },
  "what shows pages, files and films": {
    screens: {
      webview: action(AGREEMENTS_OPEN_WEB, { title: "Условия", uri: "https://velora.example/terms" }),
      gallery: action(INFOCAR_OPEN_GALLERY, { galleryPhoto: [1, 2].map((id) => ({ id, source: photo })) }),
      fileviewer: action(INFOCAR_OPEN_FILE_VIEWER, { ...photo, fileName: "Договор купли-продажи.docx", size: 70_000 }),
      pdfviewer: action(PDFVIEWER_OPEN, { title: "Отчет", source: { uri: "https://velora.example/report.pdf" } }),
      videoviewer: action(CHAT_OPEN_VIDEO, { source: photo }),
      youtubeVideo: action(YOUTUBE_VIDEO_OPEN, { videoId: "a1", title: "Обзор" }),
      captcha: action(CAPTCHA_OPEN),
      accountnotconfirmed: modal("accountnotconfirmed"),
      outdatedaccount: modal("outdatedaccount"),
      blockedinput: (phone) =>
        phone.run(({ Navigation }, info) => Navigation.showOverlay("blockedinput", {}, { info }), LOCKED),
    },
  },
  "what belongs to a user": {
    user: ANNA,
    screens: {
      favorites: tab("Избранное"),
      "favorites.searches": async (phone) => {
        await phone.touch("Избранное");
        await phone.touch("Поиски");
      },
      listchat: tab("Чат"),
      profile: tab("Профиль"),
      reports: action(PROFILE_OPEN_REPORTS),
      report: link("/profile/reports/10001"),
      wallet: link("/wallet"),
      orderInfo: link("/payment-details?mdOrder=1001"),
      news: link("/news"),
      offers: link("/offers"),
      chat: async (phone) => link(`/chat/${await chatAboutCar(phone)}`)(phone),
      "chat.answers": link("/app/chat/osago?is_show_onboarding=false"),
      "chat.messages": async (phone) => {
        await phone.touch("Чат");
        await phone.touch("Подбор авто");
      },
      agreements: action(PROFILE_OPEN_AGREEMENT),
      rating: action(PROFILE_OPEN_RATING),
      subsearchedit: action(SUBSEARCH_EDIT_OPEN, {}),
      tools: action(PROFILE_OPEN_TOOLS),
      "search.toast": action(INFOCAR_SHOW_TOAST, { text: "Ссылка скопирована", time: 60_000 }),
      // The question stays, so it comes last.
      "profile.leaving": async (phone) => {
        await phone.touch("Профиль");
        await phone.touch("Выйти из профиля");
      },
    },
  },
  "an ad from its number to its preview": {
    user: ANNA,
    screens: {
      adList: action(AD_LIST_OPEN_SCREEN),
      adsubmission: link("/my-cars/new"),
      "adsubmission.checked": async (phone) => {
        await phone.run(({ actions }) => actions.adsubmission.onCheckVin({ regNumber: "А123ВС78" }));
        await adStep("vin")(phone);
      },
      "adsubmission.data": adStep("data"),
      "adsubmission.options": adStep("option"),
      "adsubmission.city": adStep("city"),
      "adsubmission.price": adStep("price"),
      "adsubmission.photo": adStep("photo"),
      "adsubmission.description": adStep("description"),
      "adsubmission.preview": adStep("preview"),
      "adsubmission.leaving": adStep("preview", "Закрыть"),
      "adsubmission.brands": adStep("preview", "Изменить данные об авто", "Марка: Lada"),
      "adsubmission.rejected": rejectedAd(),
      "adsubmission.photos": rejectedAd("Фото"),
      "adsubmission.documents": rejectedAd("Добавить документы"),
      "adsubmission.message": rejectedAd("Сообщение модератору"),
    },
  },
  "what a seller and a borrower fill in": {
    user: ANNA,
    screens: {
      sellAuto: action(SELL_AUTO_OPEN, {}),
      carBuyback: action(CAR_BUYBACK_OPEN),
      secondCallForm: link("/second-call-form?applicationId=1"),
      entername: action(ENTER_NAME_OPEN, {}),
      deactivateaccount: modal("deactivateaccount"),
      personalization: action(PERSONALIZATION_OPEN_CREDIT_RATING),
      ratingFeedback: action(RATING_OPEN_FEEDBACK),
      polls: action(POLLS_OPEN, { pollsName: "buy" }),
      creditRating: action(CREDIT_RATING_OPEN_LOADING_SCREEN),
      lowCreditRating: action(CREDIT_RATING_OPEN_LOW_RATING_SCREEN),
      noCreditRating: action(CREDIT_RATING_OPEN_NO_RATING_SCREEN),
      creditHint: action(CREDIT_RATING_OPEN_HINT_SCREEN),
      insurePaymentSuccess: action(INSURE_PAYMENT_SUCCESS_OPEN_MODAL),
      pollsSuccessModal: action(POLLS_SHOW_SUCCESS_MODAL),
    },
  },
  "what a new user sees": {
    user: "79990000012",
    screens: {
      "favorites.none": tab("Избранное"),
      "favorites.noSearches": async (phone) => {
        await phone.touch("Избранное");
        await phone.touch("Поиски");
      },
      "listchat.new": tab("Чат"),
      "profile.new": tab("Профиль"),
      "reports.failed": failed("/autohistory/getUserReports", action(PROFILE_OPEN_REPORTS)),
      "reports.none": action(PROFILE_OPEN_REPORTS),
      "wallet.none": link("/wallet"),
      "adList.none": action(AD_LIST_OPEN_SCREEN),
      "entername.new": action(ENTER_NAME_OPEN, {}),
    },
  },
  "what is out of the ordinary": {
    screens: {
      "listcar.odd": oddCars("/cars"),
      "infocar.odd": oddCars("/cars/all/odd"),
      "infocar.bare": oddCars("/cars/all/bare"),
      "listcar.failed": failed("/searcher/getCars", link("/cars")),
      "infocar.failed": failed("/searcher/getCar", link("/cars/all/8")),
      "suggest.none": answered(
        { path: "/searcher/suggestHints", body: { data: { hints: [], total: 0 } } },
        async (phone) => {
          await action(SEARCH_OPEN_SUGGEST)(phone);
          await phone.untilStill();
          phone.touchLastField();
          await phone.type("Жигули");
          await phone.sees("Ничего не нашлось");
        },
      ),
    },
  },
} satisfies Record<string, Tour>;

export const TOURS: Record<string, Tour> = tours;

type Face = KeysOf<(typeof tours)[keyof typeof tours], "screens">;
/** Notices lie over the screen in front. */
type ScreensOf<Name> = Name extends `${infer Front}.${infer Over}` ? Front | Over : Name;
type Toured<Name extends "on a tour above"> = Name;
/** What the compiler names here is a screen that the phones' journeys and pictures miss. */
export type Missed = Toured<Exclude<ScreenName, ScreensOf<Face>>>;
