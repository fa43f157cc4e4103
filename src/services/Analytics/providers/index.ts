export { AppMetricaProvider } from "./AppMetricaProvider";
export { ClickstreamProvider } from "./ClickstreamProvider";
export { FirebaseProvider } from "./FirebaseProvider";
export { ZiraderirorProvider } from "./ZiraderirorProvider";
