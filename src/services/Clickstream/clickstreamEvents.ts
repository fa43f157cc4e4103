import { jsonText, log, privateText, withoutPrivate } from "@/library/log";
import { perUser } from "@/store/memory";
import { Clickstream, type DataItem } from "./ClickstreamService";

/** Where and how a user began something that may become a sale or a loan. */
export interface Lead {
  point?: string;
  place?: string;
  type?: string;
  info?: string | number;
}

const last = perUser<{ lead?: Lead; position?: number }>(() => ({}));

const item = (name: string, value: unknown): DataItem => ({ name, value: String(value) });
const plainJson = (value: unknown): string => (jsonText(value || {}) ?? "").replace(/["/]/g, "").trim();

export const clickstreamEvents = {
  onSendError(failure: Record<string, unknown> = {}): void {
    log("@clickStream", "onSendError", failure);
    const items = Object.entries(withoutPrivate(failure)).map(([name, value]) => item(name, plainJson(value)));
    Clickstream.onSendCustomEvent("app-error", items);
  },

  /** A car came into view. It is reported only when its position differs from the last one. */
  onSendPosition({ uuid, position }: { uuid?: string; position: number }): void {
    if (!uuid || position === last().position) return;
    log("@clickStream", "onSendPosition", { uuid, position }, last().position);
    last().position = position;
    Clickstream.onSendCustomEvent("serp-car-view", [item("view_position", position)], { objectId: uuid });
  },

  async onSendLead(lead: Lead): Promise<void> {
    log("@clickStream", "onSendLead", lead);
    last().lead = lead;
    try {
      const { point, place, type, info } = lead;
      const items = Object.entries({ point, place, type, info })
        .filter(([, value]) => value !== undefined && value !== null && value !== "")
        .map(([name, value]) => item(name, privateText(String(value)).trim().toLowerCase()));
      Clickstream.onForceSendCustomEvent("lead", items, { objectId: "0" });
    } catch (error) {
      log("@clickStream", "err.onSendLead", error);
    }
  },

  /** `searchPosition` counts from 1; 0 for a hint without a place in the list. */
  onSendOpenHint(hint: { searchText: string; searchPosition: string | number; searchResult: string }): void {
    log("@clickStream", "onSendOpenHint", hint);
    Clickstream.onSendCustomEvent("search-hint-tap", [
      item("search_text", hint.searchText),
      item("search_position", hint.searchPosition),
      item("search_result", hint.searchResult),
    ]);
  },

  onSendOpenCar({ position, objectId }: { position: number; objectId?: string }): void {
    log("@clickStream", "onSendOpenCar", { position, objectId });
    if (objectId) Clickstream.onSendCustomEvent("card-car-view", [item("view_position", position)], { objectId });
  },

  /** Later steps of the same flow report where it began. */
  get lastLeadStartPoint(): Lead | undefined {
    return last().lead;
  },
};
