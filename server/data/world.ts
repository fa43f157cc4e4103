import { createCars } from "./cars";

/** All that the server knows and endpoints may change; made anew at every reset. */
export function createWorld() {
  return { cars: createCars() };
}

export type World = ReturnType<typeof createWorld>;
