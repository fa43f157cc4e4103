import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { I } from "@/library/I";
import type { CardAutoLabel } from "@/library/UI/CardAuto";
import { GalleryItemType } from "@/library/UI/ListingAutoCard";
import { generateAutoCardCharacteristics } from "@/library/Utils/cars";
import { formatNumber, getPluralWord, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { isCityIn } from "@/library/Utils/places";
import { getAdStatus, getModarationLabel } from "@/library/Utils/status";
import type { AdCar, AdData } from "@/modules/adsubmission/types";
import { Config } from "@/services/Config";
import { slBlankPictures } from "@/store/selectors/cars/gallery";
import { type LabelType, slLabelsTypes } from "@/store/selectors/cars/labels";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

const toTag = ({ code, title, color, text_color, icon }: LabelType): CardAutoLabel => ({
  id: code,
  title,
  color,
  textColor: text_color,
  icon,
});
const toChip = ({ id = "", title = "", color, textColor }: CardAutoLabel) => ({
  id,
  text: title,
  backgroundColor: color || undefined,
  textColor: textColor || undefined,
});

function countRemarks({ last_review_comments_count }: AdCar, label: LabelType = {}): CardAutoLabel | undefined {
  const count = Number(last_review_comments_count ?? 0);
  if (!(count > 0)) return undefined;
  const word = getPluralWord(count, I.text("комментарий"), I.text("комментария"), I.text("комментариев"));
  return toTag({ ...label, title: `${count} ${word} от модератора` });
}

function listPhotos({ images = [] }: AdData, blank: string | undefined) {
  const photos = images.flatMap(({ urls }, place) =>
    urls?.url_preview ? [{ id: String(place), source: { uri: urls.url_preview } }] : [],
  );
  return photos.length > 0 || !blank ? photos : [{ id: "dummy", source: { uri: blank, isDummy: true } }];
}

const describe = (ad: AdData): string =>
  [
    ad.year,
    ad.mileage && `${formatNumber(ad.mileage, " ")} км`,
    ad.transmission?.code,
    ad.transmission_drive?.name && `${ad.transmission_drive.name} привод`,
    ad.engine_power && `${ad.engine_power} л.с.`,
    ad.engine_type?.name,
    ad.body?.name,
  ]
    .filter(Boolean)
    .join(", ");

function nameWithYear({ brand, model, folder, year }: AdData): string {
  const name = [brand?.name, model?.name, folder?.generation_name].filter(Boolean).join(" ");
  return year ? `${name}, ${year}` : name;
}

function toRow(ad: AdCar, labels: Record<string, LabelType>, blank: string | undefined, isEdited: boolean) {
  const { car_id: id = 0, data = {}, moderation_status, last_review_result, is_published, order = 0 } = ad;
  const adStatus = getAdStatus(moderation_status, last_review_result, is_published);
  const status = labels[getModarationLabel(moderation_status, last_review_result, is_published)];
  const label = status && toTag(status);
  const isRefused = adStatus === AD_STATUS_TYPE.REJECTED || adStatus === AD_STATUS_TYPE.BLOCKED;
  // Buyers still see it as it was.
  const isWaiting = isEdited && adStatus === AD_STATUS_TYPE.PUBLISHED;
  const changed = isWaiting ? toTag({ ...labels.AD_CHECK, title: I.text("Изменения не опубликованы") }) : undefined;
  const commentReview = isRefused ? countRemarks(ad, labels.AD_COMMENT) : changed;
  const photoList = listPhotos(data, blank);
  return {
    id,
    uuid: data.uuid,
    order,
    adStatus,
    // Of the first card.
    name: [data.brand?.name, data.model?.name].filter(Boolean).join(" "),
    price: data.price ? String(formatNumber(data.price, " ")) : "",
    mileage: describe(data),
    city: data.city?.name,
    photoList,
    label,
    commentReview,
    // Of the second.
    nameV2: nameWithYear(data),
    priceV2: data.price ? `${formatNumber(data.price)}${NO_BREAK_SPACE}₽` : undefined,
    labelsV2: [label, commentReview].filter((one) => one !== undefined).map(toChip),
    galleryItemsV2: photoList.map((photo) => ({ ...photo, type: GalleryItemType.Image })),
    charactersticsV2: generateAutoCardCharacteristics({
      engineCapacity: data.engine_capacity,
      enginePower: data.engine_power,
      engineType: data.engine_type?.name,
      mileage: data.mileage,
      transmission: data.transmission?.name,
      transmissionDrive: data.transmission_drive?.name,
    }),
  };
}

/** One of the user's ads in their list, for either kind of card. */
export type AdRow = ReturnType<typeof toRow>;

/** The user's ads in the order of the server. */
export const slAds = createSelector(
  [({ ad }: RootState) => ad.cars, ({ ad }: RootState) => ad.carsEditField, slBlankPictures, slLabelsTypes],
  (cars, edited, blanks, labels): AdRow[] =>
    Object.entries(cars)
      .map(([id, ad]) => toRow(ad, labels, blanks?.draft_car_without_photo_dark, Boolean(edited[id]?.fields.length)))
      .sort((first, second) => first.order - second.order),
);

/** Only a user has ads, and selling can be switched off. */
export const slHasAds = ({ options }: RootState): boolean => options.isAuth && Config.checkFlag("isAd");

/** Whether cars are bought back where the user is. */
export const slBuyoutEnabledInCurrentCity = createSelector(
  [({ options }: RootState) => options.currentUserLocation, slConfigUpdate],
  (place): boolean => Boolean(place && isCityIn(place, Config.config.other.buyoutRegionsAndCities)),
);
