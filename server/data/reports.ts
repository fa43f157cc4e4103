import type { Car } from "./cars";
import { createRandom, type Random } from "./random";
import { MARKET_YEAR } from "./today";

const PLATE_LETTERS = "АВЕКМНОРСТУХ";
const ACCIDENTS = ["Столкновение", "Наезд на препятствие", "Наезд на стоящее ТС"];
const FINES = [
  "12.9 ч.2 КоАП РФ: превышение скорости на 20–40 км/ч",
  "12.16 ч.4 КоАП РФ: стоянка в запрещённом месте",
  "12.15 ч.4 КоАП РФ: выезд на встречную полосу",
];

const success = { source_status: "success" };

const day = (random: Random, year: number) =>
  new Date(Date.UTC(year, random.integer(0, 11), random.integer(1, 28))).toISOString();

/** As it stands in the papers. */
const paperDay = (random: Random, year: number) => day(random, year).slice(0, 10).split("-").reverse().join(".");

function inventPlate(random: Random): string {
  const letter = () => random.pick([...PLATE_LETTERS]);
  return `${letter()}${random.integer(100, 999)}${letter()}${letter()}${random.pick(["77", "78", "16", "116", "750"])}`;
}

const inventNumber = (random: Random) =>
  `${random.integer(10, 99)} ${random.integer(10, 99)} ${random.integer(100_000, 999_999)}`;

/** The history of a used car, the same at every request: owners in a row, rising mileage, now and then an accident. */
function writeHistory(car: Car) {
  const random = createRandom(car.id * 7919);
  const plate = inventPlate(random);
  const geo = { city: { name: car.city }, region: { name: car.region } };
  const owners = car.owners_count ?? 1;
  const age = Math.max(1, MARKET_YEAR - car.year);
  const ownerYears = Array.from({ length: owners }, (_, index) => car.year + Math.floor((index * age) / owners));
  const inspectionYears = Array.from({ length: Math.min(3, age) }, (_, index) => MARKET_YEAR - 1 - index * 2).reverse();
  const wasLeased = random.chance(0.2);

  return {
    vehicle: {
      ...success,
      pts: { number: inventNumber(random), has_duplicate: random.chance(0.15), date: paperDay(random, car.year) },
      sts: { number: inventNumber(random), date: paperDay(random, ownerYears.at(-1) ?? car.year) },
      vin: { number: car.vin, is_checksum_validated: true },
      grz: { number: plate },
      brand: { name: car.brand },
      model: { name: car.model },
      body: { name: car.body_type },
      color: { raw_name: car.color.toUpperCase(), name: car.color },
      year: car.year,
      engine: {
        name: car.engine_type,
        number: String(random.integer(100_000, 999_999)),
        // Numbers stand in the papers as texts, too.
        volume: car.id % 2 > 0 ? car.engine_capacity : String(car.engine_capacity),
        model: `${car.brand.slice(0, 1)}${random.integer(10, 99)}`,
        power: { hp: car.engine_power, kw: Math.round(car.engine_power * 0.7355) },
      },
      weight: { max: random.integer(17, 26) * 100, netto: random.integer(11, 16) * 100 },
      drive: { name: car.transmission_drive },
      steering_wheel: { name: car.wheel },
      category: { code: "B" },
      owner: { geo },
      was_modified: car.id % 5 > 0 ? false : undefined,
    },
    pledges: {
      ...success,
      items: random.chance(0.15)
        ? [
            {
              date: day(random, MARKET_YEAR - 1),
              type: "Возникновение залога",
              number: `${MARKET_YEAR - 1}-00${random.integer(1, 9)}-${random.integer(100_000, 999_999)}`,
              is_actual: true,
              pledgors: [{ name: "Собственник", type: "Физическое лицо" }],
              pledgees: [{ name: "Банк", type: "Юридическое лицо" }],
            },
          ]
        : [],
    },
    accidents: {
      ...success,
      items: random.chance(0.35)
        ? [
            {
              date: day(random, random.integer(car.year, MARKET_YEAR - 1)),
              number: String(random.integer(100_000_000, 999_999_999)),
              type: random.pick(ACCIDENTS),
              state: "Повреждено",
            },
          ]
        : [],
    },
    taxis: {
      ...success,
      items:
        car.id % 6 > 0
          ? []
          : [
              {
                license: { status: "Аннулирована", number: `ТК-${car.id}` },
                date_start: new Date(Date.UTC(car.year, 5)).toISOString(),
                date_end: new Date(Date.UTC(car.year + 1, 5)).toISOString(),
                region: { code: "77" },
                city: { name: car.city },
                company: { name: "ООО «Перевозчик»" },
                vehicle: { grz: plate, brand: { name: car.brand }, model: { name: car.model } },
              },
            ],
    },
    mileages: {
      ...success,
      items: inspectionYears.map((year) => ({
        value: Math.round((car.mileage * (year - car.year + 1)) / (age + 1) / 100) * 100,
        date: day(random, year),
      })),
    },
    registrations: {
      ...success,
      items: ownerYears.map((year) => ({ owner: { type: "Физическое лицо" }, date_start: day(random, year), geo })),
    },
    ownerships: {
      ...success,
      items: ownerYears.map((year, index) => ({
        owner: { type: "Физическое лицо" },
        date_start: new Date(Date.UTC(year, 2)).toISOString(),
        ...(index < owners - 1 && {
          date_end: new Date(Date.UTC(ownerYears[index + 1] ?? MARKET_YEAR, 2)).toISOString(),
        }),
        description: index === 0 ? "Первичная регистрация" : "Изменение собственника",
      })),
    },
    leasings: {
      ...success,
      items: wasLeased
        ? [
            {
              lessor: { name: "ООО «Лизинг Плюс»" },
              date: day(random, car.year),
              lessee: { name: "ООО «Перевозчик»" },
              inn: String(random.integer(7_700_000_000, 7_799_999_999)),
            },
          ]
        : [],
    },
    utilizations: { ...success, was_utilized: false },
    tech_inspections: {
      ...success,
      items: inspectionYears.map((year) => {
        const date_start = day(random, year);
        const date_end = date_start.replace(/^\d+/, String(year + 2));
        return {
          date_start,
          date_end,
          document: { type: "Диагностическая карта", number: String(random.integer(100_000_000, 999_999_999)) },
          grz: plate,
        };
      }),
    },
    customs: {
      ...success,
      items:
        car.id % 7 > 0
          ? []
          : [
              {
                date: new Date(Date.UTC(car.year, 1)).toISOString(),
                document: { number: `10130/${car.id}` },
                organization: "ООО «Импорт авто»",
                price: Math.round(car.price / 100),
                country_from: "Германия",
              },
            ],
    },
    fines: {
      ...success,
      items: random.some(FINES, 0.5).map((description) => ({
        date: day(random, MARKET_YEAR - 1),
        amount: { value: random.pick([500, 1000, 1500, 5000]) },
        is_paid: random.chance(0.7),
        description,
      })),
    },
    restrictions: {
      ...success,
      items:
        car.id % 8 > 0
          ? []
          : [
              {
                date_start: new Date(Date.UTC(MARKET_YEAR - 1, 8)).toISOString(),
                type: "Запрет на регистрационные действия",
                reason: "Постановление судебного пристава",
                geo,
                initiator: { name: "ФССП" },
              },
            ],
    },
    stealings: {
      ...success,
      is_wanted: false,
      items: car.id % 12 > 0 ? [] : [{ date: new Date(Date.UTC(car.year + 1, 3)).toISOString(), geo }],
    },
  };
}

