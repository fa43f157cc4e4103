import { toSnakecaseKeysData } from "@/library/Utils/keyCase";
import { eventsByCategory, sharedEvents } from "./catalogue";

type Camel<Name extends string> = Name extends `${infer Head}_${infer Tail}`
  ? `${Head}${Capitalize<Camel<Tail>>}`
  : Name;

type SendEvent = (params?: Record<string, unknown>) => void;
type Group<Event extends string> = { readonly [Name in Event as Camel<Name>]: SendEvent };
type Category = keyof typeof eventsByCategory;

export type EventCatalogue = {
  readonly [Name in Category as Camel<Name>]: Group<(typeof eventsByCategory)[Name][number]>;
} & { readonly [Name in keyof typeof sharedEvents]: Group<(typeof sharedEvents)[Name][number]> };

type Sender = (payload: Record<string, unknown>, providers: string[]) => void;

const toCamel = (name: string): string => name.replace(/_(.)/g, (_match, letter: string) => letter.toUpperCase());

/** Categories and events that go elsewhere than most: an event's own entry counts before that of its category. */
const everywhere = { app: ["AppMetrica", "Firebase", "Mixpanel"], web: ["Mixpanel", "Clickstream"] };
const usual = { app: [], web: ["Mixpanel", "Clickstream"] };
const withMetrika = { app: [], web: ["Mixpanel", "Clickstream", "Yandex metrika"] };
const providers: Record<string, { app: string[]; web: string[] }> = {
  car_card_complaint: everywhere,
  card_block_view: usual,
  credit_block: everywhere,
  credit_block_card: everywhere,
  credit_buttons: everywhere,
  credit_popup_main: everywhere,
  credit_landing_pos: everywhere,
  credit_rating: everywhere,
  wallet: everywhere,
  second_call_landing: { app: ["AppMetrica", "Firebase"], web: ["Clickstream"] },
  go_to_payment: { app: ["Mixpanel", "AppMetrica"], web: ["Mixpanel", "Clickstream"] },
  view_order_info: { app: ["Mixpanel", "AppMetrica"], web: [] },
  click_header_button: withMetrika,
  click_header_communication_button: withMetrika,
  click_scroll_button: withMetrika,
  click_scroll_communication_button: withMetrika,
  click_questions_remain_button: withMetrika,
  go_to_other_page: withMetrika,
};

/** Makes a function of every event, in groups by category: it hands the sender the event and for whom it is meant. */
export function createEvents(sender: Sender, platform = "web"): EventCatalogue {
  const system = platform === "app" ? "app" : "web";
  const categories = new Map<string, string>();
  const groups: Record<string, Record<string, SendEvent>> = {};

  const add = (group: string, event: string) => {
    const category = categories.get(event) ?? "";
    const meant = (providers[event] ?? providers[category] ?? usual)[system];
    groups[group] ??= {};
    groups[group][toCamel(event)] = (params) => sender(toSnakecaseKeysData({ ...params, category, event }), [...meant]);
  };

  for (const [category, events] of Object.entries(eventsByCategory)) {
    for (const event of events) {
      categories.set(event, category);
      add(toCamel(category), event);
    }
  }
  for (const [group, events] of Object.entries(sharedEvents)) {
    for (const event of events) add(group, event);
  }
  // The type is made from the same two tables.
  return groups as EventCatalogue;
}
