import type { Id } from "@/api";
import { unique } from "@/library/Utils/lists";
import { isEmpty } from "@/library/Utils/objects";
import { getAdStatus } from "@/library/Utils/status";
import {
  AD_LIST_CREATE_NEW,
  AD_LIST_DELETE_CAR_SUCCESS,
  AD_LIST_LOAD_INIT_FON_SUCCESS,
  AD_LIST_LOAD_INIT_SUCCESS,
  AD_LIST_LOAD_NEXT_SUCCESS,
  AD_LIST_OPEN_AD_EDIT,
  AD_LIST_UNPUBLISH_SUCCESS,
  AD_LIST_UPDATE_TOP_AD_SUCCESS,
} from "@/modules/adList/types";
import { INFOCAR_CARS_EDIT_FIELD_RESET } from "@/modules/infocar/types";
import { PROFILE_NEW_AD, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import {
  type AdReview,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
} from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import { isAd, isUnfinished } from "./isAd";
import {
  ADSUBMISSION_CHECK_VIN_SUCCESS,
  ADSUBMISSION_CHECK_VIN_UPDATE_STATE,
  ADSUBMISSION_DESCRIPTION_NOT_VALID,
  ADSUBMISSION_DESCRIPTION_VALID,
  ADSUBMISSION_FINISH,
  ADSUBMISSION_PUBLISH_SUCCESS,
  ADSUBMISSION_SET_CAR_EDIT_FIELDS,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_DATA_AD,
  ADSUBMISSION_UPDATE_STEP,
  ADSUBMISSION_UPDATE_TYPE_DATA,
  type AdCar,
  type AdSlice,
  type Unsent,
} from "./types";

const initial: AdSlice = {
  cars: {},
  total_count: 0,
  isEdit: false,
  isTypeAuto: false,
  targetEditAd: {},
  statusCheckVin: "none",
  targetInfoAd: {},
  step: "",
  carsEditField: {},
  unsent: {},
};

const without = <T>(entries: Record<string, T>, id: Id): Record<string, T> => {
  const { [id]: _removed, ...others } = entries;
  return others;
};

/** Who has published his new ad has no unfinished one, wherever he did. */
function endNewAd(state: AdSlice): AdSlice {
  const { [state.targetInfoAd.car_id ?? ""]: listed } = state.cars;
  return state.step && listed && !isUnfinished(listed) ? { ...state, step: "" } : state;
}
const addCars = (state: AdSlice, { cars }: Pick<AdSlice, "cars">): AdSlice =>
  endNewAd({ ...state, cars: { ...state.cars, ...cars } });

const dropNewAd = (state: AdSlice): AdSlice => ({ ...state, targetInfoAd: {}, step: "", statusCheckVin: "none" });
const beginNewAd = (state: AdSlice): AdSlice => ({ ...dropNewAd(state), isEdit: false, isTypeAuto: false });

/** An ad that no moderator has seen is still being made, wherever that was begun; others are edited. */
function open(state: AdSlice, ad: AdCar): AdSlice {
  if (!isUnfinished(ad)) return { ...state, isEdit: true, targetEditAd: ad };
  const isSame = isAd(state.targetInfoAd, ad.car_id);
  return {
    ...state,
    isEdit: false,
    ...(!isSame && { targetInfoAd: ad, step: "", isTypeAuto: false, statusCheckVin: "success" }),
  };
}
const openById = (state: AdSlice, { id }: { id: Id }): AdSlice =>
  open(state, state.cars[id] ?? (isAd(state.targetEditAd, id) ? state.targetEditAd : {}));

const statusOf = ({ moderation_status, last_review_result, is_published }: AdCar) =>
  getAdStatus(moderation_status, last_review_result, is_published);

/** The server's word on ads. They keep their place in the list; in the wizard they change, too. */
function take(state: AdSlice, { cars }: Pick<AdSlice, "cars">): AdSlice {
  const refresh = (target: AdCar): AdCar => {
    const { [target.car_id ?? ""]: ad } = cars;
    if (!ad) return target;
    const { regNumber, regNumberMask } = target.data ?? {};
    return { ...ad, validate: target.validate, data: { regNumber, regNumberMask, ...ad.data } };
  };
  const listed = Object.entries(cars).map(([id, ad]) => [id, { order: state.cars[id]?.order, ...ad }]);
  // After a new review its owner hasn't edited anything yet.
  const edited = Object.entries(state.carsEditField).filter(
    ([id, { status }]) => !cars[id] || statusOf(cars[id]) === status,
  );
  return {
    ...addCars(state, { cars: Object.fromEntries(listed) }),
    carsEditField: Object.fromEntries(edited),
    targetEditAd: refresh(state.targetEditAd),
    targetInfoAd: refresh(state.targetInfoAd),
  };
}

const keepUnsent = (state: AdSlice, { car_id, unsent }: { car_id: Id; unsent: Unsent }): AdSlice => ({
  ...state,
  unsent: {
    ...without(state.unsent, car_id),
    ...(!Object.values(unsent).every(isEmpty) && { [car_id]: unsent }),
  },
});

/** Changes the ad in the wizard. */
function change(state: AdSlice, next: (ad: AdCar) => AdCar): AdSlice {
  return state.isEdit
    ? { ...state, targetEditAd: next(state.targetEditAd) }
    : { ...state, targetInfoAd: next(state.targetInfoAd) };
}

function finish(state: AdSlice, { car_id }: { car_id?: Id }): AdSlice {
  const isNew = car_id === undefined ? !state.isEdit : isAd(state.targetInfoAd, car_id);
  const isEdited = car_id === undefined ? state.isEdit : isAd(state.targetEditAd, car_id);
  return { ...(isNew ? dropNewAd(state) : state), ...(isEdited && { targetEditAd: {} }) };
}

function takeReview(state: AdSlice, review: AdReview): AdSlice {
  const ad = state.cars[review.id];
  if (!ad) return state;
  const reviewed = { ...ad, last_review_result: review.review_result, moderation_status: "done" };
  if (review.review_comments_count) reviewed.last_review_comments_count = review.review_comments_count;
  if (review.is_published) reviewed.is_published = true;
  return { ...state, isEdit: false, cars: { ...state.cars, [review.id]: reviewed } };
}

function unpublish(state: AdSlice, { id }: { id: Id }): AdSlice {
  const ad = state.cars[id];
  return ad ? { ...state, cars: { ...state.cars, [id]: { ...ad, is_published: false } } } : state;
}

function remove(state: AdSlice, { id }: { id: Id }): AdSlice {
  if (!state.cars[id]) return state;
  return {
    ...(isAd(state.targetInfoAd, id) ? dropNewAd(state) : state),
    cars: without(state.cars, id),
    carsEditField: without(state.carsEditField, id),
    unsent: without(state.unsent, id),
  };
}

function markEdited(state: AdSlice, { id, fields }: { id: Id; fields: string[] }): AdSlice {
  const { status = statusOf(state.targetEditAd), fields: known = [] } = state.carsEditField[id] ?? {};
  const edited = { status, fields: unique([...known, ...fields]) };
  return { ...state, carsEditField: { ...state.carsEditField, [id]: edited } };
}

export const ad = createReducer<AdSlice>(initial, {
  [ADSUBMISSION_CHECK_VIN_SUCCESS]: (state, draft) => ({ ...state, targetInfoAd: draft }),
  [ADSUBMISSION_CHECK_VIN_UPDATE_STATE]: (state, { statusCheckVin, typed }) => ({
    ...state,
    statusCheckVin,
    ...(typed && !state.targetInfoAd.car_id && { targetInfoAd: { data: typed } }),
  }),
  [ADSUBMISSION_UPDATE_STEP]: (state, { step }) => ({ ...state, step }),
  [ADSUBMISSION_UPDATE_TYPE_DATA]: (state, { isTypeAuto }) => ({ ...state, isTypeAuto }),
  [ADSUBMISSION_UPDATE_DATA_AD]: keepUnsent,
  [ADSUBMISSION_UPDATE_AD_IN_ADS]: take,
  [ADSUBMISSION_DESCRIPTION_NOT_VALID]: (state, fouls) =>
    change(state, (ad) => ({ ...ad, validate: { ...ad.validate, description: fouls } })),
  [ADSUBMISSION_DESCRIPTION_VALID]: (state) => change(state, (ad) => ({ ...ad, validate: {} })),
  [ADSUBMISSION_SET_CAR_EDIT_FIELDS]: markEdited,
  // The ad stays for a while: its documents are asked for.
  [ADSUBMISSION_PUBLISH_SUCCESS]: (state, { car_id = "" }) => ({
    ...state,
    step: isAd(state.targetInfoAd, car_id) ? "" : state.step,
    carsEditField: without(state.carsEditField, car_id),
  }),
  [ADSUBMISSION_FINISH]: finish,
  [AD_LIST_LOAD_INIT_SUCCESS]: (state, { cars, total_count }) => endNewAd({ ...state, cars, total_count }),
  [AD_LIST_LOAD_INIT_FON_SUCCESS]: addCars,
  [AD_LIST_LOAD_NEXT_SUCCESS]: (state, page) => ({ ...addCars(state, page), total_count: page.total_count }),
  [AD_LIST_UPDATE_TOP_AD_SUCCESS]: take,
  [AD_LIST_UNPUBLISH_SUCCESS]: unpublish,
  [AD_LIST_DELETE_CAR_SUCCESS]: remove,
  [AD_LIST_OPEN_AD_EDIT]: (state, { targetAd }) => open(state, targetAd),
  [AD_LIST_CREATE_NEW]: beginNewAd,
  [PROFILE_NEW_AD]: beginNewAd,
  [PROFILE_OPEN_AD_SUBMISSION]: (state) => ({
    ...(state.step || !state.targetInfoAd.car_id ? state : beginNewAd(state)),
    targetEditAd: {},
    isEdit: false,
  }),
  [INFOCAR_CARS_EDIT_FIELD_RESET]: (state, { id, status }) => ({
    ...state,
    carsEditField: { ...state.carsEditField, [id]: { status, fields: [] } },
  }),
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS]: openById,
  [FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS]: takeReview,
});
