import { I } from "@/library/I";
import { type DateInput, getDate } from "@/library/Utils/dates";
import type { ReportRow, SectionStatus } from "./types";

export const day = (date: DateInput): string => getDate(date, "DD.MM.YYYY");

type Value = string | number | undefined;
type Entry = readonly [title: string, value: Value, more?: { comment?: string; status?: SectionStatus }];

/** Rows without a value say nothing. */
export const rowsOf = (entries: readonly Entry[]): ReportRow[] =>
  entries.flatMap(([title, value, more], id) =>
    value ? [{ id, title: I.text(title), value: String(value), ...more }] : [],
  );

export const placeOf = ({ city, region }: { city?: { name?: string }; region?: { name?: string } } = {}) =>
  city?.name ? `город ${city.name}` : region?.name;
