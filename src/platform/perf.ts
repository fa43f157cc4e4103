import type { PerformanceMonitor } from "./types";

/** The monitor's kit isn't part of this build: traces can be started and stopped, and measure nothing. */
export const perf: PerformanceMonitor = {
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
