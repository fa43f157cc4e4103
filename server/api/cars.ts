import type { Account } from "../data/accounts";
import { listReport, writeFreeReport, writeReport } from "../data/reports";
import { anonymous, type Family, personal } from "../endpoint";
import { filled, list, number, optional, shaped, text } from "../input";
import { Refusal } from "../refusal";

const MAX_COMPLAINTS = 3;

const reasons = [
  ["Автомобиль уже продан", false, false],
  ["Неверная цена", true, false],
  ["Фотографии другого автомобиля", true, false],
  ["Продавец не отвечает", false, false],
  ["Мошенничество", true, true],
  ["Другая причина", true, true],
].map(([name, is_description_allowed, is_description_required], index) => ({
  id: index + 1,
  name,
  is_description_allowed,
  is_description_required: is_description_required || undefined,
}));

/** Every second report tells times in milliseconds. */
const timed = <Report extends { id: number }>(report: Report): unknown =>
  report.id % 2 > 0
    ? JSON.parse(JSON.stringify(report), (_name, value) =>
        typeof value === "string" && /^\d{4}-\d\d-\d\dT/.test(value) ? Date.parse(value) : value,
      )
    : report;

const statusOf = (carId: number, { pendingReport }: Account) => (carId === pendingReport ? "pending" : "success");

export const cars: Family = {
  "/favorites/getFavoriteCars": personal({}, (_input, { favourites }) => ({
    cars: favourites.size > 0 ? [...favourites].map((id) => ({ id })) : undefined,
  })),
  "/favorites/addFavoriteCar": personal({ cars_ids: optional(list(number)) }, ({ cars_ids = [] }, { favourites }) => {
    for (const id of cars_ids) favourites.add(id);
  }),
  "/favorites/removeFavoriteCar": personal({ car_id: number }, ({ car_id }, { favourites }) => {
    favourites.delete(car_id);
  }),

  "/autohistory/getUserReports": personal({}, (_input, account, { world }) => {
    const reported = world.cars.filter((car) => account.reportedCars.includes(car.id));
    const reports = reported.map((car) => timed(listReport(car, statusOf(car.id, account))));
    return { reports: reports.length > 0 ? reports : undefined };
  }),

  "/autohistory/getUserReport": personal({ report_id: number }, ({ report_id }, account, { world }) => {
    const car = world.cars.find((each) => each.id === report_id);
    if (!car || !account.reportedCars.includes(car.id)) throw new Refusal(404, "ReportNotFound");
    return timed(writeReport(car, statusOf(car.id, account)));
  }),

  "/autohistory/getCarReport": anonymous({ uuid: optional(filled) }, ({ uuid }, { world }) => {
    const car = world.cars.find((each) => each.uuid === uuid);
    if (!car || car.is_new) throw new Refusal(404, "ReportNotFound");
    return timed(writeFreeReport(car));
  }),

  "/carfeedback/getComplaintReasons": personal({}, () => ({ reasons })),
  "/carfeedback/createCarComplaint": personal(
    { car_uuid: text, reasons: list(shaped({ id: number, description: text })) },
    ({ car_uuid, reasons: given }, { complaints }, { world }) => {
      if (!world.cars.some(({ uuid }) => uuid === car_uuid)) throw new Refusal(404, "CarNotFound");
      const isExplained = given.every(({ id, description }) => {
        const reason = reasons.find((each) => each.id === id);
        return reason && (description || !reason.is_description_required);
      });
      if (given.length === 0 || !isExplained) throw new Refusal(400, "InvalidArgument");
      if (complaints.has(car_uuid)) throw new Refusal(409, "AlreadyComplained");
      if (complaints.size >= MAX_COMPLAINTS) throw new Refusal(429, "ComplaintsLimitExceeded");
      complaints.add(car_uuid);
    },
  ),
};
