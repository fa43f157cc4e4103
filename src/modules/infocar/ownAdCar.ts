import { CarDocuments, CarPhoto } from "@/api";
import { list, number, record, text } from "@/library/Utils/shapes";
import type { OpenCar } from "@/store/slices";

const Named = record({}, { name: text });

/** The car of an own ad: what an offer names by a text is a record here. */
const AdCarData = record(
  {},
  {
    uuid: text,
    body: Named,
    brand: Named,
    city: record({}, { id: number, name: text }),
    color: Named,
    description: text,
    documents: CarDocuments,
    images: list(CarPhoto),
    mileage: number,
    model: Named,
    modification: Named,
    price: number,
    year: number,
    engine_capacity: number,
    engine_power: number,
    engine_type: Named,
    option_groups: list(record({ name: text, options: list(record({ name: text })) })),
    owners_count: number,
    door_count: number,
    seat_count: number,
    condition: Named,
    pts_type: Named,
    transmission: Named,
    transmission_drive: Named,
    vin: text,
    body_number: text,
    wheel: Named,
  },
);

/** Brings the car of an own ad into the form in which the card reads cars. */
export function readAdCar(data: unknown): OpenCar {
  const ad = AdCarData(data) ?? {};
  return {
    body_type: ad.body?.name,
    brand: ad.brand?.name,
    city: ad.city?.name,
    city_id: ad.city?.id,
    color: ad.color?.name,
    description: ad.description,
    documents: ad.documents,
    images: ad.images,
    is_new: false,
    mileage: ad.mileage,
    model: ad.model?.name,
    modification: ad.modification?.name,
    price: ad.price,
    year: ad.year,
    engine_capacity: ad.engine_capacity,
    engine_power: ad.engine_power,
    engine_type: ad.engine_type?.name,
    options: (ad.option_groups ?? []).map(({ name, options }) => ({
      group_name: name,
      values: options.map((option) => option.name),
    })),
    owners_count: ad.owners_count,
    door_count: ad.door_count,
    seat_count: ad.seat_count,
    condition: ad.condition?.name,
    pts_type: ad.pts_type?.name,
    transmission: ad.transmission?.name,
    transmission_drive: ad.transmission_drive?.name,
    vin: ad.vin,
    body_number: ad.body_number,
    wheel: ad.wheel?.name,
  };
}
