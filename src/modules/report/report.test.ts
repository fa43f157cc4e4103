import type { CarReport } from "@/api";
import { makeTestStore } from "@/start/testStore";
import { ReportedCar, slReportsdList } from "@/store/selectors/reports";
import { findFaults } from "../../../server/contract/findFaults";
import { market } from "../../../server/contract/market";
import { GET_SIMPLE_REPORT, INFOCAR_REPORT_OPEN } from "../infocar/types";
import { REPORTS_LOAD_INIT_SUCCESS } from "../reports/types";
import { CarHistory } from "./history";
import { slReport, slReportAutoInfo } from "./selectors";
import { REPORT_INIT_SUCCESS } from "./types";

const done = { source_status: "success" };

function read(report: object, car: object = {}) {
  const store = makeTestStore();
  const received: CarReport = { id: 7, status: "success", created_at: "2024-03-05T12:00:00", report, car };
  store.dispatch({ type: REPORT_INIT_SUCCESS, payload: received });
  store.dispatch({ type: INFOCAR_REPORT_OPEN, payload: { targetIdReport: "7" } });
  return { ...slReport(store.getState()), auto: slReportAutoInfo(store.getState()) };
}

/** Some texts hold their й in two signs. */
const lineOf = ({ sections, summary, awaited }: ReturnType<typeof read>) =>
  [
    sections[0] && `${sections[0].res.title} (${sections[0].res.status})`,
    summary[0] && `${summary[0].title} (${summary[0].status})`,
    awaited[0],
  ].map((line) => line?.normalize());

const YEAR_MS = 365 * 24 * 3600 * 1000;
const ago = (years: number) => new Date(Date.now() - years * YEAR_MS).toISOString();

test.each<[source: string, answer: object, ...lines: (string | undefined)[]]>([
  ["pledges", { ...done }, "ТC не числится в залоге (excellent)", "ТC не числится в залоге (excellent)"],
  ["pledges", { ...done, items: [{}, {}] }, "ТC числится в 2 залогах (bad)", "ТC числится в 2 залогах (bad)"],
  ["pledges", { source_status: "pending" }, undefined, undefined, "Истории залогов"],
  ["accidents", { ...done, items: [{}] }, "Авто участвовало в ДТП (bad)", "В ГИБДД есть данные о ДТП (bad)"],
  [
    "accidents",
    { ...done, items: [{}, {}, {}, {}, {}] },
    "В ГИБДД 5 записей о ДТП (bad)",
    "В ГИБДД есть данные о ДТП (bad)",
  ],
  [
    "accidents",
    { source_status: "error" },
    "Данные о ДТП не получены (question)",
    "Данные о ДТП не получены (question)",
  ],
  ["taxis", { ...done, items: [{}] }, "1 лицензия такси (bad)", "ТС использовалось в качестве такси (bad)"],
  ["leasings", { ...done, items: [{}, {}] }, "2 договора лизинга (bad)", "Есть договоры лизинга (bad)"],
  ["leasings", { ...done }, "Нет договоров лизинга (excellent)", "ТС не приобреталось в лизинг (excellent)"],
  [
    "tech_inspections",
    { ...done, items: [{ date_end: ago(0.1) }, { date_start: ago(1.1) }] },
    "2 записи о ТО (good)",
    "2 записи о ТО (good)",
  ],
  [
    "tech_inspections",
    { ...done, items: [{ date_start: ago(0.8) }] },
    "1 запись о ТО (good)",
    "Есть действующая диагностическая карта (excellent)",
  ],
  [
    "tech_inspections",
    { ...done, items: [{ date_start: Date.parse(ago(0.8)), date_end: Date.parse(ago(-0.1)) }] },
    "1 запись о ТО (good)",
    "Есть действующая диагностическая карта (excellent)",
  ],
  ["customs", { ...done }],
  ["customs", { ...done, source_status: "__proto__" }],
  [
    "fines",
    { ...done, items: [{ is_paid: true }, {}] },
    "Нет неоплаченных штрафов (excellent)",
    "Нет неоплаченных штрафов (excellent)",
  ],
  [
    "fines",
    { ...done, items: [{ is_paid: false }] },
    "Есть неоплаченные штрафы (bad)",
    "Есть неоплаченные штрафы (bad)",
  ],
  [
    "restrictions",
    { source_status: "error" },
    "Нет данных об ограницениях (question)",
    "Нет данных об ограницениях (question)",
  ],
  // Nobody may take a missing answer for a good one.
  ["stealings", { ...done }, "Нет данных о розыске (question)", "Нет данных о розыске (question)"],
  [
    "stealings",
    { ...done, is_wanted: false },
    "Автомобиль не числится в розыске (excellent)",
    "Автомобиль не числится в розыске (excellent)",
  ],
  [
    "stealings",
    { ...done, is_wanted: false, items: [{}] },
    "Автомобиль числился в розыске (good)",
    "Автомобиль числился в розыске (good)",
  ],
  ["stealings", { source_status: "error" }],
  [
    "mileages",
    { ...done, items: [{ value: 10000 }, { value: 50000 }, { value: 45000 }] },
    "Последний пробег: 45 000 км (bad)",
    "Последний пробег: 45 000 км (bad)",
  ],
  [
    "utilizations",
    { ...done, was_utilized: true },
    "Автомобиль был утилизирован (bad)",
    "Есть данные об утилизации (bad)",
  ],
  ["utilizations", { source_status: "pending" }, undefined, undefined, "Утилизация"],
  [
    "vehicle",
    { source_status: "error", vin: { is_checksum_validated: false } },
    "Проверка контрольного символа VIN не пройдена (bad)",
    "Проверка контрольного символа VIN не пройдена (bad)",
  ],
])("%s %j", (source, answer, ...[section, summary, awaited]) => {
  expect(lineOf(read({ [source]: answer }))).toEqual([section, summary, awaited]);
});

