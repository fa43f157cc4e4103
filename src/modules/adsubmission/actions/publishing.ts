import { errorsOf } from "@/api";
import { overContext, sends } from "@/feature";
import { list, text } from "@/library/Utils/shapes";
import type { GalleryRequest } from "@/modules/gallery/types";
import { InfoMode } from "@/modules/info/types";
import { Navigation } from "@/services/Navigation";
import type { MethodRegistry } from "@/store/methods";
import { slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { FORM_FIELDS } from "../fields";
import { isAd } from "../isAd";
import { STEP_OF } from "../selectors";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_FINISH,
  ADSUBMISSION_OPEN_AD_LIST,
  ADSUBMISSION_OPEN_GALLERY,
  ADSUBMISSION_OPEN_INFO,
  ADSUBMISSION_PUBLISH_SUCCESS,
  ADSUBMISSION_SAVE_AD,
  ADSUBMISSION_SAVE_AD_SUCCESS,
  ADSUBMISSION_UPDATE_OPEN_CAR,
  type AdCar,
  type AdData,
  type AdWizardStep,
} from "../types";
import { isInWizard } from "./loading";
import { CHANGED, REVIEWED, save } from "./saving";
import { HAS_REMARKS, IN_MODERATION, tellDone, tellFailure } from "./toasts";

const NO_DRAFT = new Error("There is no draft to publish");

/** Why an ad wasn't published. */
const REASONS = new Map<unknown, string>([
  [CHANGED, "Объявление изменили на другом устройстве. Проверьте его и отправьте еще раз."],
  [REVIEWED, HAS_REMARKS],
]);

const OTHER_TITLES: { [name in keyof AdData]?: string } = { city: "Город", price: "Цена", images: "Фото" };
const titleOf = (name: string) =>
  FORM_FIELDS.find((field) => field.name === name)?.title ?? OTHER_TITLES[name as keyof AdData];
/** What the server lacks of an ad, by the names of its fields. */
const listMissing = (fault: unknown) =>
  errorsOf(fault)
    .flatMap(({ code, data }) => (code === "IncompleteAd" ? (list(text)(data) ?? []) : []))
    .filter(titleOf);

/** The wizard is done with an ad; the list gets it as the server has it. */
const finishAd =
  ({ car_id }: AdCar, func: MethodRegistry): Operation =>
  (dispatch) => {
    if (car_id) void dispatch(func.adList.onUpdateAd({ carId: car_id }, func));
    dispatch({ type: ADSUBMISSION_FINISH, payload: { car_id } });
  };

export const finish: Action<object> = (_params, func) => async (dispatch, getState) =>
  void dispatch(finishAd(slTargetAd(getState()), func));

/** Back to where the ad was edited from. */
const leaveEdited =
  (ad: AdCar, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    dispatch(tellDone(IN_MODERATION));
    const { openCar } = getState().searcher;
    if (isAd(ad, openCar.id)) {
      const changed = dispatch(
        func.infocar.getNormalFormat({ data: { ...ad.data, modification: ad.data?.folder } }, func),
      );
      dispatch({ type: ADSUBMISSION_UPDATE_OPEN_CAR, payload: { openCar: { ...openCar, ...changed } } });
    }
    dispatch(finishAd(ad, func));
    void dispatch(func.adList.onLoadAdsInit({ isFon: true }, func));
  };

/** On to the user's ads, with a notice that asks for the documents in the end. */
const leaveNew =
  (isListBehind: boolean): Operation =>
  (dispatch) => {
    if (!isListBehind) dispatch({ type: ADSUBMISSION_OPEN_AD_LIST });
    dispatch({ type: ADSUBMISSION_OPEN_INFO, payload: { mod: InfoMode.adComplete, option: overContext } });
  };

/** Sends the ad to the moderators. Resolves to the part that is missing, if the server says so. */
export const onSaveAd: Action<object, Promise<AdWizardStep | undefined>> =
  (_params, func) => async (dispatch, getState) => {
    if (getState().loaded[ADSUBMISSION_SAVE_AD]) return undefined;
    const { isEdit } = getState().ad;
    const ad = slTargetAd(getState());
    // Whoever leaves a new ad is promised that it stays a draft.
    const isWanted = watch(getState, isEdit ? {} : { screen: "adsubmission" });
    dispatch({ type: ADSUBMISSION_SAVE_AD });
    const fault = ad.car_id
      ? await dispatch(save({ car_id: ad.car_id, published: ad, isWanted, isQuiet: true }, func))
      : NO_DRAFT;
    dispatch({ type: ADSUBMISSION_SAVE_AD_SUCCESS });
    const isShown = isInWizard(getState(), ad.car_id);
    const missing = listMissing(fault);
    if (missing.length > 0) {
      dispatch(tellFailure(`Чтобы опубликовать объявление, укажите: ${missing.map(titleOf).join(", ").toLowerCase()}`));
      return isShown ? (STEP_OF[missing[0] as keyof AdData] ?? "data") : undefined;
    }
    if (fault) {
      const failure = "Не удалось отправить объявление на модерацию. Попробуйте отправить еще раз.";
      dispatch(tellFailure(REASONS.get(fault) ?? failure));
      return undefined;
    }
    dispatch({ type: ADSUBMISSION_PUBLISH_SUCCESS, payload: { isEdit, car_id: ad.car_id } });
    if (!isShown) {
      // The user has gone on to something else, which stays as it is.
      dispatch(tellDone(IN_MODERATION));
      dispatch(finishAd(ad, func));
      return undefined;
    }
    const isListBehind = Navigation.getScreenBehind() === "adList";
    dispatch({ type: ADSUBMISSION_CLOSE });
    dispatch(isEdit ? leaveEdited(ad, func) : leaveNew(isListBehind));
    return undefined;
  };

/** Shows photos of the ad, or of its documents. */
export const onOpenGallery = sends(ADSUBMISSION_OPEN_GALLERY, (photos: GalleryRequest) => photos);
