import type { CarReport } from "@/api";
import { images } from "@/library/theme";
import type { ImageSource } from "@/library/UI/Image";
import { getDRZ } from "@/library/Utils/text";
import { createSelector } from "@/store/selectors/createSelector";
import { nameOfReported, photoOfReported, ReportedCar } from "@/store/selectors/reports";
import type { RootState } from "@/store/types";
import { CarHistory, type Vehicle } from "./history";
import {
  checkAccidents,
  checkCustoms,
  checkFines,
  checkInspections,
  checkLeasings,
  checkPledges,
  checkRestrictions,
  checkSearch,
  checkTaxis,
} from "./view/events";
import { judgePapers, readPapers } from "./view/registration";
import { day } from "./view/rows";
import { checkDesign, checkDisposal, checkMileages, checkOwners, checkPlaces, checkVin } from "./view/timelines";

/** In the order in which the report tells them. */
const CHECKS = [
  checkPledges,
  checkAccidents,
  checkTaxis,
  checkMileages,
  checkPlaces,
  checkOwners,
  checkLeasings,
  checkDisposal,
  checkDesign,
  checkInspections,
  checkVin,
  checkCustoms,
  checkFines,
  checkRestrictions,
  checkSearch,
];

export interface Tile {
  title: string;
  value: string;
  icon: ImageSource;
}

function tilesOf({ year, category, steering_wheel: wheel, engine }: Vehicle): Tile[] {
  const tiles: [title: string, value: string | number | undefined, icon: ImageSource][] = [
    ["Год выпуска", year, images.IC_CHARACTERISTICS1],
    ["Категория ТС", category?.code, images.IC_CHARACTERISTICS14],
    ["Руль", wheel?.name, images.IC_CHARACTERISTICS12],
    ["Тип двигателя", engine?.name, images.IC_CHARACTERISTICS5],
    ["Объем двигателя", engine?.volume && `${engine.volume} см³`, images.IC_CHARACTERISTICS6],
    ["Мощность", engine?.power?.hp && `${engine.power.hp} л.с.`, images.IC_CHARACTERISTICS13],
  ];
  return tiles.flatMap(([title, value, icon]) => (value ? [{ title, value: String(value), icon }] : []));
}

const slOpenReport = ({ report }: RootState): CarReport | undefined => report.reports[report.targetIdReport];

/** The report on screen. */
export const slReport = createSelector([slOpenReport], (open) => {
  const car = ReportedCar(open?.car) ?? {};
  const history = CarHistory(open?.report) ?? {};
  const { vehicle = {} } = history;
  const isRegistered = vehicle.source_status === "success";
  const outcomes = CHECKS.map((check) => check(history));
  const papers = isRegistered ? readPapers(vehicle, car) : [];
  return {
    /** Of a report that was only listed nothing but its car is known. */
    isLoaded: open?.report !== undefined,
    /** It was ordered a moment ago: no source has answered yet. */
    isNew: Object.keys(history).length === 0,
    main: {
      vin: vehicle.vin?.number ? `VIN: ${vehicle.vin.number}` : "",
      date: day(open?.created_at),
      carNumber: getDRZ(vehicle.grz?.number),
    },
    characteristics: tilesOf(vehicle),
    summary: [isRegistered ? judgePapers(vehicle) : undefined, ...outcomes.map(({ summary }) => summary)].filter(
      (line) => line !== undefined,
    ),
    papers,
    sections: outcomes.flatMap(({ section }) => section ?? []),
    awaited: [
      vehicle.source_status === "pending" ? "ПТС" : undefined,
      ...outcomes.map(({ pending }) => pending),
    ].filter((source) => source !== undefined),
  };
});
export type ReportInfo = ReturnType<typeof slReport>;

/** The car of the report on screen. */
export const slReportAutoInfo = createSelector([slOpenReport], (open) => {
  const car = ReportedCar(open?.car) ?? {};
  const uri = photoOfReported(car);
  return { photoList: uri ? [{ id: "1", source: { uri } }] : [], name: nameOfReported(car), uuid: car.uuid ?? "" };
});
