import { apiOrigin } from "../apiOrigin";
import { createServices } from "../clients/services";
import { type Endpoint, post } from "../endpoint";
import { protoFetch } from "../protoFetch";
import type { Id } from "../records";

const client = createServices(() => `${apiOrigin()}/services`, protoFetch);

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
