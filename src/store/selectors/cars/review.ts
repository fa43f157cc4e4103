import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { map, type Of, record, text } from "@/library/Utils/shapes";
import { type AdStatus, getAdStatus, getModarationLabel } from "@/library/Utils/status";
import type { RootState } from "@/store/types";
import { createSelector } from "../createSelector";
import { type LabelType, slLabelsTypes } from "./labels";

const Side = record({}, { message: text });
/** What a moderator says of a field. */
export type Remark = Of<typeof Side>;

/** What the moderators say of the user's own ad. */
export interface AdReview {
  label?: LabelType;
  status: AdStatus;
  /** Remarks by field, without those on what the user has changed since. */
  review_data: Record<string, Remark>;
  message: string;
}

const Document = record({}, { front: Side, back: Side });
const Documents = record({}, { driver_license: Document, pts: Document, sts: Document });
export const Remarks = map(Side);

function readDocuments(value: unknown) {
  const { driver_license, pts, sts } = Documents(value) ?? {};
  return [
    ["driver_license", driver_license?.front],
    ["ptsFront", pts?.front],
    ["ptsBack", pts?.back],
    ["stsFront", sts?.front],
    ["stsBack", sts?.back],
  ] as const;
}

const BLOCKED = "Объявление было заблокировано модератором";

interface Reviewed {
  moderation_status?: string | null;
  last_review_result?: string | null;
  is_published?: boolean;
  review_data?: unknown;
  images?: readonly { uuid?: string }[];
}

/** What the moderators say of an ad of which the user has changed some fields since. */
export function readReview(ad: Reviewed, labels: Record<string, LabelType>, changed: readonly string[] = []): AdReview {
  const { moderation_status, last_review_result, is_published } = ad;
  const status = getAdStatus(moderation_status, last_review_result, is_published);
  const { documents, images, ...remarks } = Remarks(ad.review_data) ?? {};
  const isOpen = ([key]: readonly [string, unknown]) => !changed.includes(key);
  const onImages = Remarks(images) ?? {};
  const onPhotos = (ad.images ?? []).flatMap(({ uuid = "" }): [string, Remark][] =>
    onImages[uuid] ? [[uuid, onImages[uuid]]] : [],
  );
  const review_data: AdReview["review_data"] =
    moderation_status === "done"
      ? Object.fromEntries([
          ...Object.entries(remarks).filter(isOpen),
          ...readDocuments(documents)
            .filter(([, side]) => side?.message)
            .filter(isOpen),
          ...(onPhotos.length > 0 ? [["images", Object.fromEntries(onPhotos)] as const] : []),
        ])
      : {};
  const reason =
    status === AD_STATUS_TYPE.BLOCKED
      ? " и не может быть опубликовано по следующей причине:"
      : ". Для публикации исправьте следующую информацию:";
  return {
    label: labels[getModarationLabel(moderation_status, last_review_result, is_published)],
    status,
    review_data,
    message: BLOCKED + (Object.keys(review_data).length > 0 ? reason : "."),
  };
}

/** What they say of the ad on the card. */
export const slAdInfoReviewAd = createSelector(
  [({ searcher }: RootState) => searcher.openCar, slLabelsTypes, ({ ad }: RootState) => ad.carsEditField],
  (car, labels, edited) => {
    const review = readReview(car, labels, edited[car.id ?? ""]?.fields);
    const { status } = review;
    const isRefused = status === AD_STATUS_TYPE.BLOCKED || status === AD_STATUS_TYPE.REJECTED;
    return {
      ...review,
      /** The ad can't be published as it is. */
      isShown: Boolean(car.isAd) && isRefused,
      isPublished: Boolean(car.isAd) && status === AD_STATUS_TYPE.PUBLISHED,
    };
  },
);
