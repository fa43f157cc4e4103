import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log, redact } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { fromDataToString } from "@/library/Utils/urls";
import { http } from "@/platform/http";
import type { FormFields, HttpRequest, HttpResponse } from "@/platform/types";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { measure, report } from "./measure";
import { Refusal, type RequestResult, type RequestStatus } from "./result";

export interface RequestOptions {
  method?: "GET" | "POST";
  /** Replace or complete the headers that every call has. */
  headers?: Record<string, string>;
  /** Becomes the query of the address. */
  params?: object;
  controller?: AbortController;
  /** The request outlives the page that sends it. */
  keepalive?: boolean;
  body?: string | FormFields;
  /** Milliseconds until the call is given up. */
  limit?: number;
}

const CERTIFICATES = [
  "ssl_DST",
  "ssl_isr",
  "ssl_lets",
  "ssl_reserve",
  "ssl_sectigo",
  "ssl_usertrust",
  "ssl_vjs",
  "ssl_x3",
  "ssl_ylh",
];
const PINNED_GET_MS = 5000;
const LIMIT_MS = 30_000;
/** Photos may take minutes on a slow network. */
const UPLOAD_LIMIT_MS = 10 * 60_000;
const BLOCK_SECURITY = "BlockSecurity";

const commonHeaders = (): Record<string, string> => ({
  Accept: "application/json",
  "Content-Type": "application/json",
  "User-Agent": Platform.userAgent,
  "X-Device-Type": Platform.platformType,
  "X-Device-Id": Platform.deviceId,
  "X-App-Version": Platform.version,
  "X-Session-Id": Platform.session,
  "X-App": Platform.zarivoApiHeader,
  "Cache-Control": "no-store",
});

function send(url: string, request: HttpRequest, isPinned: boolean): Promise<HttpResponse> {
  if (!isPinned) return http.plain(url, request);
  if (Platform.PlatformType.isIos) return http.pinned(url, request);
  const sslPinning = { certs: CERTIFICATES };
  return request.method === "GET"
    ? http.pinned(url, {
        ...request,
        sslPinning,
        timeoutInterval: Math.min(PINNED_GET_MS, request.timeoutInterval ?? PINNED_GET_MS),
      })
    : http.pinned(url, { ...request, sslPinning, body: request.body || "{}" });
}

/** An answer that arrived but can't be used. */
class UnusableAnswer {
  readonly status: number;
  readonly statusText: string;

  constructor(
    { status, statusText }: HttpResponse,
    readonly error: unknown,
  ) {
    this.status = status;
    this.statusText = statusText;
  }
}

async function readBody(response: HttpResponse) {
  const { status, headers } = response;
  if (status === 403 && headers.get("x-is-attack") === "1") {
    throw new UnusableAnswer(response, {
      name: BLOCK_SECURITY,
      requestId: headers.get("x-request-id") ?? "",
      clientIp: headers.get("x-remote-ip") ?? "",
    });
  }
  try {
    return JSON.parse(await response.text());
  } catch (error) {
    throw new UnusableAnswer(response, error);
  }
}

function classify(failure: unknown): RequestStatus {
  if (failure instanceof UnusableAnswer) {
    return isObject(failure.error) && failure.error.name === BLOCK_SECURITY ? "inBlockSecurity" : "inFetchException";
  }
  if (isObject(failure) && failure.name === "AbortError") return "inAppAbort";
  return String(failure).toLowerCase().includes("certificat") ? "inSsl" : "inFetchException";
}

/**
 * Every call to the API goes through here. It never throws: whatever happens is returned as a result. The caller gives
 * the type of the data, which isn't checked.
 */
export async function request<Data>(
  url: string,
  { method = "GET", headers, params, controller, keepalive, body, limit }: RequestOptions = {},
): Promise<RequestResult<Data>> {
  const { isSSL, isDebugRest } = Config.config.boolean;
  const { session } = Platform;
  const fullUrl = params ? url + fromDataToString(params) : url;
  const outgoing = { method, headers: { ...commonHeaders(), ...headers }, body: body || undefined };
  const debug = (name: string, details: object) => {
    if (isDebugRest) report(name, redact({ url: fullUrl, session, ...details }));
  };

  const metric = measure(fullUrl, method);
  log("@rest", "request", outgoing, fullUrl);
  debug(EVENT_PERFOMANCE_TYPE.REST_DEBUG_PARAMS, outgoing);
  try {
    const isUpload = url.includes("/media/");
    const timeoutInterval = limit ?? (isUpload ? UPLOAD_LIMIT_MS : LIMIT_MS);
    const call: HttpRequest = { ...outgoing, signal: controller?.signal, mode: "cors", keepalive, timeoutInterval };
    const response = await send(fullUrl, call, Boolean(isSSL) && !isUpload);
    const { status, statusText } = response;
    log("@rest", "fetch response");
    debug(EVENT_PERFOMANCE_TYPE.REST_DEBUG_RESPONSE, {
      status,
      statusText,
      type: response.headers.get("content-type"),
    });
    metric.answered(response);

    const answer = await readBody(response);
    log("@rest", "data", { status, body: answer });
    const data = answer?.data?.data || answer?.data || answer;
    debug(EVENT_PERFOMANCE_TYPE.REST_DEBUG_DATA, { status, data });
    return data && status === 200 ? { ok: true, data } : { ok: false, status, session, data: Refusal(data), url };
  } catch (failure) {
    log("@rest", "err", failure);
    return { ok: false, status: classify(failure), session, url, info: failure };
  } finally {
    metric.stop();
  }
}