/** A report is known by the number of its car. */
export function listReport(car: Car, status: "success" | "pending" = "success") {
  const [image] = car.images;
  return {
    id: car.id,
    car: {
      uuid: car.uuid,
      brand: { name: car.brand },
      model: { name: car.model },
      generation: { name: car.folder.generation_name },
      year: car.year,
      image: image?.urls,
      body: { name: car.body_type },
      color: { name: car.color },
      engine: { name: car.engine_type },
      drive: { name: car.transmission_drive },
    },
    created_at: new Date(Date.parse(car.updated_at) + 60 * 60 * 1000).toISOString(),
    status,
  };
}

export function writeReport(car: Car, status: "success" | "pending" = "success") {
  const history = writeHistory(car);
  const pending = { source_status: "pending" };
  return {
    ...listReport(car, status),
    report: status === "success" ? history : { ...history, fines: pending, restrictions: pending, customs: pending },
  };
}

/** What anybody may read of a car: less than the report that is sold. Now and then a source has failed or keeps one waiting. */
export function writeFreeReport(car: Car) {
  const { report: whole, ...about } = writeReport(car);
  const { pledges: _pledges, restrictions: _restrictions, mileages: _mileages, fines: _fines, ...report } = whole;
  const answer = <Source>(source: Source, isMissing: boolean, source_status: string) =>
    isMissing ? { source_status, items: [] } : source;
  return {
    ...about,
    report: {
      ...report,
      ownerships: answer(report.ownerships, car.id % 7 === 0, "error"),
      accidents: answer(report.accidents, car.id % 5 === 0, "pending"),
    },
  };
}
