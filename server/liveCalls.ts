import type { World } from "./data/world";
import type { LiveClient } from "./live";

/** The remote calls of the live channel: name → handler. */
export const liveCalls: Record<
  string,
  (params: Record<string, unknown>, context: { client: LiveClient; world: World }) => unknown
> = {
  GetCarInfo: ({ car_id }, { world }) => ({ car: world.cars.find(({ id }) => id === Number(car_id)) }),
};

/** Subscribers get a publication as its sender made it. */
export function receivePublication(_channel: string, data: unknown) {
  return data;
}
