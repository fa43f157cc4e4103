import type { Shape } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { type RequestOptions, request } from "./request";
import { Refusal, type RequestResult } from "./result";
import { transformRequestData, transformResponseData } from "./transform";

/** Read at every call, so that a switch of the servers takes effect at once. */
export const apiOrigin = (): string => {
  const { scheme, host } = Config.config.url;
  return `${scheme}://${host}`;
};

/** What `RestV2` adds to the parameters of a call. */
export interface Envelope {
  UrlHost: string;
  /** The stored tokens, when the caller asked for them; an empty text for a guest. */
  tokenKavo?: string;
  token?: string;
  controller?: AbortController;
  /** Read by the generated clients alone. */
  options?: { headers: { Authorization: string } };
}
export type EndpointParams<Params = object> = Params & Envelope;

/** How `RestV2` treats calls that run at the same time. */
export interface Sharing {
  /** Equal calls share one answer. Only for lookups that no action of the user changes, never for what writes. */
  isShared?: boolean;
}

export type Endpoint<Params extends object, Answer> = ((
  params: EndpointParams<Params>,
) => Promise<RequestResult<Answer>>) &
  Sharing;

/** Some families expect the charset beside the type of the body; a few expect the type of a script. */
export const JSON_UTF8 = "application/json; charset=utf-8";
export const JAVASCRIPT = "application/javascript";

interface Description<Params extends object> extends Sharing {
  /** Keys whose value is undefined are left out. */
  body?: (params: EndpointParams<Params>) => unknown;
  query?: (params: EndpointParams<Params>) => object;
  contentType?: typeof JSON_UTF8 | typeof JAVASCRIPT;
  /** "ifAny" is for guests, too: without a token no header is sent. */
  jwt?: "always" | "ifAny";
  /** A newer call of the same name that asks something else cancels this one. */
  isCancellable?: boolean;
  /** For small reports: they leave even when the page is closed. */
  keepalive?: boolean;
  /** Milliseconds until the call is given up, where the usual time is too long or too short. */
  limit?: number;
  /** The keys of the answer are converted to camelCase. */
  isCamelCase?: boolean;
}

export const bearer = (token = "") => ({ Authorization: `Bearer ${token}` });

const define =
  (method: "GET" | "POST") =>
  <Params extends object = object>(
    path: string | (() => string),
    { body, query, contentType, jwt, isShared, isCancellable, keepalive, limit, isCamelCase }: Description<Params> = {},
  ): Endpoint<Params, unknown> => {
    const send = async (params: EndpointParams<Params>): Promise<RequestResult> => {
      const { UrlHost, tokenKavo, controller } = params;
      const url = UrlHost + (typeof path === "function" ? path() : path);
      const options: RequestOptions = {
        method,
        headers: {
          ...(contentType && { "Content-Type": contentType }),
          ...((jwt === "always" || (jwt === "ifAny" && tokenKavo)) && bearer(tokenKavo)),
        },
        params: query?.(params),
        controller: isCancellable ? controller : undefined,
        keepalive,
        body: body && JSON.stringify(body(params)),
        limit,
      };
      return isCamelCase ? transformResponseData(await request(url, options)) : request(url, options);
    };
    return Object.assign(send, { isShared });
  };

/** Describes an endpoint; the type parameter is what it takes. */
export const get = define("GET");
export const post = define("POST");

/** An endpoint whose answer is read: one without the shape counts as a failed request. */
export function answering<Answer, Params extends object>(
  shape: Shape<Answer>,
  send: Endpoint<Params, unknown>,
): Endpoint<Params, Answer> {
  const read = async (params: EndpointParams<Params>): Promise<RequestResult<Answer>> => {
    const result = await send(params);
    if (!result.ok) return result;
    const data = shape(result.data);
    return data === undefined ? { ok: false, data: Refusal(result.data) ?? {} } : { ok: true, data };
  };
  return Object.assign(read, { isShared: send.isShared });
}

/** For a field that is sent only when it is truthy. */
export const given = <Value>(value: Value): Value | undefined => value || undefined;

/** The caller's own parameters. */
export const ownParams = <Params extends object>(params: EndpointParams<Params>) => {
  const { UrlHost, tokenKavo, controller, options, ...own } = params;
  return own;
};

/** The caller's own parameters, with keys in snake_case. */
export const snakeParams = (params: EndpointParams): unknown => transformRequestData(ownParams(params));
