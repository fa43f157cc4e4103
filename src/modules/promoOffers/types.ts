import type { MainBanner } from "@/modules/search/types";
import type { Advertisement } from "@/store/slices";

export const PROMO_OFFERS_OPEN = "PROMO_OFFERS_OPEN";
export const PROMO_OFFERS_CLOSE = "PROMO_OFFERS_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [PROMO_OFFERS_OPEN]: undefined;
    [PROMO_OFFERS_CLOSE]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    promo: PromoSlice;
  }
}

/** Where a flyer may stand, and for whom. */
export interface FlyerPlace {
  name: string;
  /** Paths into what is known of the user, each with the values that let the flyer pass. */
  logic?: Record<string, string[]> | null;
  link?: string | null;
  isClose?: boolean;
  position?: number;
}

/** A flyer as the content server describes it, for all places at once. */
export interface PromoBanner {
  id: number | string;
  alias?: string;
  /** Closing one flyer closes its group. */
  group?: string;
  /** "nextRun": a closed one comes back at the next start. */
  closeRule?: string;
  remoteConfig?: string | null;
  image?: { url?: string }[] | null;
  place?: FlyerPlace[] | null;
  type?: string;
  weight?: number | null;
  colors?: string[] | null;
  titleColor?: string;
  mainTextColor?: string;
  btnColor?: string;
  btnTextColor?: string;
  closeColor?: string;
  title?: string | null;
  mainText?: string | null;
  btnText?: string | null;
  toolTip?: { text?: string; link?: string } | null;
  advertisement?: Advertisement | null;
}

/** What the car list may lay over itself when it was opened from a compilation. */
export interface PromoModalInfo {
  id: number | string;
  alias?: string;
  blocks: object[];
}

export interface PromoSlice {
  /** The winter look rests while a story or the tutorial is open. */
  eventFun: { isWinter: boolean };
  blackList: { id: string; date: number }[];
  currentPopupId?: string;
  /** Some answers of the server are an empty record in place of a list. */
  banners: PromoBanner[] | Record<string, never>;
  currentOpenModalInListCars?: string;
  openModalIsRepeat: boolean;
  showModalListInListCars: Record<string, true>;
  modalsPromo: Record<string, PromoModalInfo>;
  popupsV2: object[];
  isFinishAdQuestionnaireShow: boolean;
  mainBanners: MainBanner[];
  isShowBuyoutModalDUZ: boolean;
  personalization: { userNeedsCreditRating: boolean };
}
