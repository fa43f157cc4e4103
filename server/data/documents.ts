import { type PdfLine, writePdf } from "../pdf";
import type { Car } from "./cars";
import { writeReport } from "./reports";

const FOLDER = "/documents";
const TITLE = { size: 22, gap: 0 };
const HEADING = { size: 15, gap: 22 };

export const INSPECTION_EXAMPLE = `${FOLDER}/inspection-example.pdf`;

const day = (date: string) => date.slice(0, 10).split("-").reverse().join(".");

const describeCar = (car: Car): PdfLine[] => [
  { text: `${car.title}, ${car.year}`, gap: 14 },
  { text: `VIN ${car.vin}` },
  { text: `Пробег ${car.mileage} км` },
];

function writeVinReport(car: Car): PdfLine[] {
  const { created_at, report } = writeReport(car);
  const { accidents, ownerships } = report;
  return [
    { text: "Отчёт по VIN", ...TITLE },
    ...describeCar(car),
    { text: `Составлен ${day(created_at)}` },
    { text: "Владельцы", ...HEADING },
    ...ownerships.items.map(({ date_start, owner }) => ({ text: `с ${day(date_start)}: ${owner.type.toLowerCase()}` })),
    { text: "Аварии", ...HEADING },
    ...(accidents.items.length > 0
      ? accidents.items.map(({ date, type }) => ({ text: `${day(date)}: ${type.toLowerCase()}` }))
      : [{ text: "Не найдены" }]),
  ];
}

const CHECKED = ["Двигатель", "Коробка передач", "Подвеска", "Тормоза", "Кузов", "Электрика", "Салон"];
const writeCard = (title: string, car: PdfLine[]): PdfLine[] => [
  { text: title, ...TITLE },
  ...car,
  { text: "Проверено", ...HEADING },
  ...CHECKED.map((part) => ({ text: `${part}: замечаний нет` })),
];

/** The documents of the product's own used cars. Some aren't ready yet. */
export const documentsOf = ({ id, is_velora_car, is_new }: Car) => {
  const isReady = is_velora_car && !is_new && id % 4 > 0;
  const document = (kind: string) => (isReady ? [{ url: `${FOLDER}/${kind}/${id}.pdf` }] : []);
  return { vin_reports: document("vin"), diagnostic_cards: document("card") };
};

/** A document by its address. */
export function findDocument(path: string, cars: readonly Car[]): Buffer | undefined {
  if (path === INSPECTION_EXAMPLE) {
    return writePdf(writeCard("Независимый осмотр", [{ text: "Пример отчёта", gap: 14 }]));
  }
  const [, kind, id] = /^\/documents\/(vin|card)\/(\d+)\.pdf$/.exec(path) ?? [];
  const car = cars.find((each) => String(each.id) === id);
  if (!car) return undefined;
  return writePdf(kind === "vin" ? writeVinReport(car) : writeCard("Диагностическая карта", describeCar(car)));
}
