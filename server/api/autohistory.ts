import { listReport, writeFreeReport, writeReport } from "../data/reports";
import { endpoint, type Family, personal } from "../endpoint";
import { id, optional, text } from "../input";
import { Refusal } from "../refusal";

export const autohistory: Family = {
  "/autohistory/getUserReports": personal({}, (_input, { reportedCars }, { world }) => ({
    reports: world.cars
      .filter((car) => reportedCars.includes(car.id))
      .map((car) => listReport(car, statusOf(car.id, reportedCars))),
  })),

  "/autohistory/getUserReport": personal({ report_id: id }, ({ report_id }, { reportedCars }, { world }) => {
    const car = world.cars.find((each) => each.id === Number(report_id));
    if (!car || !reportedCars.includes(car.id)) throw new Refusal(404, "ReportNotFound");
    return writeReport(car, statusOf(car.id, reportedCars));
  }),

  "/autohistory/getCarReport": endpoint({ uuid: optional(text) }, ({ uuid }, { world }) => {
    const car = world.cars.find((each) => each.uuid === uuid);
    if (!car || car.is_new) throw new Refusal(404, "ReportNotFound");
    return writeFreeReport(car);
  }),
};

/** Some sources of the latest report have not answered yet. */
const statusOf = (carId: number, reportedCars: readonly number[]) =>
  reportedCars.length > 1 && reportedCars.at(-1) === carId ? "pending" : "success";
