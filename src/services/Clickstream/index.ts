export { Clickstream, type ClickstreamRecord, ClickstreamService, type DataItem } from "./ClickstreamService";
export { clickstreamEvents, type Lead } from "./clickstreamEvents";
export { Queue } from "./Queue";
