import { given, JSON_UTF8, post } from "../endpoint";
import type { Id } from "../records";

export const getFavoriteCars = post<object, { cars: { id: number }[] }>("/favorites/getFavoriteCars", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: () => ({}),
});

export const addFavoriteCar = post<{ cars_ids?: Id[] }>("/favorites/addFavoriteCar", {
  jwt: "always",
  body: ({ cars_ids }) => ({ cars_ids: given(cars_ids) }),
});

export const removeFavoriteCar = post<{ car_id: Id }>("/favorites/removeFavoriteCar", {
  jwt: "always",
  body: ({ car_id }) => ({ car_id: Number(car_id) }),
});
