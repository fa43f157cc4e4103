import { I } from "@/library/I";
import { objectLen } from "@/library/Utils/objects";
import type { Remark } from "@/store/selectors/cars/review";
import { createSelector } from "@/store/selectors/createSelector";
import type { AdFieldValues, DictionariesSlice, Dictionary } from "@/store/slices";
import type { RootState } from "@/store/types";
import { type AdFieldId, type AdFormField, type AdRadioItem, type Choice, FORM_FIELDS, isMissing } from "../fields";
import { slAdRemarks, slDraft, slEntered } from "./draft";

type FieldValues = Record<keyof AdFieldValues, Dictionary>;
const DICTIONARIES = [
  "bodyTypes",
  "colors",
  "engineTypes",
  "ptsTypes",
  "steeringWheels",
  "transmissionDrives",
  "transmissions",
  "conditionsTypes",
  "options",
] as const satisfies (keyof AdFieldValues & keyof DictionariesSlice)[];

/** What the form offers; the search's own words stand in for what hasn't come. */
export const slAdFieldValues = createSelector([({ dictionaries }: RootState) => dictionaries], (dictionaries) => {
  const ofForm = dictionaries.adsubmissionFieldValues;
  const entries = DICTIONARIES.map((name) => [
    name,
    (objectLen(ofForm[name]) > 0 ? ofForm[name] : dictionaries[name]) ?? {},
  ]);
  return Object.fromEntries(entries) as FieldValues;
});

/** What a row of buttons offers. */
export const listItems = (items: AdRadioItem[] | keyof AdFieldValues, values: FieldValues): AdRadioItem[] =>
  typeof items === "string"
    ? Object.values(values[items]).map(({ code = "", name = "" }) => ({ id: code, text: name }))
    : items.map(({ id, text }) => ({ id, text: I.text(text) }));

/** The fields of the form; when the car was found by its number, only those that are unknown or were only begun. */
export const slFieldConfiguration = createSelector(
  [slDraft, slEntered, ({ ad }: RootState) => ad.isTypeAuto && !ad.isEdit],
  (ad, entered, isFound): AdFormField[] =>
    isFound
      ? FORM_FIELDS.filter((field) => isMissing(entered, field) || entered[field.name] !== ad[field.name])
      : FORM_FIELDS,
);

/** A value of the form. The moderator may want it changed. */
export interface AdFormValue extends Choice {
  notValidComment?: string;
}
export type AdFormValues = { [Field in AdFieldId]?: AdFormValue };

const judge = (remark: Remark | undefined) => {
  const message = remark?.message?.trim();
  return message ? { isNotValid: true, notValidComment: message } : { isNotValid: false };
};

/** What the form starts from: the fields that the ad has, with the remarks on them. */
export const slAdFormInitValues = createSelector(
  [slEntered, slAdRemarks],
  (ad, remarks): AdFormValues =>
    Object.fromEntries(
      FORM_FIELDS.flatMap(({ id, name, start }) => {
        const value = start(ad);
        return value ? [[id, { ...value, ...judge(remarks[name]) }]] : [];
      }),
    ),
);
