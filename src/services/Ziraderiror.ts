import { log, privateText, redact, withoutPrivate } from "@/library/log";
import { crash } from "@/platform/crash";
import { device } from "@/platform/device";
import type { CrashReporter, PerformanceHttpMetric } from "@/platform/types";

/** One measured piece of work, from its start to `stop`. */
export interface TraceHandle {
  stop(): Promise<void>;
  putAttribute(key: string, value: unknown): Promise<void>;
  putMetric(key: string, value: unknown): Promise<void>;
}

/** One measured request. A value that says nothing (0, an empty text) is recorded as null. */
export type HttpMetricHandle = PerformanceHttpMetric;

type CrashOptions = Parameters<CrashReporter["init"]>[0];

/** The crash reporter: what went wrong, for whom, and what had happened before. */
export class ZiraderirorService {
  readonly enabled = true;
  isLoad = false;
  private readonly options = {
    dsn: device.build.CRASH_DSN,
    sessionTrackingIntervalMillis: 300000,
    tracesSampleRate: 1,
  } as const;

  init(options: Partial<CrashOptions> = {}): void {
    log("@ziradEriror", "init");
    crash.init({ enabled: this.enabled, ...this.options, ...options });
    this.isLoad = true;
  }

  setUserId(id: string | number | null): void {
    crash.setUser({ id });
  }

  captureException(error: unknown): void {
    crash.capture(redact(error));
  }

  customEvent(message: string, data?: Record<string, unknown>): void {
    log("@ziradEriror", "customEvent", message, data);
    crash.breadcrumb({ category: "log", message, data: data && withoutPrivate(data) });
  }

  startTrace(name: string, operation = "process"): TraceHandle {
    const transaction = crash.transaction({ name, op: operation });
    return {
      async stop() {
        transaction.finish();
      },
      async putAttribute(key, value) {
        if (value) transaction.setTag(key, String(value));
      },
      async putMetric(key, value) {
        if (typeof value === "number") transaction.setContext(key, { value });
      },
    };
  }

  newHttpMetric(url: string, method: string): HttpMetricHandle {
    const address = privateText(url);
    const http: Record<string, string | number | null> = {
      url: address,
      method,
      statusCode: null,
      requestSize: null,
      responseSize: null,
      responseContentType: null,
    };
    const transaction = crash.transaction({ name: `${method} ${address}`, op: "http.request" });
    return {
      async start() {
        transaction.startTimestamp = Date.now() / 1000;
      },
      async stop() {
        transaction.setContext("http", http);
        transaction.finish();
      },
      setHttpResponseCode(code) {
        http.statusCode = code;
      },
      setRequestPayloadSize(bytes) {
        http.requestSize = bytes;
      },
      setResponseContentType(type) {
        http.responseContentType = type;
      },
      setResponsePayloadSize(bytes) {
        http.responseSize = bytes;
      },
    };
  }
}

export const Ziraderiror = new ZiraderirorService();
