export { ClientTokenType } from "@/services/SecureStorage";
export type { CreditFormBlock, CreditOfferForm } from "./creditForms";
export { EndpointCatalog, type RequestAnswer, type RequestName, type RequestParams } from "./EndpointCatalog";
export type { AdUpdate } from "./families/drafts";
export { type RestErrorInfo, RestV2, type Tokens } from "./RestV2";
export * from "./records";
export {
  CANCELLED,
  errorsOf,
  isCancelled,
  isRequestFailure,
  type RequestFailure,
  type RequestResult,
} from "./result";
export { transformRequestData, transformResponseData } from "./transform";
