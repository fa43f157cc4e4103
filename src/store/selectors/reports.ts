import type { CarReport } from "@/api/records";
import { getDate, getDateObj } from "@/library/Utils/dates";
import { number, type Of, record, text } from "@/library/Utils/shapes";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

const named = record({}, { name: text });

/** The car of a report as its seller describes it. */
export const ReportedCar = record(
  {},
  {
    uuid: text,
    brand: named,
    model: named,
    generation: named,
    year: number,
    image: record({}, { url_preview: text, url_original: text }),
    body: named,
    color: named,
    engine: named,
    drive: named,
  },
);
export type ReportedCar = Of<typeof ReportedCar>;

export const photoOfReported = ({ image }: ReportedCar) => image?.url_preview || image?.url_original;
export const nameOfReported = ({ brand, model, generation }: ReportedCar) =>
  [brand?.name, model?.name, generation?.name].filter(Boolean).join(" ");

const timeOf = ({ created_at }: CarReport) => (created_at ? getDateObj(created_at).getTime() : 0);

const READY = ["success", "pending"];

/** The reports that can be opened, the latest first. */
export const slReportsdList = createSelector([({ report }: RootState) => report.reports], (reports) =>
  Object.values(reports)
    .filter(({ status = "" }) => READY.includes(status))
    .sort((first, second) => timeOf(second) - timeOf(first))
    .map(({ id, status, created_at, car: about }) => {
      const car = ReportedCar(about) ?? {};
      return {
        id,
        status,
        name: [nameOfReported(car), car.year].filter(Boolean).join(", "),
        date: `Дата проверки: ${getDate(created_at, "DD.MM.YYYY")}`,
        photo: photoOfReported(car),
      };
    }),
);
export type ReportListItem = ReturnType<typeof slReportsdList>[number];
