import { AD_TYPE, LABEL_TYPE, REGION_DELIVERY } from "@/library/constants/cars";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp } from "@/library/constants/places";
import { I } from "@/library/I";
import { addFromLabel, priceOfCar } from "@/library/Utils/cars";
import { isNullable, isObject } from "@/library/Utils/guards";
import { checkCarYearFit } from "@/library/Utils/lists";
import { createPriceString, formatNumber, round } from "@/library/Utils/numbers";
import { list, map, number, record, text } from "@/library/Utils/shapes";
import { htmlDocumentVerified } from "@/library/Utils/template";
import { Config } from "@/services/Config";
import type { OpenCar } from "@/store/slices";
import type { RootState } from "@/store/types";
import { slConfigUpdate } from "../config";
import { slConstant } from "../constants";
import { createSelector } from "../createSelector";
import { slAccess } from "../user";
import { nameOf, placeOf } from "./autoList";
import { AutoCardMediaType, orderMedia, slAutoGalleryMediaSequence, slBlankPictures } from "./gallery";
import { type CarBadge, type LabelType, readBadges, slDiscounts, slLabelsTypes } from "./labels";
import { type AdReview, type Remark, slAdInfoReviewAd } from "./review";

const NO_DATA = I.text("Нет данных");
/** The car on the card. While it loads, that is what a list has told of it. */
export const slOpenCar = ({ searcher }: RootState): OpenCar => searcher.knownCar ?? searcher.openCar;

export interface CarCharacteristic {
  id: string | number;
  title: string;
  value: string;
  /** What the moderator says of it. */
  adReview?: Remark;
  label?: string;
}

/** Who offers a car: the manufacturer from his stock, a private person, or a dealer. */
export const getAdType = ({ availability_code, contact_type }: OpenCar) => {
  if (availability_code === "IN_STOCK_MANUFACTURER") return AD_TYPE.STORAGE;
  return contact_type === "private_person" ? AD_TYPE.C2C : AD_TYPE.B2C;
};

const builtInOwners: Record<string, string> = {
  0: NO_DATA,
  1: "Один",
  2: "Два",
  3: "Три и более",
  other: "Три и более",
};
const slOwners = slConstant(DictionaryAlias.OwnerCountCarCharateristic, map(text));

/** How many owners a car had, in words. */
export const slOwnerCountCarCharateristicDisplayMap = (state: RootState): Record<string, string> => {
  const words = slOwners(state) ?? {};
  return Object.keys(words).length > 0 ? words : builtInOwners;
};

export const slOpenCarOwnerCountDisplayValue = createSelector(
  [slOpenCar, slOwnerCountCarCharateristicDisplayMap],
  ({ owners_count: count }, words): string =>
    isNullable(count) ? NO_DATA : (words[count] ?? words.other ?? String(count)),
);

const withUnit = (value: number | undefined, unit: string) => (value ? `${value} ${unit}` : undefined);

const slCharacteristics = createSelector(
  [slOpenCar, slOpenCarOwnerCountDisplayValue, slAdInfoReviewAd],
  (car, owners, { review_data: review }): CarCharacteristic[] => {
    const litres = car.engine_capacity ? `${round(car.engine_capacity / 1000)} л` : undefined;
    const run = isNullable(car.mileage) ? undefined : `${formatNumber(car.mileage, " ")} км`;
    const row = (id: string, title: string, value: string | number | undefined, remark = id) => ({
      id,
      title: I.text(title),
      value: isNullable(value) || value === "" ? NO_DATA : String(value),
      adReview: review[remark],
    });
    const used = !car.is_new;
    return [
      { ...row("year", "Год выпуска", car.year), ...(car.is_new && { label: "Новый" }) },
      ...(used ? [row("mileage", "Пробег", run)] : []),
      row("body_type", "Кузов", car.body_type, "body"),
      row("color", "Цвет кузова", car.color),
      row("engine_capacity", "Двигатель", [litres, car.engine_type].filter(Boolean).join(", ")),
      row("engine_power", "Мощность", withUnit(car.engine_power, "л.с.")),
      row("transmission", "КПП", car.transmission),
      row("transmission_drive", "Привод", car.transmission_drive),
      ...(used ? [row("owners_count", "Владельцы", owners), row("pts_type", "ПТС", car.pts_type)] : []),
      ...(car.complectation_name ? [row("complectation_name", "Комплектация", car.complectation_name)] : []),
    ];
  },
);

