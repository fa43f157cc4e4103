import { toSnakecaseKeysData } from "@/library/Utils/objects";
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

/** The providers of categories and events that differ from `usual`. An event's own entry overrides its category's. */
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

/** The events of each group, each with the category that it is sent with. */
function readGroups(): Map<string, [event: string, category: string][]> {
  const groups = new Map<string, [event: string, category: string][]>();
  const categories = new Map<string, string>();
  for (const [category, events] of Object.entries(eventsByCategory)) {
    groups.set(
      toCamel(category),
      events.map((event) => [event, category]),
    );
    for (const event of events) categories.set(event, category);
  }
  for (const [group, events] of Object.entries(sharedEvents)) {
    const own = groups.get(group) ?? [];
    groups.set(group, [...own, ...events.map((event): [string, string] => [event, categories.get(event) ?? ""])]);
  }
  return groups;
}

/**
 * Makes a function of every event, in groups by category. It passes the event to the sender, with the list of providers
 * that the event is meant for. There are hundreds of them, so a group is made when it is first used.
 */
export function createEvents(sender: Sender, platform = "web"): EventCatalogue {
  const system = platform === "app" ? "app" : "web";

  const makeEvent = (event: string, category: string): SendEvent => {
    const meant = (providers[event] ?? providers[category] ?? usual)[system];
    return (params) => sender(toSnakecaseKeysData({ ...params, category, event }), [...meant]);
  };

  const catalogue = {};
  for (const [group, events] of readGroups()) {
    let made: Record<string, SendEvent> | undefined;
    const get = () => {
      made ??= Object.fromEntries(events.map(([event, category]) => [toCamel(event), makeEvent(event, category)]));
      return made;
    };
    Object.defineProperty(catalogue, group, { enumerable: true, get });
  }
  // The type is derived from the same two tables.
  return catalogue as EventCatalogue;
}
