import { type DateInput, getDateObj } from "@/library/Utils/dates";
import { formatNumber, getPluralWord } from "@/library/Utils/numbers";
import type { CarHistory } from "../history";
import { check } from "./check";
import { HINTS } from "./hints";
import { day, placeOf, rowsOf } from "./rows";
import type { Outcome, ReportRow, Verdict } from "./types";

type Items<Source extends keyof CarHistory> = NonNullable<
  NonNullable<CarHistory[Source]> extends { items?: infer List } ? List : never
>;

const latestFirst = <T>(items: readonly T[], read: (item: T) => ReportRow[]) => ({
  blocks: items.map(read).reverse(),
});
const inOrder = <T>(items: readonly T[], read: (item: T) => ReportRow[]) => ({ blocks: items.map(read) });

/** The second one gets its number: "Залогодатель (имя)2". */
const peopleOf = (people: Items<"pledges">[number]["pledgors"], name: string, type: string) =>
  (people ?? []).flatMap((person, index) => {
    const number = index > 0 ? index + 1 : "";
    if (!person.name) return [];
    return [[`${name}${number}`, person.name] as const, [`${type}${number}`, person.type] as const];
  });

export const checkPledges = ({ pledges }: CarHistory): Outcome =>
  check({
    id: "сollateralHistory",
    title: "История залогов",
    hint: HINTS.pledges,
    source: pledges,
    nothing: "ТC не числится в залоге",
    failed: "Нет данных о залогах",
    count: ({ length }) => ({
      title: `ТC числится в ${length} ${getPluralWord(length, "залоге", "залогах", "залогах")}`,
      status: "bad",
    }),
    content: (items) =>
      latestFirst(items, ({ date, type, number, is_actual, pledgors, pledgees }) =>
        rowsOf([
          ["Дата наложения обременения", day(date)],
          ["Тип события", type],
          ["Номер документа, устанавливающего обременение", number],
          ["Находится ли ТС в залоге?", is_actual ? "Да" : undefined],
          ...peopleOf(pledgors, "Залогодатель (имя)", "Тип залогодателя"),
          ...peopleOf(pledgees, "Имя залогодержателя", "Тип залогодержателя"),
        ]),
      ),
    pending: "Истории залогов",
  });

const ACCIDENTS = {
  excellent: "В ГИБДД нет данных о ДТП",
  good: "В ГИБДД нет данных о ДТП",
  bad: "В ГИБДД есть данные о ДТП",
  question: "Данные о ДТП не получены",
};

export const checkAccidents = ({ accidents }: CarHistory): Outcome =>
  check({
    id: "crash",
    title: "ДТП по данным ГИБДД",
    hint: HINTS.accidents,
    source: accidents,
    nothing: ACCIDENTS.excellent,
    failed: ACCIDENTS.question,
    count: ({ length }) => ({
      title:
        length === 1
          ? "Авто участвовало в ДТП"
          : `В ГИБДД ${length} ${getPluralWord(length, "запись", "записи", "записей")} о ДТП`,
      status: "bad",
    }),
    content: (items) =>
      latestFirst(items, ({ date, number, type, state }) =>
        rowsOf([
          ["Дата", day(date)],
          ["Номер", number],
          ["Тип", type],
          ["Состояние", state],
        ]),
      ),
    summary: ({ status }) => ({ title: ACCIDENTS[status], status }),
    pending: "Истории ДТП",
  });

export const checkTaxis = ({ taxis }: CarHistory): Outcome =>
  check({
    id: "taxiStory",
    title: "История такси",
    hint: HINTS.taxis,
    source: taxis,
    nothing: "ТС не использовалось в качестве такси",
    failed: "Нет данных о такси",
    count: ({ length }) => ({
      title: `${length} ${getPluralWord(length, "лицензия", "лицензии", "лицензий")} такси`,
      status: "bad",
    }),
    content: (items) =>
      latestFirst(items, ({ license, date_start, date_end, region, city, company, vehicle }) =>
        rowsOf([
          ["Статус лицензии", license?.status],
          ["Номер лицензии", license?.number],
          ["Дата получения", day(date_start)],
          ["Дата окончания", day(date_end)],
          ["Регион выдачи", region?.code],
          ["Город выдачи", city?.name],
          ["Юр. лицо получателя", company?.name],
          ["Госномер", vehicle?.grz],
          ["Марка авто", vehicle?.brand?.name],
          ["Модель авто", vehicle?.model?.name],
        ]),
      ),
    summary: (res) => (res.status === "bad" ? { ...res, title: "ТС использовалось в качестве такси" } : res),
    pending: "Истории такси",
  });

const LEASING: Partial<Record<Verdict["status"], string>> = {
  excellent: "ТС не приобреталось в лизинг",
  bad: "Есть договоры лизинга",
};

export const checkLeasings = ({ leasings }: CarHistory): Outcome =>
  check({
    id: "leasingHistory",
    title: "История лизинга",
    hint: HINTS.leasings,
    source: leasings,
    nothing: "Нет договоров лизинга",
    failed: "Нет данных о лизинге",
    count: ({ length }) => ({
      title: `${length} ${getPluralWord(length, "договор", "договора", "договоров")} лизинга`,
      status: "bad",
    }),
    content: (items) =>
      inOrder(items, ({ lessor, date, lessee, inn }) =>
        rowsOf([
          ["Лизингодатель", lessor?.name],
          ["Дата получения", day(date)],
          ["Лизингополучатель", lessee?.name],
          ["ИНН лизингополучателя", inn],
        ]),
      ),
    summary: ({ title, status }) => ({ title: LEASING[status] ?? title, status }),
    pending: "Истории лизинга",
  });

