import type { EndpointParams, Envelope } from "./endpoint";
import * as auth from "./families/auth";
import * as autohistory from "./families/autohistory";
import * as botfather from "./families/botfather";
import * as captcha from "./families/captcha";
import * as carfeedback from "./families/carfeedback";
import * as catalog from "./families/catalog";
import * as chat from "./families/chat";
import * as checkpoint from "./families/checkpoint";
import * as clickstream from "./families/clickstream";
import * as creditoffers from "./families/creditoffers";
import * as credits from "./families/credits";
import * as datvices from "./families/datvices";
import * as drafts from "./families/drafts";
import * as favorites from "./families/favorites";
import * as geo from "./families/geo";
import * as invites from "./families/invites";
import * as media from "./families/media";
import * as news from "./families/news";
import * as partners from "./families/partners";
import * as payments from "./families/payments";
import * as polls from "./families/polls";
import * as searcher from "./families/searcher";
import * as services from "./families/services";
import * as strapi from "./families/strapi";
import * as subscriber from "./families/subscriber";
import * as tabnumbers from "./families/tabnumbers";
import * as users from "./families/users";
import type { RequestResult, RequestSuccess } from "./result";

/** Every request of the app by its name. A family's module exports its endpoints and nothing else. */
export const EndpointCatalog = {
  ...auth,
  ...captcha,
  ...searcher,
  ...catalog,
  ...strapi,
  ...invites,
  ...media,
  ...partners,
  ...clickstream,
  ...drafts,
  ...autohistory,
  ...botfather,
  ...favorites,
  ...users,
  ...subscriber,
  ...chat,
  ...services,
  ...credits,
  ...news,
  ...payments,
  ...polls,
  ...tabnumbers,
  ...datvices,
  ...geo,
  ...creditoffers,
  ...carfeedback,
  ...checkpoint,
};

type Catalog = typeof EndpointCatalog;
export type RequestName = keyof Catalog;

/** What a caller passes under a name, and what comes back. */
export type RequestParams<Name extends RequestName> = Omit<Parameters<Catalog[Name]>[0], keyof Envelope>;
export type RequestAnswer<Name extends RequestName> = Extract<
  Awaited<ReturnType<Catalog[Name]>>,
  RequestSuccess<unknown>
>["data"];

/** An entry whose parameters were checked where the request was made. */
interface AnyEndpoints {
  [name: string]: { call(params: EndpointParams): Promise<RequestResult> }["call"] | undefined;
}

export const findEndpoint = (name: string) => {
  const endpoints: AnyEndpoints = EndpointCatalog;
  return endpoints[name];
};
