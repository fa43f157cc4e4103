import { flag, id, list, number, type Of, orNull, record, type Shape, text } from "@/library/Utils/shapes";

const named = record({}, { name: text });
const Place = record({}, { city: named, region: named });
const Person = record({}, { name: text, type: text });
const Owner = record({}, { type: text });
/** Texts or milliseconds. */
const date = id;

/** What a source has answered: "success", "pending" while it is still asked, or "error". */
const source = <Item>(item: Shape<Item>) => record({}, { source_status: text, items: list(item) });

const Vehicle = record(
  {},
  {
    source_status: text,
    /** null: nobody knows whether it is a duplicate. */
    pts: record({}, { number: text, has_duplicate: orNull(flag), date: text }),
    sts: record({}, { number: text, date: text }),
    vin: record({}, { number: text, is_checksum_validated: flag }),
    grz: record({}, { number: text }),
    brand: named,
    model: named,
    body: named,
    color: record({}, { raw_name: text, name: text }),
    year: number,
    engine: record(
      {},
      { name: text, number: text, volume: number, model: text, power: record({}, { hp: number, kw: number }) },
    ),
    weight: record({}, { max: number, netto: number }),
    drive: named,
    steering_wheel: named,
    category: record({}, { code: text }),
    owner: record({}, { geo: Place }),
    was_modified: flag,
  },
);
export type Vehicle = Of<typeof Vehicle>;

/** All that is known of a car's past, by the sources that know it. */
export const CarHistory = record(
  {},
  {
    vehicle: Vehicle,
    pledges: source(
      record({}, { date, type: text, number: text, is_actual: flag, pledgors: list(Person), pledgees: list(Person) }),
    ),
    accidents: source(record({}, { date, number: text, type: text, state: text })),
    taxis: source(
      record(
        {},
        {
          license: record({}, { status: text, number: text }),
          date_start: date,
          date_end: date,
          region: record({}, { code: text }),
          city: named,
          company: named,
          vehicle: record({}, { grz: text, brand: named, model: named }),
        },
      ),
    ),
    mileages: source(record({ value: number }, { date })),
    registrations: source(record({}, { owner: Owner, date_start: date, geo: Place })),
    ownerships: source(record({}, { owner: Owner, date_start: date, date_end: date, description: text })),
    leasings: source(record({}, { lessor: named, date, lessee: named, inn: text })),
    utilizations: record({}, { source_status: text, was_utilized: flag }),
    tech_inspections: source(
      record({}, { date_start: date, date_end: date, document: record({}, { type: text, number: text }), grz: text }),
    ),
    customs: source(
      record({}, { date, document: record({}, { number: text }), organization: text, price: text, country_from: text }),
    ),
    fines: source(record({}, { date, amount: record({}, { value: number }), is_paid: flag, description: text })),
    restrictions: source(record({}, { date_start: date, type: text, reason: text, geo: Place, initiator: named })),
    stealings: record({}, { source_status: text, is_wanted: flag, items: list(record({}, { date, geo: Place })) }),
  },
);
export type CarHistory = Of<typeof CarHistory>;
