import { defineClient } from "./frame";

export enum ServiceScenarioContext {
  SERVICE_SCENARIO_CONTEXT_UNSPECIFIED = 0,
  SERVICE_SCENARIO_CONTEXT_CHAT_PAYMENT_BUTTON = 1,
  SERVICE_SCENARIO_CONTEXT_PAYMENT_LINK_AFTER_AUTH = 2,
}

export enum CreditApplicationStatus {
  NONE = 0,
  PENDING = 1,
  APPROVED = 2,
  REFUSED = 3,
}

export enum PayProvider {
  PAY_PROVIDER_UNKNOWN = 0,
  PAY_PROVIDER_KAVO_BILL = 1,
  PAY_PROVIDER_KAVO_PAY = 2,
  PAY_PROVIDER_KAVO_PAY_SECONDARY = 3,
  PAY_PROVIDER_BILL_FILE = 4,
}

export enum GetServicesRequestType {
  ALL = 0,
  PAYMENT = 1,
}

export enum MakePaymentV2RequestPaymentProvider {
  PAYMENT_PROVIDER_UNKNOWN = 0,
  PAYMENT_PROVIDER_KAVO_BILL = 2,
  PAYMENT_PROVIDER_KAVO_PAY = 3,
  PAYMENT_PROVIDER_KAVO_PAY_SECONDARY = 4,
  PAYMENT_PROVIDER_BILL_FILE = 7,
}

export const createServices = defineClient(
  "getServices",
  "getServiceByID",
  "getServicesByAlias",
  "getQuota",
  "confirmPayment",
  "writeOff",
  "confirmWriteOff",
  "cancelWriteOff",
  "makePaymentByOrderID",
  "makePaymentV2",
  "makePOSCreditApplication",
  "getCreditApplicationStatus",
  "createOrder",
  "getShortOrderInfo",
);
