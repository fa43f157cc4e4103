import { Platform } from "react-native";
import { sendForm } from "./form";
import type { Http, HttpResponse, PinnedHttpRequest } from "./types";

const named = (name: string, message: string): Error => Object.assign(new Error(message), { name });

const HEADER_NAME = /^[\w!#$%&'*+.^`|~-]+$/;
const HEADER_VALUE = /^[\t\x20-\x7e]*$/;

/** Leaves out invalid headers, since a single one would make the whole request fail. */
const validHeaders = (headers: Record<string, string>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).filter(([name, value]) => HEADER_NAME.test(name) && HEADER_VALUE.test(value)),
  );

/** What writes a form sets this header itself, with the boundary that it has put between the parts. */
const withoutType = (headers: Record<string, string>): Record<string, string> =>
  Object.fromEntries(Object.entries(headers).filter(([name]) => name.toLowerCase() !== "content-type"));

/** What the systems say of a server that can't show a certificate they trust, or one of those the app knows. */
const UNSAFE = /certificat|сертификат|(pin verification|chain validation) failed/i;
/**
 * iOS says it in the user's language, but keeps these. Android also has them in its texts for a connection that broke, as
 * they do in a lift.
 */
const UNSAFE_ON_IOS = /\b(SSL|TLS)\b/;

const isUnsafe = (failure: string): boolean =>
  UNSAFE.test(failure) || (Platform.OS === "ios" && UNSAFE_ON_IOS.test(failure));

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
    if (signal?.aborted) cancel();
    const { method, mode, keepalive, body } = request;
    const headers = validHeaders(request.headers);
    const isForm = typeof body === "object";
    const response = isForm
      ? await sendForm(url, { method: "POST", headers: withoutType(headers), signal: controller.signal }, body)
      : await fetch(url, { method, mode, keepalive, headers, body, signal: controller.signal });
    const text = await response.text();
    // When it is cancelled in the middle of an answer, Android hands out what has come.
    if (controller.signal.aborted) throw named("AbortError", "The request was cancelled");
    return {
      ok: response.status >= 200 && response.status < 300,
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
    if (isUnsafe(String(error))) throw named("CertificateError", String(error));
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