const SHOWN = 4;
const hideNumber = (number: string, isOwn: boolean | undefined, hide: (rest: string) => string) =>
  isOwn ? number : number.slice(0, SHOWN) + hide(number.slice(SHOWN));

/** The rows that unfold below the main ones. Of others' cars the numbers are hidden. */
export const slDetailsCar = createSelector(
  [slOpenCar, slAdInfoReviewAd],
  (car, { review_data: review }): CarCharacteristic[] => {
    const { isAd, vin, body_number: body } = car;
    const rows: [id: number, title: string, value: string | number | undefined, remark: string][] = [
      [18, "Кол-во дверей", car.door_count, "door_count"],
      [17, "Кол-во мест", car.seat_count, "seat_count"],
      [12, "Руль", car.wheel, "wheel"],
      [15, "Состояние", car.condition, "condition"],
      [14, "VIN", vin && hideNumber(vin, isAd, () => "*".repeat(13)), "vin"],
      [
        19,
        "VIN",
        !vin && body ? hideNumber(body, isAd, (rest) => rest.replace(/[a-z\d]/gi, "*")) : undefined,
        "body_number",
      ],
    ];
    return rows.flatMap(([id, title, value, remark]) =>
      value ? [{ id, title: I.text(title), value: String(value), adReview: review[remark] }] : [],
    );
  },
);

const FRESH_YEARS = 3;
/** The equipment of a young car with a trim level is that of the level, not of the car itself. */
export const slOptionsNeedTooltip = createSelector(
  [slOpenCar, slCharacteristics],
  ({ complectation_name }, rows) =>
    Boolean(complectation_name) &&
    checkCarYearFit(
      rows.map(({ id, value }) => ({ id: String(id), value })),
      FRESH_YEARS,
    ),
);

export const slAutoOptions = createSelector([slOpenCar], ({ options = [] }) =>
  options.map(({ group_name: groupName, values }) => ({ groupName, options: values })),
);

/** Who sells the car, as the law wants it said. */
export const slPartner = createSelector(
  [slOpenCar, ({ dictionaries }: RootState) => dictionaries.partnersNames],
  ({ legal_entity, partner_name }, partners): string | undefined => {
    if (legal_entity) return legal_entity.legal_info || undefined;
    const partner = partner_name ? partners[partner_name] : undefined;
    return isObject(partner) ? text(partner.legal_info) || undefined : undefined;
  },
);

export const slOpenCarOffers = createSelector([slOpenCar], ({ loan_offer, loan_offers }) => ({
  isShow: Boolean(loan_offer?.min_monthly_payment),
  creditOffers: loan_offers ?? [],
}));

const ELSEWHERE = {
  from: 0,
  to: 0,
  from_name: REGION_DELIVERY,
  to_name: REGION_DELIVERY,
  id: REGION_DELIVERY,
};
/** Where the car can be brought to. */
export const slDelivery = createSelector([slOpenCar], ({ delivery = {} }) => [
  ...Object.entries(delivery).map(([id, tariff]) => ({ ...tariff, id })),
  ELSEWHERE,
]);
export const slTargetSelectCity = createSelector(
  [slOpenCar, ({ options }: RootState) => options.targetCityTariffs],
  ({ delivery = {} }, city = "") => {
    const name = delivery[city]?.to_name ?? REGION_DELIVERY;
    return { id: name, title: name };
  },
);

/** The places of a row in the breakdown of the price. */
export const CarPriceDetailsItemType = {
  Price: "price",
  Divider: "divider",
  Discount: "discount",
  Total: "total",
} as const;

