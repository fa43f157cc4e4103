import type { Id } from "@/api";
import {
  AD_LIST_DELETE_CAR_SUCCESS,
  AD_LIST_UNPUBLISH_SUCCESS,
  AD_LIST_UPDATE_TOP_AD_SUCCESS,
} from "@/modules/adList/types";
import { INFOCAR_CARS_EDIT_FIELD_RESET } from "@/modules/infocar/types";
import { PROFILE_LOGOUT, PROFILE_NEW_AD, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import {
  type AdReview,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_UPDATE_EDIT_ADS,
} from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { AdSlice } from "./types";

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
};

const editAd = (state: AdSlice, { id }: { id: number | string }): AdSlice => ({
  ...state,
  isEdit: true,
  isTypeAuto: false,
  targetEditAd: state.cars[id] ?? state.targetEditAd,
});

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
  const { [id]: _removed, ...cars } = state.cars;
  return { ...state, cars };
}

export const ad = createReducer<AdSlice>(initial, {
  [AD_LIST_UNPUBLISH_SUCCESS]: unpublish,
  [AD_LIST_DELETE_CAR_SUCCESS]: remove,
  [AD_LIST_UPDATE_TOP_AD_SUCCESS]: (state, { cars }) => ({ ...state, cars: { ...state.cars, ...cars } }),
  [INFOCAR_CARS_EDIT_FIELD_RESET]: (state, { id, status }) => ({
    ...state,
    carsEditField: { ...state.carsEditField, [id]: { status, fields: [] } },
  }),
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS]: editAd,
  [FIREBASE_MASSEGING_NOTIFICATION_UPDATE_EDIT_ADS]: editAd,
  [FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS]: takeReview,
  [PROFILE_NEW_AD]: ({ cars, total_count, targetEditAd, carsEditField }) => ({
    ...initial,
    cars,
    total_count,
    targetEditAd,
    carsEditField,
  }),
  [PROFILE_OPEN_AD_SUBMISSION]: (state) => ({ ...state, targetEditAd: {}, isEdit: false }),
  [PROFILE_LOGOUT]: ({ carsEditField }) => ({ ...initial, carsEditField }),
});
