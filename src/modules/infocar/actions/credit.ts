import { PlaceApp, PointApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { replaceStringPattern } from "@/library/Utils/template";
import { addToQuery } from "@/library/Utils/urls";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import type { ServiceRequest } from "../types";

interface CreditRequest {
  /** What the user has chosen in the form; the message names some of it. */
  values: {
    /** "free" for the forms of a landing page. */
    typeWidget?: string;
    select_insure_radio_btn?: string;
    radio_group_insure?: { value: string; event?: string }[];
    [field: string]: unknown;
  };
  /** The template of the message. */
  messg?: string;
  withMessg?: ServiceRequest["withText"];
  place?: string;
  point?: string;
}

/** Sends what was filled in to the assistant. */
export const onOpenCredit: Action<CreditRequest> = (request, func) => async (dispatch) => {
  const start = clickstreamEvents.lastLeadStartPoint;
  const { values, messg, withMessg: withText } = request;
  const { place = start?.place ?? PlaceApp.infocar, point = start?.point ?? PointApp.discussBtn } = request;
  if (!messg) return;
  const { typeWidget = "", select_insure_radio_btn: chosen, radio_group_insure: insurances = [] } = values;
  const insurance = insurances.find(({ value }) => chosen && value === chosen)?.event;
  const customMsg = replaceStringPattern(messg, values);
  if (!typeWidget.includes("free")) {
    void dispatch(func.infocar.onRequestInfo({ customMsg, withText, point, info: insurance, from_label: place }, func));
    return;
  }
  const link = `${Deeplink.links().OPEN_CHAT}/credit`;
  void Deeplink.onLinking(addToQuery(link, { send_message: customMsg, is_show_onboarding: false }));
  if (insurance) void clickstreamEvents.onSendLead({ point, place, info: `none_${insurance}` });
};

/** The forms ask without a type of credit: nothing is known of their request. */
export const onCheckCredit: Action<object, Promise<"none">> = () => async () => "none";

export const onOpenCreditForFormV3: Action<{ point?: string }> =
  ({ point = PointApp.discussBtn }) =>
  async () => {
    log("@func", "infocar.onOpenCreditForFormV3");
    void clickstreamEvents.onSendLead({ point, place: PlaceApp.infocar, info: "credit" });
  };
