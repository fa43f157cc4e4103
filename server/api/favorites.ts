import { type Family, personal } from "../endpoint";
import { id, list, number, optional } from "../input";

export const favorites: Family = {
  "/favorites/getFavoriteCars": personal({}, (_input, { favourites }) => ({
    cars: [...favourites].map((carId) => ({ id: carId })),
  })),
  "/favorites/addFavoriteCar": personal({ cars_ids: optional(list(id)) }, ({ cars_ids = [] }, { favourites }) => {
    for (const carId of cars_ids) favourites.add(Number(carId));
  }),
  "/favorites/removeFavoriteCar": personal({ car_id: number }, ({ car_id }, { favourites }) => {
    favourites.delete(car_id);
  }),
};
