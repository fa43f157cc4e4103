import type { EndpointParams, Envelope, Sharing } from "./endpoint";
import * as auth from "./families/auth";
import * as cars from "./families/cars";
import * as catalog from "./families/catalog";
import * as chat from "./families/chat";
import * as clickstream from "./families/clickstream";
import * as content from "./families/content";
import * as credits from "./families/credits";
import * as drafts from "./families/drafts";
import * as media from "./families/media";
import * as payments from "./families/payments";
import * as searcher from "./families/searcher";
import * as users from "./families/users";
import type { RequestResult, RequestSuccess } from "./result";

/** Every request of the app by its name. A family's module exports its endpoints and nothing else. */
export const EndpointCatalog = {
  ...auth,
  ...cars,
  ...catalog,
  ...chat,
  ...clickstream,
  ...content,
  ...credits,
  ...drafts,
  ...media,
  ...payments,
  ...searcher,
  ...users,
};

type Catalog = typeof EndpointCatalog;
export type RequestName = keyof Catalog;

/** The parameters of a request, and its answer. */
export type RequestParams<Name extends RequestName> = Omit<Parameters<Catalog[Name]>[0], keyof Envelope>;
export type RequestAnswer<Name extends RequestName> = Extract<
  Awaited<ReturnType<Catalog[Name]>>,
  RequestSuccess<unknown>
>["data"];

/** The catalogue without the types of its parameters, which `RestV2.request` has already checked. */
interface AnyEndpoints {
  [name: string]: ({ call(params: EndpointParams): Promise<RequestResult> }["call"] & Sharing) | undefined;
}

export const findEndpoint = (name: string) => {
  const endpoints: AnyEndpoints = EndpointCatalog;
  return endpoints[name];
};
