import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp } from "@/library/constants/places";
import { I } from "@/library/I";
import { addFromLabel, inRoubles } from "@/library/Utils/cars";
import { record, text } from "@/library/Utils/shapes";
import { slDescribed } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

const slIsNew = ({ searcher }: RootState): boolean => Boolean(searcher.openCar.is_new);

const slCommon = slDescribed(
  DictionaryAlias.CarInspection,
  record({}, { title: text, price: text, preparation_days: text, example: text, text, link: text }),
);

/** An expert's look at a used car, which the user can order. */
export const slCarInspectionWidget = createSelector([slIsNew, slCommon], (isNew, offer) => {
  if (isNew || !offer) return { isShow: false as const };
  return {
    isShow: true as const,
    title: offer.title || I.text("Независимый осмотр"),
    price: inRoubles(offer.price || 0),
    conditionTitle: offer.preparation_days,
    conditionValue: I.text("Срок подготовки"),
    uri: offer.example,
    toolTip: { text: offer.text || undefined, link: addFromLabel(offer.link, PlaceApp.infocar) },
  };
});

const slVelora = slDescribed(
  DictionaryAlias.CarInspectionVeloraCar,
  record({}, { title: text, content: text, getReportButtonLabel: text, text }),
);

/** The diagnostic card of the product's own car. */
export const slVeloraCarInspectionWidget = createSelector([slIsNew, slVelora], (isNew, offer) => {
  if (isNew || !offer) return { isShow: false as const };
  const { title, content, getReportButtonLabel } = offer;
  return { isShow: true as const, title, content, getReportButtonLabel, toolTip: { text: offer.text || undefined } };
});

export type InspectionOffer = Extract<ReturnType<typeof slCarInspectionWidget>, { isShow: true }>;
export type VeloraInspection = Extract<ReturnType<typeof slVeloraCarInspectionWidget>, { isShow: true }>;
