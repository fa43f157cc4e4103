import type { Car } from "@/api";
import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
import { redact, jsonText as textOf } from "@/library/log";
import { Analytics, type EventParams } from "@/services/Analytics";

/** Reports one event, with parameters made from the payload. */
export const event =
  <P>(name: EventName, params?: (payload: P) => EventParams) =>
  (payload: P): void =>
    Analytics.customEvent(name, params?.(payload));

/** The JSON text of any value, circular ones too, without secrets. */
export const jsonText = (value: unknown): string | undefined => textOf(redact(value));

/** Reports that a car's card was opened, in the same way wherever that happened. */
export function reportCarView(idCar: string, car: Partial<Car> = {}, label?: string, type?: "with_video"): void {
  const { brand, folder, model, modification, is_new } = car;
  const params = {
    idCar,
    title: `${brand ?? ""} ${folder?.name ?? ""}`,
    brand,
    model,
    is_new,
    modification,
    label,
    ...(type && { type }),
  };
  const { VIEW_NEW_CARD, VIEW_USED_CARD, VIEW_CARD } = ANALYTICS_EVENT_TYPE;
  Analytics.customEvent(is_new ? VIEW_NEW_CARD : VIEW_USED_CARD, params);
  Analytics.customEvent(VIEW_CARD, params);
}

export const withVideo = ({ videos = [] }: Partial<Car> = {}) => (videos.length > 0 ? "with_video" : undefined);
