import { ADSUBMISSION_CLOSE_BUYOUT_MODAL, ADSUBMISSION_LOAD_OPTIONS_SUCCESS } from "@/modules/adsubmission/types";
import { INFO_CLOSE_AD_COMPLETE, INFO_OPEN_SEARCH_CAR } from "@/modules/info/types";
import { INFOCAR_CLOSE_BANNER } from "@/modules/infocar/types";
import { LISTCAR_NEED_SHOW_MODAL_PROMO, LISTCAR_SHOW_MODAL_PROMO } from "@/modules/listcar/types";
import { POPUP_CLOSE, POPUP_LOAD_POPUPS_V2, POPUP_OPEN_POPUP } from "@/modules/popup/types";
import { STORY_CLOSE, STORY_INIT_DEEPLINK } from "@/modules/story/types";
import { TUTORIAL_CLOSE } from "@/modules/tutorial/types";
import { APP_INIT, APP_OPEN_SAFE_DEAL, APP_START_TUTORIAL } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import {
  type PromoSlice,
  SEARCH_ALLOWED_BANNERS,
  SEARCH_LOAD_BANNERS,
  SEARCH_LOAD_MAIN_BANNERS,
  SEARCH_LOAD_PROMO_SUCCESS,
  SEARCH_OPEN_LIST_CAR,
  SEARCH_OPEN_STORY,
} from "./types";

const winter = (isWinter: boolean) => (state: PromoSlice) => ({ ...state, eventFun: { isWinter } });

const askForModal = (
  state: PromoSlice,
  { currentOpenModalInListCars, openModalIsRepeat = false }: Partial<PromoSlice>,
): PromoSlice => ({ ...state, currentOpenModalInListCars, openModalIsRepeat });

/** A modal is shown once, unless it is asked for again by name. */
function markModalShown(state: PromoSlice): PromoSlice {
  const { currentOpenModalInListCars: alias = "", showModalListInListCars } = state;
  return {
    ...state,
    showModalListInListCars: { ...showModalListInListCars, [alias]: true },
    currentOpenModalInListCars: "",
    openModalIsRepeat: false,
  };
}

const endQuestionnaire = (state: PromoSlice): PromoSlice => ({ ...state, isFinishAdQuestionnaireShow: false });

export const promo = createReducer<PromoSlice>(
  {
    eventFun: { isWinter: false },
    blackList: [],
    currentPopupId: "",
    banners: [],
    currentOpenModalInListCars: "",
    openModalIsRepeat: false,
    showModalListInListCars: {},
    modalsPromo: {},
    popupsV2: [],
    isFinishAdQuestionnaireShow: true,
    mainBanners: [],
    isShowBuyoutModalDUZ: true,
    personalization: { userNeedsCreditRating: false },
  },
  {
    [APP_INIT]: winter(false),
    [APP_OPEN_SAFE_DEAL]: winter(false),
    [APP_START_TUTORIAL]: winter(false),
    [SEARCH_OPEN_STORY]: winter(false),
    [STORY_INIT_DEEPLINK]: winter(false),
    [STORY_CLOSE]: winter(true),
    [TUTORIAL_CLOSE]: winter(true),
    [ADSUBMISSION_LOAD_OPTIONS_SUCCESS]: winter(true),
    [INFOCAR_CLOSE_BANNER]: (state, { id }: { id: string }) =>
      state.blackList.some((closed) => closed.id === id)
        ? state
        : { ...state, blackList: [...state.blackList, { id, date: Date.now() }] },
    [SEARCH_ALLOWED_BANNERS]: (state, { allowedBanners = [] }: { allowedBanners?: string[] }) => ({
      ...state,
      blackList: state.blackList.filter(({ id }) => !allowedBanners.includes(id)),
    }),
    [POPUP_LOAD_POPUPS_V2]: (state, { popups }: { popups: PromoSlice["popupsV2"] }) => ({ ...state, popupsV2: popups }),
    [POPUP_OPEN_POPUP]: (state, { currentId }: { currentId?: string }) => ({ ...state, currentPopupId: currentId }),
    [POPUP_CLOSE]: (state) => ({ ...state, currentPopupId: undefined }),
    [SEARCH_LOAD_BANNERS]: (state, { banners = [] }: Partial<PromoSlice>) => ({ ...state, banners }),
    [SEARCH_LOAD_MAIN_BANNERS]: (state, { data }: { data: PromoSlice["mainBanners"] }) => ({
      ...state,
      mainBanners: data,
    }),
    [SEARCH_LOAD_PROMO_SUCCESS]: (state, { modalsPromo }: Pick<PromoSlice, "modalsPromo">) => ({
      ...state,
      modalsPromo,
    }),
    [SEARCH_OPEN_LIST_CAR]: askForModal,
    [LISTCAR_NEED_SHOW_MODAL_PROMO]: askForModal,
    [LISTCAR_SHOW_MODAL_PROMO]: markModalShown,
    [INFO_OPEN_SEARCH_CAR]: endQuestionnaire,
    [INFO_CLOSE_AD_COMPLETE]: endQuestionnaire,
    [ADSUBMISSION_CLOSE_BUYOUT_MODAL]: (state) => ({ ...state, isShowBuyoutModalDUZ: false }),
  },
);
