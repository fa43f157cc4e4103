import { connections } from "@/library/connections";
import { log } from "@/library/log";
import type { HttpResponse } from "@/platform/types";
import { Performance } from "@/services/Performance";
import type { HttpMetricHandle } from "@/services/Ziraderiror";

/** Measuring a call must neither delay nor break it. */
async function quietly(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    log.warn("@rest", "not reported", String(error));
  }
}

export function report(name: string, params: Record<string, unknown>): void {
  void quietly(() => connections.customEvent?.(name, params));
}

/** Measures one request, from now until `stop`. */
export function measure(url: string, method: string): { answered(response: HttpResponse): void; stop(): void } {
  let metric: HttpMetricHandle | undefined;
  void quietly(() => {
    metric = Performance.newHttpMetric(url, method);
    return metric.start();
  });
  return {
    answered({ status, headers }) {
      void quietly(() => {
        const size = Number(headers.get("content-length"));
        const type = headers.get("content-type");
        metric?.setHttpResponseCode(status);
        if (size) metric?.setResponsePayloadSize(size);
        if (type) metric?.setResponseContentType(type);
      });
    },
    stop() {
      void quietly(() => metric?.stop());
    },
  };
}
