import { weakMapMemoize } from "reselect";
import { type CardCharacteristicChip, generateAutoCardCharacteristics, priceOfCar } from "@/library/Utils/cars";
import { isNullable } from "@/library/Utils/guards";
import { createPriceString, formatNumber } from "@/library/Utils/numbers";
import { AutoCardMediaType } from "@/store/selectors/cars/gallery";
import type { CarMap, StoredCar } from "@/store/slices";
import { type AutoCardMediaItem, readGallery } from "./gallery";
import { type CarBadge, type Discounts, type LabelType, readBadges, splitBadges } from "./labels";

/** A car as the cards of lists show it. What ends in V2 is for the new kind of card. */
export interface AutoListItem {
  id: number;
  uuid: string;
  isPublished: boolean;
  idTime?: number;
  name: string;
  photoList: AutoCardMediaItem[];
  /** Without the currency. */
  price?: string;
  /** A month. */
  creditPrice?: string;
  /** The year, the mileage and what else is known, in one line. */
  mileage: string;
  /** With the distance from the city that is searched in. */
  city: string;
  engine: string;
  isFavorites: boolean;
  bages: CarBadge[];
  label?: CarBadge;
  geo_distance?: StoredCar["geo_distance"];
  updated_at?: string;
  hasVideoInGallery: boolean;
  priceV2?: string;
  pricePrefixV2?: string;
  charactersticsV2: CardCharacteristicChip[];
  galleryItemsV2: (Omit<AutoCardMediaItem, "type"> & { type: "image" })[];
  nameV2: string;
  cityV2: string;
}

/** What the cards of a list have in common. Pass the same record as long as nothing of it changes. */
export interface CardSetting {
  labels: Record<string, LabelType>;
  discounts: Discounts;
  gallery: Parameters<typeof readGallery>[1];
  /** What the distances of its cars are measured from; where that isn't known, none are shown. */
  currentCity?: string;
  /** The year stands behind the name and not among the characteristics. */
  hasYearInName?: boolean;
}

const AT_MANUFACTURER = "IN_STOCK_MANUFACTURER";

export const placeOf = ({ availability_code, city, region }: Partial<StoredCar>): string => {
  const stock = availability_code === AT_MANUFACTURER ? `На складе производителя в ${city ? "г. " : ""}` : "";
  return stock + (city || region || "");
};

export const nameOf = ({ title, brand = "", model = "", folder }: Partial<StoredCar>): string =>
  title || [brand, model, folder?.generation_name ?? ""].join(" ");

function describe(car: StoredCar, hasYearInName?: boolean): string {
  const { year, mileage, transmission_code, transmission_drive, engine_power, engine_type, body_type } = car;
  const run = mileage ? `${formatNumber(mileage, " ")} км` : "Новое авто";
  const parts = [
    !hasYearInName && year,
    !isNullable(mileage) && run,
    transmission_code,
    transmission_drive && `${transmission_drive} привод`,
    engine_power && `${engine_power} л.с.`,
    engine_type,
    body_type,
  ];
  return parts.filter(Boolean).join(", ");
}

/** Made once for a car and kept as long as the car is, so that a long list draws only its new cards. */
const toCard = weakMapMemoize((car: StoredCar, setting: CardSetting, isFavorites: boolean): AutoListItem => {
  const { labels, discounts, gallery, currentCity, hasYearInName } = setting;
  const { id, uuid, year, geo_distance, updated_at, is_published: isPublished = true, idTime } = car;
  const { photoList, hasVideoInGallery } = readGallery(car, gallery);
  const name = nameOf(car);
  const withYear = (text: string) => (year ? `${text}, ${year}` : text);
  const city = placeOf(car);
  const calculated = car.prices?.calculated;
  const amount = priceOfCar(car);
  const payment = car.loan_offer?.min_monthly_payment;
  return {
    id,
    uuid,
    isPublished,
    idTime,
    name: hasYearInName ? withYear(name) : name,
    photoList,
    price: createPriceString(calculated) ?? (amount ? String(formatNumber(amount, " ")) : undefined),
    creditPrice: isPublished && payment ? String(formatNumber(payment, " ")) : undefined,
    mileage: describe(car, hasYearInName),
    city: geo_distance?.value && currentCity ? `${city} (${geo_distance.value} км от г. ${currentCity})` : city,
    engine: "",
    isFavorites,
    ...splitBadges(readBadges(car, labels, discounts)),
    geo_distance,
    updated_at,
    hasVideoInGallery,
    priceV2: amount ? `${formatNumber(amount)}\u00a0₽` : undefined,
    pricePrefixV2: calculated?.prefix,
    charactersticsV2: generateAutoCardCharacteristics({
      isNew: car.is_new,
      mileage: car.mileage,
      transmission: car.transmission,
      engineCapacity: car.engine_capacity,
      enginePower: car.engine_power,
      engineType: car.engine_type,
      transmissionDrive: car.transmission_drive,
    }),
    galleryItemsV2: photoList.map((item) => ({ ...item, type: AutoCardMediaType.Image })),
    nameV2: withYear(name.trim()),
    cityV2: city,
  };
});

/** The cards of cars: in the order in which the cars came, the latest first, or as they lie. */
export function autoList(
  cars: CarMap,
  favorites: Record<string, unknown>,
  setting: CardSetting,
  order: "increase" | "decrease" | "none" = "increase",
): AutoListItem[] {
  const seen = new Set<number>();
  const cards = Object.values(cars)
    .filter(({ id }) => !seen.has(id) && seen.add(id))
    .map((car) => toCard(car, setting, Object.hasOwn(favorites, car.uuid)));
  const direction = { increase: 1, decrease: -1, none: 0 }[order];
  return direction ? cards.sort((a, b) => direction * ((a.idTime ?? 0) - (b.idTime ?? 0))) : cards;
}
