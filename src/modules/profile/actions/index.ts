import { sends } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { isEqualObject } from "@/library/Utils/objects";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "@/modules/entername/types";
import type { SignInRequest } from "@/modules/kavoid/types";
import { Analytics } from "@/services/Analytics";
import type { Action } from "@/store/types";
import {
  PROFILE_OPEN_AD_LIST,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_KAVO_ID,
  PROFILE_OPEN_RATING,
  PROFILE_OPEN_REPORTS,
  PROFILE_OPEN_TOOLS,
} from "../types";
import { onCheckEmployeeNumberInputBlocked, onResetEmployeeNumberInputBlocked, onSendEmployeeNumber } from "./employee";
import { onLogout } from "./onLogout";
import { onOpenAdSubmission, onPressBtnAdSubmission } from "./sellCar";
import { onOpenSupport } from "./support";

const EVENT = ANALYTICS_EVENT_TYPE;

/** Lets a guest sign in. What other places wanted to do after a login is forgotten. */
const onOpenKavoId: Action<SignInRequest> = (request, func) => async (dispatch) => {
  await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
  dispatch({ type: PROFILE_OPEN_KAVO_ID, payload: { ...request } });
  await dispatch(onResetEmployeeNumberInputBlocked({}, func));
};

const onOpenEnterName: Action = (_params, func) => async (dispatch) => {
  await dispatch(onResetEmployeeNumberInputBlocked({}, func));
  Analytics.customEvent(EVENT.PROFILE_ADD_NAME, {});
  dispatch({ type: ENTER_NAME_OPEN, payload: { onSuccess: () => void dispatch({ type: ENTER_NAME_CLOSE }) } });
};

const onLogoutBtn: Action = (_params, func) => async (dispatch, getState) => {
  const message = I.text("Если вы выйдете из профиля, вы не сможете общаться с помощником.");
  const isLosing = Object.values(getState().ad.unsent).some(({ sent, confirmed, draft }) =>
    Object.values({ ...sent, ...confirmed, ...draft }).some(({ base, value }) => !isEqualObject(base, value)),
  );
  Toast.alert({
    title: I.text("Выйти из профиля"),
    message: isLosing ? `${message} ${I.text("Изменения в объявлении ещё не отправлены и будут потеряны.")}` : message,
    buttons: [
      { text: I.text("Выйти"), style: "destructive", onPress: () => void dispatch(onLogout({}, func)) },
      { text: I.text("Отмена"), style: "cancel" },
    ],
    options: { cancelable: true },
    typeIos: "alert",
  });
  await dispatch(onResetEmployeeNumberInputBlocked({}, func));
};

const onOpenRating: Action = (_params, func) => async (dispatch) => {
  dispatch({ type: PROFILE_OPEN_RATING });
  await dispatch(onResetEmployeeNumberInputBlocked({}, func));
};

const onOpenNews: Action = (params, func) => async (dispatch) => {
  Analytics.customEvent(EVENT.PROFILE_MARKETING_FEED_CLICKED, {});
  await dispatch(func.news.onOpenNews(params, func));
};

const onOpenWallet: Action = (_params, func) => async (dispatch) => {
  Analytics.customEvent(EVENT.PROFILE_OPEN_WALLET);
  await dispatch(func.wallet.onOpen({}, func));
};

export const profileActions = {
  onOpenKavoId,
  onOpenSupport,
  onOpenAgreement: sends(PROFILE_OPEN_AGREEMENT),
  onOpenNews,
  onLogout,
  onLogoutBtn,
  onOpenTools: sends(PROFILE_OPEN_TOOLS),
  onOpenRating,
  onOpenAdSubmission,
  onPressBtnAdSubmission,
  onOpenAd: sends(PROFILE_OPEN_AD_LIST),
  onOpenRecord: sends(PROFILE_OPEN_REPORTS),
  onOpenEnterName,
  onOpenWallet,
  onSendEmployeeNumber,
  onCheckEmployeeNumberInputBlocked,
  onResetEmployeeNumberInputBlocked,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    profile: typeof profileActions;
  }
}
