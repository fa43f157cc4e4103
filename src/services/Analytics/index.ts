import { Analytics } from "./AnalyticsService";

export { Analytics, AnalyticsService } from "./AnalyticsService";
export { createEvents, type EventCatalogue } from "./createEvents";
export { transformEventDataCreator, transformEventDataRules } from "./transformEventData";
export { type AnalyticsOptions, type AnalyticsProvider, AnalyticsProviderName, type EventParams } from "./types";

/** Every event of the product's catalogue as a function: `sendEvent.paymentLanding.goToPayment()`. */
export const { sendEvent } = Analytics;
export const useSendEvent = () => sendEvent;
