import { AD_STATUS_TYPE } from "../constants/cars";
import { LOGIN_TYPE, type LoginType } from "../constants/users";

type Text = string | null | undefined;
export type AdStatus = (typeof AD_STATUS_TYPE)[keyof typeof AD_STATUS_TYPE];

/** The status of a user's own ad, from its moderation and whether it is published. */
export function getAdStatus(moderation: Text, review: Text, isPublished?: boolean): AdStatus {
  if (moderation !== "done") return moderation === "pending" ? AD_STATUS_TYPE.DRAFT : AD_STATUS_TYPE.INPROGRESS;
  if (review === "rejected") return AD_STATUS_TYPE.REJECTED;
  if (review === "blocked") return AD_STATUS_TYPE.BLOCKED;
  return isPublished ? AD_STATUS_TYPE.PUBLISHED : AD_STATUS_TYPE.UNPUBLISHED;
}

export function getModarationLabel(moderation: Text, review: Text, isPublished?: boolean): string {
  if (moderation === "pending") return "AD_DRAFT";
  if (moderation === "in_progress") return "AD_IN_PROGRESS";
  if (moderation !== "done") return "AD_CHECK";
  if (review === "rejected" || review === "blocked") return "AD_BLOCKED";
  return isPublished ? "AD_PUBLISHED" : "AD_UNPUBLISH";
}

export function getLoginType(isAuth: boolean, kavoIdHash: Text): LoginType {
  if (!isAuth) return LOGIN_TYPE.NONE;
  return kavoIdHash ? LOGIN_TYPE.KAVO_ID : LOGIN_TYPE.PHONE;
}
