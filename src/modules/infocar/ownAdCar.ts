import { type AdCarData, CarDocuments } from "@/api";
import type { OpenCar } from "@/store/slices";

/** Brings the car of an own ad into the form in which the card reads cars. */
export function readAdCar(ad: AdCarData = {}): OpenCar {
  return {
    body_type: ad.body?.name,
    brand: ad.brand?.name,
    city: ad.city?.name,
    city_id: ad.city?.id,
    color: ad.color?.name,
    description: ad.description,
    documents: CarDocuments(ad.documents),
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
      values: (options ?? []).map((option) => option.name),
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
