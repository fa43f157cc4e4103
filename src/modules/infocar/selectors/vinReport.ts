import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp } from "@/library/constants/places";
import { I } from "@/library/I";
import { images } from "@/library/theme";
import type { ImageSource } from "@/library/UI/Image";
import { addFromLabel, inRoubles } from "@/library/Utils/cars";
import { getDate } from "@/library/Utils/dates";
import { getPluralWord } from "@/library/Utils/numbers";
import { ownValue } from "@/library/Utils/objects";
import { list, number, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { slDescribed } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** Something that a report tells or will tell. */
export interface ReportRow {
  id: string;
  text: string;
  image: ImageSource;
}

/** A source without a list has told nothing, which is not the same as an empty one. */
const items: Shape<unknown[]> = (value) => (Array.isArray(value) ? value : undefined);
const Source = record({}, { source_status: text, items });
const History = record({}, { ownerships: Source, accidents: Source });

const found = ({ source_status, items }: Of<typeof Source> = {}) => (source_status === "success" ? items : undefined);
const getNumberOfOwners = ({ ownerships }: Of<typeof History>) => found(ownerships)?.length ?? 0;
const isCarCrashFree = ({ accidents }: Of<typeof History>) => found(accidents)?.length === 0;
const getOwnerPlural = (count: number) => getPluralWord(count, "владелец", "владельца", "владельцев");

/** What the free report of the open car says, if there is one already. */
const slFreeReport = createSelector(
  [({ searcher }: RootState) => searcher.openCar.uuid, ({ report }: RootState) => report],
  (uuid = "", { carReport, reports }) => {
    const id = ownValue(carReport, uuid);
    const report = id === undefined ? undefined : ownValue(reports, String(id));
    const history = History(report?.report) ?? {};
    const owners = getNumberOfOwners(history);
    return {
      date: getDate(report?.created_at, "DD.MM.YYYY"),
      isWithoutCrash: isCarCrashFree(history),
      owners,
      ownersText: owners > 0 ? I.text(`${owners} ${getOwnerPlural(owners)} по ПТС`) : "",
    };
  },
);

const OWNERS = I.text("Данные о владельцах");
const ACCIDENTS = I.text("Информация о ДТП");
const MANY_OWNERS = 3;

const slIsNew = ({ searcher }: RootState): boolean => Boolean(searcher.openCar.is_new);

const slCommon = slDescribed(
  DictionaryAlias.WidgetCheckVin,
  record(
    {},
    {
      title: text,
      price: text,
      discount: record({}, { full_price: text, percent: number }),
      card_types: list(record({ title: text }, { icon_url: text })),
      text,
      link: text,
    },
  ),
);

/** The paid check of a used car, and what the free one says. */
export const slVinReportWidget = createSelector(
  [slIsNew, slCommon, slFreeReport],
  (isNew, offer, { date, isWithoutCrash, owners, ownersText }) => {
    if (isNew || !offer) return { isShow: false as const };
    const { title, price = "", discount = {}, card_types = [], link } = offer;
    const unknown = (id: string, question: string): ReportRow => ({
      id,
      text: question,
      image: images.IC_VIN_QUESTION,
    });
    const key = owners < MANY_OWNERS ? images.IC_VIN_KEY_OK : images.IC_VIN_KEY;
    return {
      isShow: true as const,
      title: title || I.text("Проверка по VIN"),
      price: inRoubles(price),
      oldPrice: discount.full_price,
      discountPercent: discount.percent,
      date,
      isWithoutCrash,
      ownerInfo: ownersText ? { id: "0", text: ownersText, image: key } : undefined,
      data: [
        ...(ownersText ? [] : [unknown("0", OWNERS)]),
        ...(isWithoutCrash ? [] : [unknown("1", ACCIDENTS)]),
        ...card_types.map((type, place) => ({
          id: `${place} ${type.title}`,
          text: type.title,
          image: { uri: type.icon_url },
        })),
      ],
      toolTip: { text: offer.text || undefined, link: addFromLabel(link, PlaceApp.infocar) },
    };
  },
);

const slVelora = slDescribed(
  DictionaryAlias.CheckVinVeloraCar,
  record({}, { title: text, basicReportRows: list(record({ title: text })), getReportButtonLabel: text, text }),
);

/** The report of the product's own car, which costs nothing. */
export const slVeloraCarVinReport = createSelector(
  [slIsNew, slVelora, slFreeReport],
  (isNew, offer, { date, isWithoutCrash, ownersText }) => {
    if (isNew || !offer) return { isShow: false as const };
    const { title, basicReportRows = [], getReportButtonLabel } = offer;
    const included = (id: string, content: string): ReportRow => ({ id, text: content, image: images.IC_OK_ROUND });
    return {
      isShow: true as const,
      title,
      reportCreatedDate: date,
      isWithoutCrash,
      basicReportRows: [
        ownersText ? { id: "0", text: ownersText, image: images.IC_VIN_KEY_OK } : included("0", OWNERS),
        ...(isWithoutCrash ? [] : [included("1", ACCIDENTS)]),
        ...basicReportRows.map((row, place) => included(`${place} ${row.title}`, row.title)),
      ],
      toolTip: { text: offer.text || undefined },
      getReportButtonLabel,
    };
  },
);

export type VinReport = Extract<ReturnType<typeof slVinReportWidget>, { isShow: true }>;
export type VeloraVinReport = Extract<ReturnType<typeof slVeloraCarVinReport>, { isShow: true }>;
