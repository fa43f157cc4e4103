import type { ReportedCar } from "@/store/selectors/reports";
import type { Vehicle } from "../history";
import { rowsOf } from "./rows";
import type { ReportRow, Verdict } from "./types";

const isSame = (first: string | number, second: string | number) =>
  String(first).toLowerCase() === String(second).toLowerCase();

/** A buyer must know where the seller's words differ from the papers, which are often written in capitals. */
function compare(registered?: string | number, advertised?: string | number) {
  return advertised && registered && !isSame(registered, advertised)
    ? { comment: `В объявлении указано «${advertised}»` }
    : undefined;
}

function compareName({ brand, model }: Vehicle, car: ReportedCar) {
  const isOther = (registered?: string, advertised?: string) => Boolean(compare(registered, advertised));
  const advertised = [
    isOther(brand?.name, car.brand?.name) && car.brand?.name,
    isOther(model?.name, car.model?.name) && car.model?.name,
  ].filter(Boolean);
  return advertised.length > 0 ? { comment: `В объявлении указано «${advertised.join(" ")}»` } : undefined;
}

const ownersPlace = ({ owner }: Vehicle) =>
  [
    owner?.geo?.region?.name && `регион (область):${owner.geo.region.name}`,
    owner?.geo?.city?.name && `город (село):${owner.geo.city.name}`,
  ]
    .filter(Boolean)
    .join(",");

/** The papers of the car. */
export function readPapers(vehicle: Vehicle, car: ReportedCar): ReportRow[] {
  const { pts, sts, vin, grz, brand, model, body, color, year, engine, weight, drive } = vehicle;
  const isReplaced = pts?.has_duplicate;
  return rowsOf([
    ["Номер ПТС (паспорт ТС)", pts?.number],
    ["Номер СТС (свидетельства регистрации ТС)", sts?.number],
    ["VIN код", vin?.number],
    ["Гос.рег.знак (ГРЗ)", grz?.number],
    ["Марка и модель", [brand?.name, model?.name].filter(Boolean).join(" "), compareName(vehicle, car)],
    ["Тип кузова ТС", body?.name, compare(body?.name, car.body?.name)],
    ["Цвет кузова", color?.raw_name, compare(color?.raw_name, car.color?.name)],
    ["Тип цвета кузова", color?.name],
    ["Год выпуска", year, compare(year, car.year)],
    ["Тип топлива", engine?.name, compare(engine?.name, car.engine?.name)],
    ["Номер двигателя", engine?.number],
    ["Объем двигателя", engine?.volume],
    ["Модель двигателя", engine?.model],
    ["Мощность в ЛС", engine?.power?.hp],
    ["Мощность в кВ", engine?.power?.kw],
    ["Разрешенная макс. масса", weight?.max],
    ["Масса без нагрузки", weight?.netto],
    ["Тип привода", drive?.name, compare(drive?.name, car.drive?.name)],
    ["Расположение руля", vehicle.steering_wheel?.name],
    ["Код категории ТС", vehicle.category?.code],
    ["Гео-данные владельца (техники)", ownersPlace(vehicle)],
    ["Дата выдачи СТС", sts?.date],
    ["Дата выдачи паспорта ТС", pts?.date],
    ["Была ли замена ПТС?", isReplaced === null ? undefined : isReplaced ? "Да" : "Нет"],
  ]);
}

export function judgePapers({ pts }: Vehicle): Verdict | undefined {
  if (!pts?.number) return undefined;
  return pts.has_duplicate
    ? { title: `Дубликат ПТС: ${pts.number}`, status: "bad" }
    : { title: `Оригинал ПТС: ${pts.number}`, status: "excellent" };
}
