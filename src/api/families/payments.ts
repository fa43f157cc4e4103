import { connect, createPaymentsAPI, createServices } from "../clients";
import { type Endpoint, post } from "../endpoint";
import type { Id } from "../records";

const client = connect(createServices, "services");

interface ShortOrder {
  serviceAlias: string;
  serviceDescription?: string;
  sum: number;
  carInfo?: { brand?: string; model?: string; vin?: string };
  providerInfo?: { name?: string };
}

export const getShortOrderInfo: Endpoint<{ orderId: Id }, ShortOrder> = ({ orderId }) =>
  client.getShortOrderInfo({ data: { orderId } });

export const makePaymentByOrderID = post<{ orderId: Id }, { paymentUrl?: string; paymentUrls?: string[] }>(
  "/services/makePaymentByOrderID",
  { jwt: "ifAny", isCamelCase: true, body: ({ orderId }) => ({ order_id: orderId }) },
);

export const getServiceByID: Endpoint<{ data?: object }, unknown> = client.getServiceByID;

interface PosPayment {
  id: Id;
  createdAt: string;
  description: string;
  amount: number;
}

export const getPosHistory: Endpoint<object, { items?: PosPayment[] }> = connect(
  createPaymentsAPI,
  "payments",
).getPosHistory;