const timeOf = (date: DateInput) => getDateObj(date).getTime();

/** 366 days. */
const YEAR_MS = 31_622_400_000;

/** A card without an end is valid for a year. */
const isValid = ({ date_start, date_end }: Items<"tech_inspections">[number]) =>
  date_end ? timeOf(date_end) > Date.now() : Date.now() - timeOf(date_start) < YEAR_MS;

export const checkInspections = ({ tech_inspections: inspections }: CarHistory): Outcome =>
  check({
    id: "technicalInspection",
    title: "Технический осмотр",
    hint: HINTS.inspections,
    source: inspections,
    failed: "Нет данных о ТО",
    base: "good",
    count: ({ length }) => ({
      title: `${length} ${getPluralWord(length, "запись", "записи", "записей")} о ТО`,
      status: "good",
    }),
    content: (items) =>
      latestFirst(items, ({ date_start, date_end, document, grz }) =>
        rowsOf([
          ["Дата окончания действия диагностической карты", day(date_end)],
          ["Дата начала действия диагностической карты", day(date_start)],
          ["Тип документа", document?.type],
          ["Номер документа", document?.number],
          ["Государственный регистрационный знак", grz],
        ]),
      ),
    summary: (res) =>
      inspections?.items?.some(isValid)
        ? { title: "Есть действующая диагностическая карта", status: "excellent" }
        : res,
    pending: "Технические осмотры",
  });

export const checkCustoms = ({ customs }: CarHistory): Outcome =>
  check({
    id: "customsHistory",
    title: "История по таможне",
    hint: HINTS.customs,
    source: customs,
    failed: "Нет данных по таможне",
    base: "good",
    count: ({ length }) => ({
      title: `${length} ${getPluralWord(length, "таможенная", "таможенные", "таможенных")} декларация`,
      status: "good",
    }),
    content: (items) =>
      latestFirst(items, ({ date, document, organization, price, country_from }) =>
        rowsOf([
          ["Дата получения таможенной декларации", day(date)],
          ["Номер документа (декларации)", document?.number],
          ["Наименование организации", organization],
          ["Декларируемая стоимость ТС", price],
          ["Наименование страны экспортера", country_from],
        ]),
      ),
    pending: "Истории по таможне",
  });

const payment = (isPaid?: boolean) => {
  if (isPaid === undefined) return ["Статус", undefined] as const;
  return isPaid
    ? (["Статус", "Оплачен", { status: "excellent" }] as const)
    : (["Статус", "Не оплачен", { status: "bad" }] as const);
};

export const checkFines = ({ fines }: CarHistory): Outcome =>
  check({
    id: "fine",
    title: "Информация о штрафах",
    hint: HINTS.fines,
    source: fines,
    nothing: "Нет неоплаченных штрафов",
    failed: "Нет данных о штрафах",
    count: (items) =>
      items.some(({ is_paid }) => is_paid === false)
        ? { title: "Есть неоплаченные штрафы", status: "bad" }
        : { title: "Нет неоплаченных штрафов", status: "excellent" },
    content: (items) =>
      inOrder(items, ({ date, amount, is_paid, description }) =>
        rowsOf([
          ["Дата", day(date)],
          ["Сумма", amount?.value && `${formatNumber(amount.value, " ")}\u00A0₽`],
          payment(is_paid),
          ["Статья", description],
        ]),
      ),
    pending: "Истории штрафов",
  });

export const checkRestrictions = ({ restrictions }: CarHistory): Outcome =>
  check({
    id: "limitations",
    title: "Ограничения ГИБДД",
    hint: HINTS.restrictions,
    source: restrictions,
    nothing: "Нет ограничений ГИБДД",
    failed: "Нет данных об ограницениях",
    count: () => ({ title: "Есть ограничения ГИБДД", status: "bad" }),
    content: (items) =>
      inOrder(items, ({ date_start, type, reason, geo, initiator }) =>
        rowsOf([
          ["Начало ограничений", day(date_start)],
          ["Вид ограничения", type],
          ["Основание", reason],
          ["Регион", placeOf(geo)],
          ["Инициатор", initiator?.name],
        ]),
      ),
    pending: "Ограничения авто на регистрационные действия ГИБДД",
  });

function judgeSearch(isWanted: boolean | undefined, hasEntries: boolean): Verdict {
  if (isWanted) return { title: "Автомобиль числится в розыске", status: "bad" };
  if (hasEntries) return { title: "Автомобиль числился в розыске", status: "good" };
  return isWanted === false
    ? { title: "Автомобиль не числится в розыске", status: "excellent" }
    : { title: "Нет данных о розыске", status: "question" };
}

export function checkSearch({ stealings }: CarHistory): Outcome {
  const { source_status: status, is_wanted, items = [] } = stealings ?? {};
  const isAnswered = status === "success" || items.length > 0;
  const res = judgeSearch(is_wanted, items.length > 0);
  const content = inOrder(items, ({ date, geo }) =>
    rowsOf([
      ["Дата", day(date)],
      ["Регион", placeOf(geo)],
    ]),
  );
  return {
    ...(isAnswered && {
      section: { id: "wanted", title: "Розыск", hint: HINTS.search, res, ...content },
      summary: res,
    }),
    ...(status === "pending" && { pending: "Проверка нахождения авто в розыске ГИБДД" }),
  };
}
