export type { HttpMetricHandle, TraceHandle } from "./types";
export { Ziraderiror, ZiraderirorService } from "./ZiraderirorService";
