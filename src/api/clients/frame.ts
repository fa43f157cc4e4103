import type { ProtoRequest } from "../protoFetch";
import type { RequestResult } from "../result";
import { transformRequestData, transformResponseData } from "../transform";

export type Fetch = (url: string, request: ProtoRequest) => Promise<unknown>;

export interface ClientOptions {
  changeEndpoint?(path: string): string;
  transformRequestData?(data: unknown): unknown;
  transformResponseData?<Converted>(result: unknown): Converted;
}

export interface ClientCall {
  data?: unknown;
  options?: Omit<ProtoRequest, "data">;
}
/** The caller names the shape of the answer, with its keys as the app writes them. */
export type ClientMethod = <Answer>(call?: ClientCall) => Promise<RequestResult<Answer>>;

export const defaultTransformRequestData = (data: unknown): unknown => data && transformRequestData(data);

export const defaultTransformResponseData = <Converted>(result: unknown): Converted =>
  transformResponseData<Converted>(result);

/** Makes the factory of one server family's client: a method for each name, all of them alike. */
export const defineClient =
  <const Name extends string>(...names: Name[]) =>
  (base: string | (() => string), fetch: Fetch, options: ClientOptions = {}): Record<Name, ClientMethod> => {
    const {
      changeEndpoint = (path) => path,
      transformRequestData: toRequest = defaultTransformRequestData,
      transformResponseData: toAnswer = defaultTransformResponseData,
    } = options;
    const method =
      (name: Name): ClientMethod =>
      async (call = {}) => {
        const origin = typeof base === "function" ? base() : base;
        const url = origin + changeEndpoint(`/${name}`);
        return toAnswer(await fetch(url, { data: toRequest(call.data), method: "POST", ...call.options }));
      };
    // Object.fromEntries forgets which names it was given.
    return Object.fromEntries(names.map((name) => [name, method(name)])) as Record<Name, ClientMethod>;
  };
