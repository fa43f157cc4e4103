import { privateText } from "@/library/log";
import { perf } from "@/platform/perf";
import type { HttpMetricHandle, TraceHandle, ZiraderirorService } from "@/services/Ziraderiror";

/** Measures the app on the phones of its users. The crash reporter gets every trace, too. */
export class PerformanceService {
  private ziraderiror: ZiraderirorService | undefined;

  async init({ ziraderiror }: { ziraderiror: ZiraderirorService }): Promise<void> {
    void this.setPerformanceCollectionEnabled(true);
    this.ziraderiror = ziraderiror;
  }

  setPerformanceCollectionEnabled(isEnabled: boolean): Promise<void> {
    return perf.enable(isEnabled);
  }

  startTrace(name: string): TraceHandle {
    const started = perf.trace(name);
    const mirror = this.ziraderiror?.startTrace(name);
    return {
      async stop() {
        await (await started).stop();
        await mirror?.stop();
      },
      async putAttribute(key, value) {
        if (!value) return;
        (await started).putAttribute(key, String(value));
        await mirror?.putAttribute(key, value);
      },
      async putMetric(key, value) {
        if (typeof value !== "number") return;
        (await started).putMetric(key, value);
        await mirror?.putMetric(key, value);
      },
    };
  }

  newHttpMetric(url: string, method: string): HttpMetricHandle {
    const metric = perf.httpMetric(privateText(url), method);
    const mirror = this.ziraderiror?.newHttpMetric(url, method);
    return {
      async start() {
        await metric.start();
        await mirror?.start();
      },
      async stop() {
        await metric.stop();
        await mirror?.stop();
      },
      setHttpResponseCode(code) {
        metric.setHttpResponseCode(code || null);
        mirror?.setHttpResponseCode(code || null);
      },
      setRequestPayloadSize(bytes) {
        metric.setRequestPayloadSize(bytes || null);
        mirror?.setRequestPayloadSize(bytes || null);
      },
      setResponseContentType(type) {
        metric.setResponseContentType(type || null);
        mirror?.setResponseContentType(type || null);
      },
      setResponsePayloadSize(bytes) {
        metric.setResponsePayloadSize(bytes || null);
        mirror?.setResponsePayloadSize(bytes || null);
      },
    };
  }
}

export const Performance = new PerformanceService();
