import dayjs, { type ConfigType } from "dayjs";
import "dayjs/locale/ru";
import timezone from "dayjs/plugin/timezone";
import utc from "dayjs/plugin/utc";
import { I } from "../I";

dayjs.locale("ru");

export { dayjs };
export type DateInput = ConfigType;

const FORMAT = "DD MMM YYYY";

/** null is an invalid date; the date library would take undefined for today. */
const read = (date: DateInput) => dayjs(date ?? null);

/** An empty text for an invalid date. */
export function getDate(date: DateInput, format = FORMAT): string {
  const day = read(date);
  return day.isValid() ? day.format(format) : "";
}

export const getDateObj = (date: DateInput): Date => read(date).toDate();

/** How long ago a date is, in calendar terms. With `isExact` only today and yesterday have a word. */
export function getDateText(date: DateInput, isExact = false, format = FORMAT): string {
  const day = read(date);
  const today = dayjs();
  const isYear = day.year() === today.year();
  const isMonth = isYear && day.month() === today.month();

  if (isMonth && day.date() === today.date()) return I.text("Сегодня");
  if (day.isSame(today.subtract(1, "day"), "day")) return I.text("Вчера");
  if (isExact) return getDate(date, format);
  if (isMonth && day.date() > today.date() - 7) return I.text("На прошлой неделе");
  if (isMonth) return I.text("В этом месяце");
  if (isYear && day.month() === today.month() - 1) return I.text("В прошлом месяце");
  if (isYear) return I.text("В этом году");
  if (day.year() === today.year() - 1) return I.text("В прошлом году");
  return I.text("Ушел в подполье");
}

/** The span between two dates, with months of 30 days. All zeros when one of them is invalid. */
export function getRangeDate(
  from: DateInput,
  to: DateInput = new Date(),
): { year: number; month: number; day: number } {
  const start = read(from);
  const end = read(to);
  if (!start.isValid() || !end.isValid()) return { year: 0, month: 0, day: 0 };
  const days = end.date() - start.date();
  const months = end.month() - start.month() - (days < 0 ? 1 : 0);
  return {
    year: end.year() - start.year() - (months < 0 ? 1 : 0),
    month: months < 0 ? months + 12 : months,
    day: days < 0 ? days + 30 : days,
  };
}

export function isSameDay(first: DateInput, second: DateInput): boolean {
  const day = read(first);
  return day.isValid() && day.isSame(read(second), "day");
}

export const isDate = (value: DateInput): boolean => Boolean(value) && dayjs(value).isValid();

dayjs.extend(utc);
dayjs.extend(timezone);

/** `timeZone.guess()` reads the name of the device's current zone. */
export const timeZone = dayjs.tz;
