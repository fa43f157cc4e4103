import type { Id } from "@/api";
import type { AdCar } from "./types";

/** Messages and links bring the id of an ad as a text. */
export const isAd = ({ car_id }: AdCar, id: Id | undefined): boolean =>
  car_id !== undefined && id !== undefined && String(car_id) === String(id);

/** No moderator has seen it: its owner is still making it. */
export const isUnfinished = ({ moderation_status }: AdCar): boolean => moderation_status === "pending";
