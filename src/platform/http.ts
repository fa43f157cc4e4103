import { openPart } from "./documents";
import type { FormFields, Http, HttpResponse, PinnedHttpRequest } from "./types";

const named = (name: string, message: string): Error => Object.assign(new Error(message), { name });

const toForm = async (fields: FormFields): Promise<FormData> => {
  const form = new FormData();
  for (const [name, field] of Object.entries(fields)) {
    if (typeof field === "string") form.append(name, field);
    else form.append(name, await openPart(field), field.name);
  }
  return form;
};

/** What can't travel is left out, since a single bad header would otherwise fail the whole request. */
const toHeaders = (headers: Record<string, string>, isForm: boolean): Headers => {
  const accepted = new Headers();
  for (const [name, value] of Object.entries(headers)) {
    // Only the sender knows the boundary between the parts of a form, so it writes this header itself.
    if (isForm && name.toLowerCase() === "content-type") continue;
    try {
      accepted.set(name, value);
    } catch {}
  }
  return accepted;
};

/** The answer is read to its end here, so that the time limit and a cancellation hold for all of it. */
const send = async (url: string, request: PinnedHttpRequest): Promise<HttpResponse> => {
  const { signal, timeoutInterval } = request;
  const exchange = new AbortController();
  const cancel = (): void => exchange.abort();
  let isLate = false;
  const timer =
    timeoutInterval === undefined
      ? undefined
      : setTimeout(() => {
          isLate = true;
          cancel();
        }, timeoutInterval);
  signal?.addEventListener("abort", cancel);
  try {
    const body =
      typeof request.body === "object" && !(request.body instanceof FormData)
        ? await toForm(request.body)
        : request.body;
    if (signal?.aborted) cancel();
    const response = await fetch(url, {
      method: request.method,
      headers: toHeaders(request.headers, body instanceof FormData),
      mode: request.mode,
      body,
      signal: exchange.signal,
    });
    const text = await response.text();
    return {
      ok: response.ok,
      status: response.status,
      statusText: response.statusText,
      url: response.url,
      headers: response.headers,
      text: async () => text,
      json: async () => JSON.parse(text),
    };
  } catch (error) {
    if (signal?.aborted) throw named("AbortError", "The request was cancelled");
    if (isLate) throw named("TimeoutError", `No answer within ${timeoutInterval} ms`);
    throw error;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", cancel);
  }
};

export const http: Http = {
  plain: send,
  /** Certificates are pinned by the settings of the native projects; a browser trusts its own list alone. */
  pinned: (url, request) => send(url, request.method === "POST" ? { ...request, body: request.body ?? "{}" } : request),
};
