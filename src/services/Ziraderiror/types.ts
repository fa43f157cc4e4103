/** One measured piece of work, from its start to `stop`. */
export interface TraceHandle {
  stop(): Promise<void>;
  putAttribute(key: string, value: unknown): Promise<void>;
  putMetric(key: string, value: unknown): Promise<void>;
}

/** One measured request. A value that says nothing (0, an empty text) is recorded as null. */
export interface HttpMetricHandle {
  start(): Promise<void>;
  stop(): Promise<void>;
  setHttpResponseCode(code: number | null): void;
  setRequestPayloadSize(bytes: number | null): void;
  setResponseContentType(type: string | null): void;
  setResponsePayloadSize(bytes: number | null): void;
}
