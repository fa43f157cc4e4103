import { type AdCarData, ClientTokenType, type Id, RestV2 } from "@/api";
import { notices } from "@/feature/notices";
import { log } from "@/library/log";
import { fields } from "@/library/Utils/shapes";
import { getAdStatus } from "@/library/Utils/status";
import type { OpenCar } from "@/store/slices";
import type { Action, GetState, Operation } from "@/store/types";
import { readAdCar } from "../ownAdCar";
import {
  INFOCAR_CARS_EDIT_FIELD_RESET,
  INFOCAR_LOAD_INFO_FAILD,
  INFOCAR_LOAD_INFO_SUCCESS,
  INFOCAR_SHOW_TOAST,
} from "../types";
import { loadCard, watchLoad } from "./load";

interface AdRequest {
  uuid?: string;
  car_id: Id;
  /** What is on the card stays until the ad has come. */
  is_fone?: boolean;
}

async function findAd({ uuid: known, car_id }: AdRequest): Promise<{ id: string; car: OpenCar }> {
  const { car = {}, last_draft } = await RestV2.request("adGetCar", { car_id, tokens: [ClientTokenType.JWT] });
  const { data, is_published, moderation_status, last_review_result } = car;
  // A link to an ad names its number alone.
  const uuid = known || data?.uuid;
  const state = { is_published, moderation_status, last_review_result, review_data: fields(last_draft?.review_data) };
  return { id: uuid ?? "", car: { ...readAdCar(data), id: Number(car_id), uuid, ...state, isAd: true } };
}

/** After a new review the user hasn't edited anything yet. */
const followReview =
  (id: Id): Operation =>
  (dispatch, getState) => {
    const { moderation_status, last_review_result, is_published } = getState().searcher.openCar;
    const status = getAdStatus(moderation_status, last_review_result, is_published);
    if (getState().ad.carsEditField[id]?.status === status) return;
    dispatch({ type: INFOCAR_CARS_EDIT_FIELD_RESET, payload: { id, status } });
  };

const isOpen = (getState: GetState, id: Id): boolean => {
  const { openCar } = getState().searcher;
  return Boolean(openCar.isAd && openCar.id === Number(id));
};

const refresh =
  (request: AdRequest): Operation<Promise<{ isLoaded: boolean }>> =>
  async (dispatch, getState) => {
    // By now the card may be about another car.
    const isWanted = () => isOpen(getState, request.car_id);
    if (!isWanted()) return { isLoaded: false };
    const isLatest = watchLoad(getState);
    try {
      const payload = await findAd(request);
      if (!isLatest() || !isWanted()) return { isLoaded: false };
      dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload });
      return { isLoaded: true };
    } catch (error) {
      log("@func", "infocar.onLoadAdInfo err", error);
      if (isLatest()) dispatch({ type: INFOCAR_LOAD_INFO_FAILD });
      return { isLoaded: false };
    }
  };

/** Loads an ad of the user. */
export const onLoadAdInfo: Action<AdRequest> = (request) => async (dispatch) => {
  const { car_id, is_fone } = request;
  log("@func", "infocar.onLoadAdInfo", car_id, is_fone);
  const { isLoaded } = await dispatch(is_fone ? refresh(request) : loadCard(() => findAd(request)));
  if (isLoaded) dispatch(followReview(car_id));
};

export const getNormalFormat: Action<{ data?: AdCarData }, OpenCar> =
  ({ data }) =>
  () =>
    readAdCar(data);

const { tellDone } = notices(INFOCAR_SHOW_TOAST);

export const onSendModeration: Action<{ id: Id }> = (ad, func) => async (dispatch) => {
  const callback = () => dispatch(tellDone("Объявление отправлено на публикацию"));
  await dispatch(func.adList.onSendModeration({ ...ad, callback }, func));
};

interface Unpublishing {
  id: Id;
  /** The code of the reason. */
  type: string;
  /** The user's own words for the reason "other". */
  msg?: string;
}

export const onUnpublishAd: Action<Unpublishing> = (ad, func) => async (dispatch) => {
  const callback = () => dispatch(tellDone("Объявление снято с публикации"));
  await dispatch(func.adList.onUnpublishAd({ ...ad, callback }, func));
};

export const onDeleteAd: Action<{ id: Id }> = (ad, func) => (dispatch) => dispatch(func.adList.onDeleteAd(ad, func));
export const onOpenEditForm: Action<{ id: Id }> = (ad, func) => (dispatch) =>
  dispatch(func.adList.onOpenEditForm(ad, func));
