import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { list, map, type Of, record, text } from "@/library/Utils/shapes";
import { type AdStatus, getAdStatus, getModarationLabel } from "@/library/Utils/status";
import type { RootState } from "@/store/types";
import { slTargetAd } from "../ad";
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
  /** The ad can't be published as it is. */
  isShown: boolean;
  isPublished: boolean;
}

const Document = record({}, { front: Side, back: Side });
const Documents = record({}, { driver_license: Document, pts: Document, sts: Document });
export const Remarks = map(Side);
const Photos = list(record({ uuid: text }));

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

export const slAdInfoReviewAd = createSelector(
  [
    ({ searcher }: RootState) => searcher.openCar,
    slLabelsTypes,
    ({ ad }: RootState) => ad.carsEditField,
    createSelector([slTargetAd], ({ data }) => Photos(data?.images) ?? []),
  ],
  (car, labels, edited, draftPhotos): AdReview => {
    const { moderation_status, last_review_result, is_published, isAd } = car;
    const status = getAdStatus(moderation_status, last_review_result, is_published);
    const { documents, images, ...remarks } = Remarks(car.review_data) ?? {};
    const changed = edited[car.id ?? ""]?.fields ?? [];
    const isOpen = ([key]: readonly [string, unknown]) => !changed.includes(key);
    const photos = draftPhotos.length > 0 ? draftPhotos : (car.images ?? []);
    const onImages = Remarks(images) ?? {};
    const onPhotos = photos.flatMap(({ uuid = "" }): [string, Remark][] =>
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
    const isBlocked = status === AD_STATUS_TYPE.BLOCKED;
    const reason = isBlocked
      ? " и не может быть опубликовано по следующей причине:"
      : ". Для публикации исправьте следующую информацию:";
    return {
      label: labels[getModarationLabel(moderation_status, last_review_result, is_published)],
      status,
      review_data,
      message: BLOCKED + (Object.keys(review_data).length > 0 ? reason : "."),
      isShown: Boolean(isAd) && (isBlocked || status === AD_STATUS_TYPE.REJECTED),
      isPublished: Boolean(isAd) && status === AD_STATUS_TYPE.PUBLISHED,
    };
  },
);
