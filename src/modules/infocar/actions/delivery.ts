import { isNullable } from "@/library/Utils/guards";
import { ownValue } from "@/library/Utils/objects";
import { replaceStringPattern } from "@/library/Utils/template";
import { fromDataToString } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { carOfPress } from "../shown";
import type { ServiceRequest } from "../types";

/** A button that the server describes, with what the sliders beside it say. */
interface DeliveryButton {
  link?: string;
  /** The query of the link: the name of a field of the car or of a slider, or a value itself. */
  link_params?: Record<string, string>;
  params_multiplier?: Record<string, number>;
  /** The template of a message. It is sent instead of opening the link. */
  messg?: string;
  withMessg?: ServiceRequest["withText"];
  event?: string;
  /** The sliders' values with their units, for the message. */
  msgParams: Record<string, string>;
  valueSlider: Record<string, number>;
}

function fillLink(
  { link = "", link_params = {}, params_multiplier = {}, valueSlider }: DeliveryButton,
  car: object,
): string {
  const known: Record<string, unknown> = { ...car, ...valueSlider };
  const read = (source: string): unknown => {
    if (!Object.hasOwn(known, source)) return source;
    const value = known[source];
    // A seller's text must not add parameters of its own.
    if (typeof value === "string") return value.replace(/[%&#]/g, encodeURIComponent);
    const factor = ownValue(params_multiplier, source);
    return factor && !isNullable(value) ? Number(value) * factor : value;
  };
  const query = Object.entries(link_params).map(([key, source]) => [key, read(source)]);
  return link + fromDataToString(Object.fromEntries(query), true);
}

export const onOpenDelivery: Action<DeliveryButton> = (button, func) => async (dispatch, getState) => {
  const { event, messg, withMessg: withText, link, msgParams } = button;
  const car = carOfPress(getState());
  if (!car) return;
  const { is_new: isNewCar, price: carPrice, brand, model } = car;
  if (event) Analytics.namedEvent(event, { isNewCar, carPrice, brand, model });
  if (messg) {
    const customMsg = replaceStringPattern(messg, msgParams);
    void dispatch(func.infocar.onRequestInfo({ customMsg, withText }, func));
  } else if (link) {
    void Deeplink.onLinking(fillLink(button, car));
  }
};
