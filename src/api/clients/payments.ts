import { defineClient } from "./frame";

export enum Provider {
  UNKNOWN = 0,
  YANDEX_KASSA = 1,
  KAVO_BILL = 2,
  KAVO_PAY = 3,
  KAVO_PAY_SECONDARY = 4,
  KAVO_PAY_POS = 5,
}

export enum ServiceFiscalInfoTaxTaxType {
  NDS_NO = 0,
  NDS_ZERO = 1,
  NDS_10 = 2,
  NDS_10_110 = 3,
  NDS_20 = 4,
  NDS_20_120 = 5,
}

export enum ServiceFiscalInfoPaymentMethod {
  UNKNOWN_METHOD = 0,
  FULL_PREPAYMENT = 1,
  PARTIAL_PREPAYMENT = 2,
  FULL_PAYMENT = 3,
}

export enum ServiceFiscalInfoPaymentObject {
  UNKNOWN_OBJECT = 0,
  SERVICE = 1,
  PAYMENT = 2,
}

export enum PaymentStatus {
  UNKNOWN = 0,
  PENDING = 1,
  SUCCEEDED = 2,
  CANCELED = 3,
}

export const createPaymentsAPI = defineClient(
  "createPayment",
  "getPaymentByID",
  "listPayments",
  "getPosHistory",
  "getPaymentsForPOSNotifications",
);
