import { Color } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { isEmpty } from "@/library/Utils/objects";
import { list, map, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { slAutoInfo, slOpenCar } from "@/store/selectors/cars/openCar";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";

/** One colour, or those of a gradient from left to right. */
const Ground: Shape<string | string[]> = (value) => (Array.isArray(value) ? list(Color)(value) : Color(value));
const Label = record({ text }, { code: text, textColor: Color, backgroundColor: Ground });
/** What the card shows of a car in one place. `text` is markdown. */
export type AutoCardLabel = Of<typeof Label>;

/** What one place shows for the labels of a car. Of several, the first in the list counts. */
interface AutoCardLabelTable<Shown> {
  labelList?: readonly string[];
  labelMap?: Record<string, Shown>;
}
const table = <Shown>(shown: Shape<Shown>): Shape<AutoCardLabelTable<Shown>> =>
  record({}, { labelList: list(text), labelMap: map(shown) });

interface AutoCardLabels {
  galleryLabels?: AutoCardLabelTable<AutoCardLabel>;
  headerLabels?: AutoCardLabelTable<AutoCardLabel>;
  footerLabels?: AutoCardLabelTable<readonly AutoCardLabel[]>;
}
const slGivenLabels = slConstant(
  DictionaryAlias.AutoCardLabels,
  record({}, { galleryLabels: table(Label), headerLabels: table(Label), footerLabels: table(list(Label)) }),
);

const BRIGHT = { backgroundColor: ["#F3FC3E", "#A7FA4E"], textColor: "#283844" };
const GREEN = { backgroundColor: "#E3F4E6", textColor: "#17A131" };
const state = (words: string, backgroundColor: string) => ({ text: words, backgroundColor, textColor: "#FFFFFF" });
const tableOf = <Shown>(labelMap: Record<string, Shown>) => ({ labelList: Object.keys(labelMap), labelMap });

const builtIn: AutoCardLabels = {
  galleryLabels: tableOf({
    ON_ORDER: { text: "Под заказ", ...BRIGHT },
    TRADEIN_DISCOUNT: { text: "Выгода в Trade-in", ...BRIGHT },
    AD_DRAFT: state("Черновик", "#27B89F"),
    AD_CHECK: state("На проверке", "#FF971E"),
    AD_PUBLISHED: state("Опубликовано", "#17A131"),
    AD_BLOCKED: state("Заблокировано", "#FF2E43"),
  }),
  headerLabels: {
    labelList: ["CHERY", "MANUFACTURER_DISCOUNT", "MANUFACTURER_PRICE", "PROFITABLE_PRICE"],
    labelMap: { PROFITABLE_PRICE: { text: "Выгодная цена", ...GREEN } },
  },
  footerLabels: tableOf({
    CHERY: [{ text: "**Цена** от производителя", ...GREEN }],
    MANUFACTURER_DISCOUNT: [{ text: "**Скидка** от производителя", ...GREEN }],
    MANUFACTURER_PRICE: [{ text: "**Спец. цена** от производителя", ...GREEN }],
  }),
};

export const slAutoCardLabels = createSelector(
  [slGivenLabels],
  (given): AutoCardLabels => (given && !isEmpty(given) ? given : builtIn),
);

/** A label counts even where the card doesn't show the badge of the same code. */
const slCodes = createSelector([slAutoInfo], ({ badgeList }) => badgeList.map(({ code }) => code));
const choose = ({ labelList = [] }: AutoCardLabelTable<unknown> = {}, codes: readonly string[]) =>
  labelList.find((code) => codes.includes(code)) ?? "";

/** How it stands with the user's own ad, in the words of all cards. */
const slOwnLabel = createSelector([slOpenCar, slAutoInfo], ({ isAd }, { badgeList: [badge] }) =>
  isAd && badge
    ? { code: badge.code, text: badge.title, textColor: badge.textColor, backgroundColor: badge.color }
    : undefined,
);

/** On the photos. */
export const slAutoCardGalleryLabel = createSelector(
  [slAutoCardLabels, slCodes, slOwnLabel],
  ({ galleryLabels }, codes, ownLabel): AutoCardLabel | undefined =>
    galleryLabels?.labelMap?.[choose(galleryLabels, codes)] ?? ownLabel,
);

/** Beside the price. What has no words of its own here is a good price all the same. */
export const slAutoCardPriceHeaderLabel = createSelector(
  [slAutoCardLabels, slCodes],
  ({ headerLabels }, codes): AutoCardLabel | undefined => {
    const code = choose(headerLabels, codes);
    return code ? (headerLabels?.labelMap?.[code] ?? headerLabels?.labelMap?.PROFITABLE_PRICE) : undefined;
  },
);

const NONE: readonly AutoCardLabel[] = [];
/** Above the breakdown of the price. */
export const slAutoCardFooterLabel = createSelector(
  [slAutoCardLabels, slCodes],
  ({ footerLabels }, codes) => footerLabels?.labelMap?.[choose(footerLabels, codes)] ?? NONE,
);
