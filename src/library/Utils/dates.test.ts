import { getDate, getDateText, getRangeDate, isDate, isSameDay, timeZone } from "./dates";

afterEach(() => jest.useRealTimers());

test.each([
  ["2024-03-15", "2024-03-15T23:59", "Сегодня"],
  ["2024-03-15", "2024-03-14", "Вчера"],
  ["2024-03-02", "2024-03-01", "Вчера"],
  ["2024-03-01", "2024-02-29", "Вчера"],
  ["2024-03-01", "2024-02-28", "В прошлом месяце"],
  ["2024-03-15", "2024-03-09", "На прошлой неделе"],
  ["2024-03-15", "2024-03-08", "В этом месяце"],
  ["2024-03-15", "2024-01-31", "В этом году"],
  ["2024-01-01", "2023-12-31", "Вчера"],
  ["2024-01-15", "2023-12-31", "В прошлом году"],
  ["2024-01-15", "2022-12-31", "Ушел в подполье"],
])("on %s, %s is %p", (today, date, expected) => {
  jest.useFakeTimers({ now: new Date(`${today}T12:00`) });
  expect(getDateText(date)).toBe(expected);
});

test("dates are written in Russian; with the exact flag only today and yesterday have a word", () => {
  jest.useFakeTimers({ now: new Date("2024-03-15T12:00") });
  expect(getDate("2024-05-05T10:07", "dddd, D MMMM HH:mm")).toBe("воскресенье, 5 мая 10:07");
  expect([getDate("2024-03-05"), getDate(new Date(2021, 0, 31))]).toEqual(["05 мар. 2024", "31 янв. 2021"]);
  expect([getDateText("2024-03-14", true), getDateText("2024-03-12", true, "DD.MM.YYYY")]).toEqual([
    "Вчера",
    "12.03.2024",
  ]);
});

test.each([
  ["2024-01-31", "2024-03-01", { year: 0, month: 1, day: 0 }],
  ["2020-12-15", "2024-03-20", { year: 3, month: 3, day: 5 }],
  ["2023-12-20", "2024-01-10", { year: 0, month: 0, day: 20 }],
  ["2023-03-15", undefined, { year: 1, month: 0, day: 0 }],
  [undefined, "2024-03-01", { year: 0, month: 0, day: 0 }],
])("from %s to %s are %p", (from, to, expected) => {
  jest.useFakeTimers({ now: new Date("2024-03-15T12:00") });
  expect(getRangeDate(from, to)).toEqual(expected);
});

test("what is missing or no date is no day", () => {
  const none = [undefined, null, "", "нет"];
  expect(none.map((date) => [getDate(date), isDate(date), isSameDay(date, date)])).toEqual(
    none.map(() => ["", false, false]),
  );
  expect([isSameDay("2024-03-15", "2024-03-15T23:59"), isSameDay("2024-03-15", "2024-03-16")]).toEqual([true, false]);
  expect(timeZone.guess()).toBe(Intl.DateTimeFormat().resolvedOptions().timeZone);
});
