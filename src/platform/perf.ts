import type { PerformanceTracer } from "./types";

/** The vendor's kit isn't part of this build: traces can be started and stopped, but measure nothing. */
export const perf: PerformanceTracer = {
  async enable() {},
  trace: async () => ({
    async stop() {},
    putAttribute() {},
    putMetric() {},
  }),
  httpMetric: () => ({
    async start() {},
    async stop() {},
    setHttpResponseCode() {},
    setRequestPayloadSize() {},
    setResponseContentType() {},
    setResponsePayloadSize() {},
  }),
};
