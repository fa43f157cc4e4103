import { openPart } from "./files";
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

/** Leaves out invalid headers, since a single one would make the whole request fail. */
const toHeaders = (headers: Record<string, string>, isForm: boolean): Headers => {
  const accepted = new Headers();
  for (const [name, value] of Object.entries(headers)) {
    // `fetch` sets this header itself, with the boundary that it has put between the parts of the form.
    if (isForm && name.toLowerCase() === "content-type") continue;
    try {
      accepted.set(name, value);
    } catch {}
  }
  return accepted;
};

/** Reads the whole body before it resolves, so that the timeout and a cancellation apply to that too. */
const send = async (url: string, request: PinnedHttpRequest): Promise<HttpResponse> => {
  const { signal, timeoutInterval } = request;
  const controller = new AbortController();
  const cancel = (): void => controller.abort();
  let hasTimedOut = false;
  const timer =
    timeoutInterval === undefined
      ? undefined
      : setTimeout(() => {
          hasTimedOut = true;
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
      keepalive: request.keepalive,
      body,
      signal: controller.signal,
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
    if (hasTimedOut) throw named("TimeoutError", `No answer within ${timeoutInterval} ms`);
    throw error;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", cancel);
  }
};

export const http: Http = {
  plain: send,
  /** Certificates are pinned in the native projects. A browser can't pin any. */
  pinned: (url, request) => send(url, request.method === "POST" ? { ...request, body: request.body ?? "{}" } : request),
};
