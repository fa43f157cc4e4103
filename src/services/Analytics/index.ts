import { Analytics } from "./AnalyticsService";

export {
  type AnalyticsOptions,
  type AnalyticsProvider,
  AnalyticsProviderName,
  type EventParams,
  transformEventDataCreator,
  transformEventDataRules,
} from "./AnalyticsProvider";
export { Analytics, AnalyticsService } from "./AnalyticsService";
export { createEvents, type EventCatalogue } from "./createEvents";

/** Every event of the product's catalogue as a function: `sendEvent.paymentLanding.goToPayment()`. */
export const { sendEvent } = Analytics;
export const useSendEvent = () => sendEvent;
