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

export const ad = createReducer<AdSlice>(initial, {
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
