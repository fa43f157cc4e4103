import { type Link, linkText } from "@/feature";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { isCityIn } from "@/library/Utils/places";
import { SELL_AUTO_OPEN } from "@/modules/sellAuto/types";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import type { MethodRegistry } from "@/store/methods";
import { slAccess } from "@/store/selectors/user";
import type { Action, Operation, RootState } from "@/store/types";
import { slDraft } from "../selectors";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_CLOSE_BUYOUT_MODAL,
  ADSUBMISSION_INIT,
  ADSUBMISSION_OPEN_CHAT,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_SHOW_WELCOME_IS_AUTH,
  type AdData,
} from "../types";

/** Goes on once the user has told his name. */
const withName =
  (goOn: () => unknown, func: MethodRegistry): Operation =>
  (dispatch) => {
    if (!dispatch(func.entername.askName({ onSuccess: goOn }, func))) goOn();
  };

/** Whether the user is to choose among the ways to sell a car first: they aren't offered everywhere. */
function hasChoice(state: RootState, { infoUrl }: Link): boolean {
  const { isShow, ...places } = Config.config.other.sellAutoScreenConfig;
  const { currentUserLocation: place } = state.options;
  return Boolean(
    isShow && place && isCityIn(place, places) && infoUrl.parameters.is_show_onboarding !== false && slAccess(state),
  );
}

/** Opens the wizard from a link. A guest signs in first. */
export const onInitDeeplink: Action<Link> = (link, func) => async (dispatch, getState) => {
  if (Config.checkFlag("isClearOpenCarOnCreateAd")) dispatch({ type: ADSUBMISSION_INIT });
  const from = linkText(link, "from");
  if (hasChoice(getState(), link)) {
    dispatch({ type: SELL_AUTO_OPEN, payload: { fromLabel: from } });
    return;
  }
  const open = () => dispatch(func.profile.onOpenAdSubmission({ from: from ?? "from_deeplink" }, func));
  if (getState().options.isAuth) {
    await open();
    return;
  }
  await dispatch(func.kavoid.setActionForSuccessAuth({ callback: () => dispatch(withName(open, func)) }, func));
  dispatch({ type: ADSUBMISSION_OPEN_KAVO_ID });
};

/** The wizard greets its user once. */
export const onWelcomeNext: Action = () => async (dispatch, getState) => {
  if (getState().options.isAuth) dispatch({ type: ADSUBMISSION_SHOW_WELCOME_IS_AUTH });
};

export const onClose: Action = () => async (dispatch) => void dispatch({ type: ADSUBMISSION_CLOSE });

export const onCloseBuyoutModal: Action = () => async (dispatch, getState) => {
  if (getState().promo.isShowBuyoutModalDUZ) dispatch({ type: ADSUBMISSION_CLOSE_BUYOUT_MODAL });
};

interface Trouble {
  isWrongCar?: boolean;
  /** Nothing is known of it. */
  isUnknown?: boolean;
  isAvtoExist?: boolean;
  isLimit?: boolean;
}

/** What the user would have to write himself. */
function describeTrouble(
  { vin, regNumberMask }: AdData,
  { isWrongCar, isUnknown, isAvtoExist, isLimit }: Trouble,
): string {
  const number = regNumberMask ? `Госномером (${regNumberMask})` : `VIN ${vin ? `(${vin})` : ""}`;
  if (isLimit) return `Хочу добавить объявление, но система говорит, что превышен лимит проверки c таким ${number}`;
  if ((isWrongCar || isUnknown) && !isAvtoExist) {
    const own = regNumberMask ? `Госномеру (${regNumberMask})` : `VIN-номеру ${vin ? `(${vin})` : ""}`;
    const found = isUnknown ? "не удалось найти данные об авто" : "подтягиваются данные другого автомобиля";
    return `Добавляю объявление, но по моему ${own} ${found}.`;
  }
  return `Добавляю объявление, система говорит, что авто с таким ${number} уже размещено, но я его не размещал.`;
}

/** Asks an assistant what to do with a number that isn't taken. */
export const onWriteMeneger: Action<Trouble> = (trouble, func) => async (dispatch, getState) => {
  dispatch({ type: ADSUBMISSION_CLOSE });
  const write = () => {
    const text = describeTrouble(slDraft(getState()), trouble);
    dispatch({ type: ADSUBMISSION_OPEN_CHAT });
    void clickstreamEvents.onSendLead({ point: PointApp.chatOpen, place: PlaceApp.adsubmission });
    const callback = () => void dispatch(func.chat.onSendMessage({ text }, func));
    const chat = { id: getState().chat.managerIdChat, from_label: PlaceApp.adsubmission, callback };
    void dispatch(func.chat.onInit(chat, func));
  };
  dispatch(withName(write, func));
};