test("owners follow one another, whichever of them the server names first", () => {
  const periods = [
    { date_start: "2015-01-01", date_end: "2018-01-01", owner: { type: "Юридическое лицо" } },
    { date_start: "2018-01-01", date_end: "2021-03-01", owner: { type: "Физическое лицо" } },
  ];
  for (const items of [periods, periods.toReversed()]) {
    const [section] = read({ ownerships: { ...done, items } }).sections;
    expect(section?.res.title).toBe("2 владелеца по ПТС\nСрок эксплуатации: 6 лет 2 мес.");
  }
  expect(read({ ownerships: { ...done, items: periods } }).sections[0]?.story?.[1]).toMatchObject({
    title: "2. Физическое лицо",
    date: "01.01.2018 — 01.03.2021 (3 года 2 месяца)",
  });
});

test("a report tells its day, and comes after newer ones, whether it says when in words or in milliseconds", () => {
  const store = makeTestStore();
  const times = ["2024-03-05T12:00:00Z", Date.UTC(2024, 4, 9, 12), "2024-04-07T12:00:00Z"];
  const reports = Object.fromEntries(times.map((created_at, id) => [id, { id, status: "success", created_at }]));
  store.dispatch({ type: REPORTS_LOAD_INIT_SUCCESS, payload: { reports } });
  store.dispatch({ type: INFOCAR_REPORT_OPEN, payload: { targetIdReport: "1" } });
  expect(slReport(store.getState()).main.date).toBe("09.05.2024");
  const days = ["09.05.2024", "07.04.2024", "05.03.2024"];
  expect(slReportsdList(store.getState()).map(({ date }) => date)).toEqual(days.map((day) => `Дата проверки: ${day}`));
});

test("of the free reports the latest hundred stay", () => {
  const store = makeTestStore();
  const look = (reportId: number) =>
    store.dispatch({ type: GET_SIMPLE_REPORT, payload: { uuid: `u${reportId}`, reportId, report: {}, car: {} } });
  for (let id = 1; id <= 100; id += 1) look(id);
  look(1);
  look(101);
  const { reports, carReport } = store.getState().report;
  expect([Object.keys(reports).length, Object.keys(carReport).length]).toEqual([100, 100]);
  expect([reports[1]?.id, reports[2], reports[101]?.id]).toEqual([1, undefined, 101]);
});

test("nothing that the servers tell of a car's past is lost, whatever they leave out", async () => {
  const { whole, forms } = market.getUserReport;
  const faults = await findFaults({ whole, forms, needs: ["report.mileages.items[].value"] }, async (answer) => {
    const { report, car, ...others } = answer as CarReport;
    return { ...others, report: CarHistory(report), car: ReportedCar(car) };
  });
  expect(faults).toEqual([]);
});

test("the papers say where the seller's words differ from them", () => {
  const vehicle = {
    ...done,
    pts: { number: "77 АА 1", has_duplicate: true },
    grz: { number: "А123ВС77" },
    brand: { name: "Лада" },
    model: { name: "ВЕСТА" },
    year: 2019,
  };
  const { papers, summary, main, auto } = read(
    { vehicle },
    { brand: { name: "Киа" }, model: { name: "Веста" }, year: 2019 },
  );
  expect(papers).toContainEqual(
    expect.objectContaining({ title: "Марка и модель", value: "Лада ВЕСТА", comment: "В объявлении указано «Киа»" }),
  );
  expect(papers.find(({ title }) => title === "Год выпуска")?.comment).toBeUndefined();
  expect(papers.at(-1)).toMatchObject({ title: "Была ли замена ПТС?", value: "Да" });
  expect(summary[0]).toEqual({ title: "Дубликат ПТС: 77 АА 1", status: "bad" });
  expect(main).toEqual({ vin: "", date: "05.03.2024", carNumber: "А 123 ВС | 77" });
  expect(auto.name).toBe("Киа Веста");
});
