export { Clickstream, ClickstreamService } from "./ClickstreamService";
export { clickstreamEvents, type Lead } from "./clickstreamEvents";
export { Queue } from "./Queue";
export type { ClickstreamRecord, DataItem } from "./types";