export const slCarPriceDetailsData = slConstant(
  DictionaryAlias.CarPriceDetails,
  record(
    {},
    { discountList: list(text), discountItemsMap: map(record({ type: text }, { title: text })), tooltipMarkdown: text },
  ),
);

/** An amount stands alone or in a record. */
const amountAt = (source: unknown, path: string): number | undefined => {
  const found = path.split(".").reduce((value, key) => (isObject(value) ? value[key] : undefined), source);
  return number(isObject(found) ? found.value : found);
};

export const slCarPriceDetails = createSelector(
  [slOpenCar, slCarPriceDetailsData, slAccess],
  ({ prices }, config, hasAccess) => {
    const { discountList, discountItemsMap = {}, tooltipMarkdown } = config ?? {};
    if (!discountList || !prices?.discounts) return { isShow: false as const };
    const items = discountList
      .filter((id) => discountItemsMap[id])
      .map((id) => ({ id, value: amountAt(prices, id), meta: discountItemsMap[id] }))
      .filter(({ value, meta }) => !isNullable(value) || meta.type === CarPriceDetailsItemType.Divider);
    return { isShow: true as const, items, tooltipMarkdown: hasAccess ? tooltipMarkdown : undefined };
  },
);

/** A label of the card explains itself when it is pressed. */
interface CardBadge extends CarBadge {
  toolTip?: { text?: string; link?: string; html?: string };
}

const explain = ({ text: words, link }: LabelType): CardBadge["toolTip"] =>
  words || link ? { text: words, link: addFromLabel(link, PlaceApp.infocar) } : undefined;

const slVerified = slConstant("tooltips.documents.verified", record({}, { driveLicense: text, pts: text, sts: text }));

/** Which documents were checked, or can be seen on a published ad; nothing when there are none. */
function describeDocuments(
  { documents }: OpenCar,
  isPublished: boolean,
  texts: ReturnType<typeof slVerified> = {},
): string | undefined {
  const { driver_license: licence, pts, sts } = documents ?? {};
  const hasLicence = licence?.is_verified || (isPublished && licence?.front);
  const [hasPts, hasSts] = [pts, sts].map((doc) => doc?.is_verified || (isPublished && (doc?.front || doc?.back)));
  if (!hasLicence && !hasPts && !hasSts) return undefined;
  return htmlDocumentVerified(
    hasLicence ? texts.driveLicense : undefined,
    hasPts ? texts.pts : undefined,
    hasSts ? texts.sts : undefined,
  );
}

const slBadges = createSelector(
  [slOpenCar, slLabelsTypes, slDiscounts, slAdInfoReviewAd, slVerified],
  (car, types, discounts, review, texts): CardBadge[] => {
    if (car.isAd) return review.label && !review.isShown ? [ownBadge(review.label)] : [];
    const badges = readBadges(car, types, discounts).map((badge): CardBadge => {
      const toolTip = explain(types[badge.code] ?? {});
      if (badge.code !== "DOCUMENTS_VERIFIED" || !badge.isShow) return { ...badge, toolTip };
      const html = describeDocuments(car, review.isPublished, texts);
      return { ...badge, isShow: html !== undefined, toolTip: html === undefined ? toolTip : { html } };
    });
    return [...badges.filter(({ isShow }) => !isShow), ...badges.filter(({ isShow }) => isShow)];
  },
);

const ownBadge = ({ code = "", title = "", color, text_color, weight = 0, icon, type }: LabelType): CardBadge => ({
  id: code,
  code,
  type: type ?? LABEL_TYPE.TAG,
  title,
  color,
  textColor: text_color,
  weight,
  icon,
  isShow: true,
});

