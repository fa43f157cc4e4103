import { isNullable } from "./guards";
import { formatNumber, NO_BREAK_SPACE } from "./numbers";
import { addToQuery } from "./urls";

type Id = number | string;

export interface CardCharacteristicChip {
  id: string;
  content?: string;
  label?: string;
}

interface Characteristics {
  isNew?: boolean;
  mileage?: number;
  transmission?: string;
  /** Cubic centimetres. */
  engineCapacity?: number;
  enginePower?: number;
  engineType?: string;
  transmissionDrive?: string;
}

const ofSome = (value: Id | undefined, unit: string) => (value ? `${value} ${unit}` : undefined);

/** The four things that tell a car from another one at a glance. */
export const generateAutoCardCharacteristics = (car: Characteristics): CardCharacteristicChip[] => {
  const { isNew, mileage, transmission, engineCapacity, enginePower, engineType, transmissionDrive } = car;
  const litres = engineCapacity ? (engineCapacity / 1000).toFixed(1) : undefined;
  return [
    {
      id: "mileage",
      content: isNew || mileage === undefined ? undefined : `${formatNumber(mileage)} км`,
      label: isNew ? "Новый" : undefined,
    },
    { id: "transmission", content: transmission },
    { id: "engine", content: [litres, ofSome(enginePower, "л.с."), engineType].filter(Boolean).join("/") },
    { id: "transmission_drive", content: ofSome(transmissionDrive, "привод") },
  ];
};

/** A discount or a price as a label shows it. */
export const inRoubles = (amount: Id): string => `${formatNumber(amount, " ")}${NO_BREAK_SPACE}₽`;

interface Priced {
  price?: number;
  prices?: { calculated?: { value?: number } };
}

/** What a car costs wherever it stands: with the discounts that everybody gets. */
export const priceOfCar = ({ price, prices }: Priced = {}): number | undefined => prices?.calculated?.value ?? price;

interface Photo {
  urls: { url_preview?: string; url_original?: string };
}

/** The first photo of a car, in its small size if there is one. */
export function photoOfCar({ images }: { images?: readonly Photo[] } = {}): string | undefined {
  const { url_preview, url_original } = images?.[0]?.urls ?? {};
  return url_preview || url_original;
}

/** What analytics call the subject of a chat. */
export function subjectOfChat(isNew?: boolean | null): string {
  if (isNullable(isNew)) return "is_not_car";
  return isNew ? "new_car_card" : "used_car_card";
}

/** Tells the page or chat behind a link where it was opened. */
export const addFromLabel = (link = "", place = ""): string => link && addToQuery(link, { from_label: place });

interface Region {
  name: string;
  cities: readonly { id: Id }[];
}

export const isCarInRegionOrCity = (
  car: { city_id?: number; region?: string },
  regions: Record<string, Region>,
  regionIds: readonly Id[] = [],
  cityIds: readonly Id[] = [],
): boolean =>
  (Boolean(car.city_id) && cityIds.some((id) => String(id) === String(car.city_id))) ||
  regionIds.some((id) => {
    const region = regions[id];
    return region && (region.name === car.region || region.cities.some((city) => city.id === car.city_id));
  });
