import type { PerformanceHttpMetric } from "@/platform/types";

/** One measured piece of work, from its start to `stop`. */
export interface TraceHandle {
  stop(): Promise<void>;
  putAttribute(key: string, value: unknown): Promise<void>;
  putMetric(key: string, value: unknown): Promise<void>;
}

/** One measured request. A value that says nothing (0, an empty text) is recorded as null. */
export type HttpMetricHandle = PerformanceHttpMetric;
