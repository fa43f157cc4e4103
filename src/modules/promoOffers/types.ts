export const PROMO_OFFERS_OPEN = "PROMO_OFFERS_OPEN";
export const PROMO_OFFERS_CLOSE = "PROMO_OFFERS_CLOSE";

export interface PromoSlice {
  /** The winter look rests while a story or the tutorial is open. */
  eventFun: { isWinter: boolean };
  blackList: { id: string; date: number }[];
  currentPopupId?: string;
  banners: { group?: string; closeRule?: string; [field: string]: unknown }[];
  currentOpenModalInListCars?: string;
  openModalIsRepeat: boolean;
  showModalListInListCars: Record<string, true>;
  modalsPromo: Record<string, object>;
  popupsV2: object[];
  isFinishAdQuestionnaireShow: boolean;
  mainBanners: object[];
  isShowBuyoutModalDUZ: boolean;
  personalization: { userNeedsCreditRating: boolean };
}