const slGallery = createSelector(
  [slOpenCar, slAutoGalleryMediaSequence, slBlankPictures, slConfigUpdate],
  ({ images = [], videos = [], isAd }, sequence, blanks) => {
    const photos = images.map(({ uuid, urls: { url_preview: preview, url_original: original } }, place) => ({
      id: `image-${place}`,
      uuid,
      source: { uri: preview || original },
      sourceOriginal: { uri: original || preview },
      type: AutoCardMediaType.Image,
    }));
    const films = videos
      .filter(({ type }) => type === AutoCardMediaType.YouTubeVideo)
      .map(({ data: { urlPreview, urlOriginal, videoId } }, place) => ({
        id: `youtube-${place}`,
        source: { uri: urlPreview || urlOriginal },
        sourceOriginal: { uri: urlOriginal || urlPreview },
        videoId,
        type: AutoCardMediaType.YouTubeVideo,
      }));
    const media = [...photos, ...(Config.checkFlag("isShowYoutubeInAutoMediaGallery") ? films : [])];
    if (media.length > 0) return orderMedia<MediaItem>(media, sequence);
    const blank = isAd ? blanks?.draft_car_without_photo : blanks?.car_without_photo;
    const source = { isDummy: true, uri: blank };
    return blank ? [{ id: "dummy", source, sourceOriginal: source, type: AutoCardMediaType.Image }] : [];
  },
);

interface MediaItem {
  id: string;
  uuid?: string;
  source: { uri?: string; isDummy?: boolean };
  sourceOriginal: { uri?: string; isDummy?: boolean };
  videoId?: string;
  type: AutoCardMediaType;
}

/** Brands whose dealers are bound to their prices. */
const WITH_FIXED_PRICE = ["Jeep", "Ravon"];

const readDescription = ({ description = "" }: OpenCar, { review_data }: AdReview) => ({
  description: description.trim(),
  descriptionAdReview: review_data.description,
});

/** All that the card of the open car shows. */
export const slAutoInfo = createSelector(
  [
    slOpenCar,
    ({ favorites }: RootState) => favorites.cars,
    ({ credit }: RootState) => credit.carCreditCalculate.monthPayment,
    createSelector(
      [slGallery, slBadges, slCharacteristics, slPartner, slAdInfoReviewAd],
      (photoList, badgeList, characteristics, partners, review) => ({
        photoList: photoList as MediaItem[],
        badgeList,
        characteristics,
        partners,
        review,
      }),
    ),
  ],
  (car, favorites, chosenPayment, { review, ...parts }) => {
    const { uuid = "", brand = "", mileage = 0, price = 0, prices, legal_entity } = car;
    const typeAd = getAdType(car);
    const payment = chosenPayment || car.loan_offer?.min_monthly_payment;
    const phone = legal_entity?.contact?.phone;
    return {
      ...parts,
      ...readDescription(car, review),
      idCar: car.id,
      uuid,
      model: car.model,
      modelId: car.model_id,
      brand,
      title: car.title,
      name: nameOf(car).trim(),
      price: priceOfCar(car) ?? price,
      pricePrefix: prices?.calculated?.prefix,
      formattedPrice: createPriceString(prices?.calculated ?? { value: price }),
      mileage: `${Math.trunc(mileage / 1000)} тыс.км`,
      engine: "",
      city: placeOf(car),
      isFavorites: Object.hasOwn(favorites, uuid),
      typeAd,
      isNew: car.is_new,
      isDescriptionForPrice: Boolean(car.is_new && typeAd === AD_TYPE.B2C && !WITH_FIXED_PRICE.includes(brand)),
      isPublished: car.is_published ?? false,
      isVeloraCar: Boolean(car.is_velora_car),
      priceInMonth: payment ? String(formatNumber(payment, " ")) : undefined,
      isCreditCar: Boolean(payment),
      isPopularCar: parts.badgeList.some(({ code }) => code === "POPULAR_VEHICLE"),
      diagnosticCards: car.diagnostic_cards ?? [],
      vinReports: car.vin_reports ?? [],
      prices,
      dealerPhone: phone && (phone.startsWith("+") ? phone : `+${phone}`),
      showAdReview: review.isShown,
    };
  },
);
export type AutoInfo = ReturnType<typeof slAutoInfo>;
