import { JAVASCRIPT, post } from "../endpoint";
import { withPriceRule } from "../filter";
import type { Id, SearchSubscription, ServerFilter } from "../records";

const signed = { contentType: JAVASCRIPT, jwt: "always" } as const;

export const addSearchSub = post<
  { notify_type: string; search_filter: ServerFilter; title: string },
  { search_subscription: SearchSubscription }
>("/subscriber/addSearchSub", {
  ...signed,
  body: ({ notify_type, search_filter, title }) => ({
    notify_type,
    search_filter: withPriceRule(search_filter),
    title,
  }),
});

export const updateSearchSub = post<{ notify_type: string; id: Id; title: string }>("/subscriber/updateSearchSub", {
  ...signed,
  body: ({ notify_type, id, title }) => ({ notify_type, id, title }),
});

export const getSearchSubs = post<object, { search_subscriptions: SearchSubscription[] }>("/subscriber/getSearchSubs", {
  ...signed,
  body: () => ({}),
});

export const deleteSearchSub = post<{ id: Id }>("/subscriber/deleteSearchSub", {
  ...signed,
  body: ({ id }) => ({ id }),
});

export const readSearchSub = post<{ id: Id }>("/subscriber/readSearchSub", { ...signed, body: ({ id }) => ({ id }) });

export const getSearchSubTitle = post<{ search_filter: ServerFilter }, { title: string }>(
  "/subscriber/getSearchSubTitle",
  { ...signed, body: ({ search_filter }) => ({ search_filter }) },
);
