import { Color } from "@/api";
import { I } from "@/library/I";
import { isNullable } from "@/library/Utils/guards";
import { formatNumber, numberToString, round } from "@/library/Utils/numbers";
import { list, record, text } from "@/library/Utils/shapes";
import { slEnteredAd, slTargetAd } from "@/store/selectors/ad";
import { type LabelType, slLabelsTypes } from "@/store/selectors/cars/labels";
import type { CarCharacteristic } from "@/store/selectors/cars/openCar";
import { type Remark, Remarks, readReview } from "@/store/selectors/cars/review";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { FIELDS } from "../fields";
import type { AdCar, AdData, AdSlice } from "../types";

const NOTHING: AdData = {};

/** The car that the wizard works on. */
export const slDraft = (state: RootState): AdData => slTargetAd(state).data ?? NOTHING;
/** The same with what stands in steps that aren't confirmed. */
export const slEntered = (state: RootState): AdData => slEnteredAd(state).data ?? NOTHING;

/** What the moderators say of an own ad. */
export const reviewOf = (ad: AdCar, edited: AdSlice["carsEditField"], labels: Record<string, LabelType> = {}) =>
  readReview({ ...ad, images: ad.data?.images }, labels, edited[ad.car_id ?? ""]?.fields);
/** The same of the ad in the wizard. */
export const slAdReview = createSelector(
  [slTargetAd, ({ ad }: RootState) => ad.carsEditField, slLabelsTypes],
  reviewOf,
);
export const slAdRemarks = (state: RootState): Record<string, Remark> => slAdReview(state).review_data;
const OWN = new Set(["images", "driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"]);
/** Whether they say something of what the owner can change: he can do nothing about his car's numbers. */
export const hasOpenRemarks = (remarks: Record<string, Remark>): boolean =>
  Object.keys(remarks).some((name) => OWN.has(name) || Object.values(FIELDS).some((field) => field.name === name));
/** What they say of single photos, by the photo's uuid. */
export const slPhotoRemarks = createSelector([slAdRemarks], ({ images: photos }) => Remarks(photos) ?? {});

const tooltip = record({}, { color: Color, icon: text, title: text, text });
const none: Partial<Record<"options" | "description" | "photo", ReturnType<typeof tooltip>>> = {};
const slKnown = slConstant("duz.tooltips", record({}, { options: tooltip, description: tooltip, photo: tooltip }));

/** The server's hints for the steps. */
export const slTooltips = (state: Parameters<typeof slKnown>[0]) => slKnown(state) ?? none;

const slRules = slConstant("duz.validate_draft", record({}, { description: record({}, { errText: list(text) }) }));

/** What to tell the seller when the server has found something wrong with his description. */
export const slDescriptionFouls = createSelector(
  [(state: RootState) => slTargetAd(state).validate?.description, slRules],
  (fouls, rules) => (fouls?.length ? rules?.description?.errText : undefined),
);

/** One remark of those on the kind of the engine and on its size. */
function joinRemarks(...remarks: (Remark | undefined)[]): Remark | undefined {
  const messages = remarks.map((remark) => remark?.message?.trim()).filter(Boolean);
  return messages.length > 0 ? { message: messages.join(", ") } : undefined;
}

const writeRun = (mileage: number | undefined) => {
  if (isNullable(mileage)) return undefined;
  return mileage === 0 ? "Новое авто" : `${formatNumber(mileage, " ")} км`;
};

const SIGNS_BEFORE_REGION = 6;
const writePlate = (plate: string) =>
  `${plate.slice(0, SIGNS_BEFORE_REGION).toLowerCase()} ${plate.slice(SIGNS_BEFORE_REGION)} RUS`;

type Row = [id: string, title: string, value: string | number | undefined];

function listCharacteristics(ad: AdData): Row[] {
  const capacity = FIELDS.engine_capacity.save(ad);
  const litres = capacity ? `${round(capacity / 1000)} л` : undefined;
  return [
    ["year", "Год выпуска", ad.year],
    ["mileage", "Пробег", writeRun(ad.mileage)],
    ["body", "Кузов", ad.body?.name],
    ["color", "Цвет кузова", ad.color?.name],
    ["engine_type", "Двигатель", [litres, ad.engine_type?.name].filter(Boolean).join(", ")],
    ["engine_power", "Мощность", ad.engine_power ? `${ad.engine_power} л.с.` : undefined],
    ["transmission", "КПП", ad.transmission?.name],
    ["transmission_drive", "Привод", ad.transmission_drive?.name],
    ["owners_count", "Владельцы", ad.owners_count ? numberToString(ad.owners_count) : undefined],
    ["pts_type", "ПТС", ad.pts_type?.name],
  ];
}

/** Of the car's numbers only the one that says most. */
function readNumber({ vin, body_number, regNumber }: AdData): Row {
  if (vin) return ["vin", "VIN", vin];
  if (body_number) return ["body_number", "VIN", body_number];
  return ["reg_number", "Госномер", regNumber && writePlate(regNumber)];
}

const listDetails = (ad: AdData): Row[] => [
  ["complectation_name", "Комплектация", ad.complectation_name],
  ["door_count", "Кол-во дверей", ad.door_count],
  ["seat_count", "Кол-во мест", ad.seat_count],
  ["wheel", "Руль", ad.wheel?.name],
  readNumber(ad),
];

/** With the remarks on them. Without a word for what is unknown, that is left out. */
const describe = (rows: Row[], remarks: Record<string, Remark | undefined>, unknown = ""): CarCharacteristic[] =>
  rows.flatMap(([id, title, value]) =>
    value || unknown ? [{ id, title: I.text(title), value: String(value || unknown), adReview: remarks[id] }] : [],
  );

/** What the ad says of the car itself. */
export const slVerifiedCarCharacteristics = createSelector([slDraft, slAdRemarks], (ad, remarks) => {
  const engine_type = joinRemarks(remarks.engine_type, remarks.engine_capacity);
  return {
    characteristics: describe(listCharacteristics(ad), { ...remarks, engine_type }, I.text("Нет данных")),
    details: describe(listDetails(ad), remarks),
  };
});
