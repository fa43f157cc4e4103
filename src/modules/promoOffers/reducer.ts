import { ADSUBMISSION_LOAD_OPTIONS_SUCCESS } from "@/modules/adsubmission/types";
import { POPUP_LOAD_POPUPS_V2 } from "@/modules/popup/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { STORY_CLOSE, STORY_INIT_DEEPLINK } from "@/modules/story/types";
import { TUTORIAL_CLOSE } from "@/modules/tutorial/types";
import { APP_INIT, APP_OPEN_SAFE_DEAL, APP_START_TUTORIAL } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { PromoSlice } from "./types";

const winter = (isWinter: boolean) => (state: PromoSlice) => ({ ...state, eventFun: { isWinter } });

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
    [POPUP_LOAD_POPUPS_V2]: (state, { popups }: { popups: PromoSlice["popupsV2"] }) => ({ ...state, popupsV2: popups }),
    [PROFILE_LOGOUT]: (state) => ({ ...state, blackList: [] }),
  },
);
