import { type DateInput, getDateObj, getRangeDate } from "@/library/Utils/dates";
import { formatNumber, getPluralWord } from "@/library/Utils/numbers";
import type { CarHistory } from "../history";
import { check } from "./check";
import { HINTS } from "./hints";
import { day } from "./rows";
import type { Outcome, Verdict } from "./types";

const inKilometres = (value: number) => `${formatNumber(value, " ")} км`;

export const checkMileages = ({ mileages }: CarHistory): Outcome =>
  check({
    id: "runs",
    title: "Пробеги",
    hint: HINTS.mileages,
    source: mileages,
    failed: "Нет данных о пробеге",
    base: "good",
    count(items) {
      const last = items.at(-1)?.value ?? 0;
      const highest = Math.max(...items.map(({ value }) => value));
      // A car that has driven less than before was turned back.
      return { title: `Последний пробег: ${inKilometres(last)}`, status: last < highest ? "bad" : "good" };
    },
    content: (items) => ({
      story: items.map(({ value, date }, id) => ({ id, title: inKilometres(value), date: day(date) })).reverse(),
    }),
    pending: "Истории пробегов",
  });

const numbered = (index: number, title = "") => `${index + 1}. ${title}`;

export const checkPlaces = ({ registrations }: CarHistory): Outcome =>
  check({
    id: "geography",
    title: "География эксплуатации",
    hint: HINTS.places,
    source: registrations,
    failed: "Нет данных о географии эксплуатации ",
    base: "good",
    count: ({ length }) => ({
      title: `${length} ${getPluralWord(length, "регион", "региона", "регионов")} эксплуатации`,
      status: "good",
    }),
    content: (items) => ({
      story: items.map(({ owner, date_start, geo }, id) => ({
        id,
        title: numbered(id, owner?.type),
        date: day(date_start),
        comment: geo?.city?.name || geo?.region?.name,
      })),
    }),
    pending: "География эксплуатации",
  });

const yearsOf = (count: number) => `${count} ${getPluralWord(count, "год", "года", "лет")}`;

const timeOf = (date: DateInput) => getDateObj(date).getTime() || Date.now();

/** "2 года 1 месяц 25 дней", without what is zero. */
function spanOf(from: DateInput, to: DateInput): string {
  const { year, month, day: days } = getRangeDate(from, to);
  return [
    year > 0 && yearsOf(year),
    month > 0 && `${month} ${getPluralWord(month, "месяц", "месяца", "месяцев")}`,
    days > 0 && `${days} ${getPluralWord(days, "день", "дня", "дней")}`,
  ]
    .filter(Boolean)
    .join(" ");
}

export const checkOwners = ({ ownerships }: CarHistory): Outcome =>
  check({
    id: "ownershipPeriods",
    title: "Периоды владения",
    hint: HINTS.owners,
    source: ownerships,
    failed: "Нет данных о периодах владения",
    base: "good",
    count(items) {
      const { length } = items;
      const times = items.map(({ date_start, date_end = Date.now() }) => [date_start, date_end].map(timeOf));
      const { year, month } = getRangeDate(Math.min(...times.flat()), Math.max(...times.flat()));
      const owners = getPluralWord(length, "владелец", "владелеца", "владелецев");
      return {
        title: `${length} ${owners} по ПТС\nСрок эксплуатации: ${yearsOf(year)} ${month} мес.`,
        status: "good",
      };
    },
    content: (items) => ({
      story: items.map(({ owner, date_start, date_end, description }, id) => {
        const span = spanOf(date_start, date_end ?? new Date());
        const end = date_end ? day(date_end) : "по настоящее время";
        return {
          id,
          title: numbered(id, owner?.type),
          date: `${day(date_start)} — ${end}${span && ` (${span})`}`,
          comment: description,
        };
      }),
    }),
    pending: "Периоды владения",
  });

/** A check that is a single answer. */
const single = (id: string, title: string, hint: string, res?: Verdict, summary = res): Outcome =>
  res ? { section: { id, title, hint, res }, summary } : {};

export function checkDisposal({ utilizations }: CarHistory): Outcome {
  const { source_status: status, was_utilized: wasUtilized } = utilizations ?? {};
  const about = ["disposal", "Утилизация", HINTS.disposal] as const;
  if (status === "pending") return { pending: "Утилизация" };
  if (status === "error") return single(...about, { title: "Нет данных об утилизации", status: "question" });
  if (status !== "success" || wasUtilized === undefined) return {};
  return wasUtilized
    ? single(
        ...about,
        { title: "Автомобиль был утилизирован", status: "bad" },
        { title: "Есть данные об утилизации", status: "bad" },
      )
    : single(...about, { title: "Данные об утилизации не обнаружены", status: "excellent" });
}

const judge = (isGood: boolean | undefined, good: string, bad: string): Verdict | undefined => {
  if (isGood === undefined) return undefined;
  return isGood ? { title: good, status: "excellent" } : { title: bad, status: "bad" };
};

export function checkDesign({ vehicle }: CarHistory): Outcome {
  const wasModified = vehicle?.was_modified;
  const isOriginal = wasModified === undefined ? undefined : !wasModified;
  const res = judge(isOriginal, "Изменений в конструкции ТС нет", "Есть изменениия в конструкции ТС");
  return single("designChange", "Изменение конструкции ТС", HINTS.design, res);
}

export function checkVin({ vehicle }: CarHistory): Outcome {
  const text = "Проверка контрольного символа VIN ";
  const res = judge(vehicle?.vin?.is_checksum_validated, `${text}пройдена`, `${text}не пройдена`);
  return single("vinControlCharacter", "Контрольный символ VIN", HINTS.vin, res);
}
