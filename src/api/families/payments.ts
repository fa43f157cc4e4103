import { list, listOrEmpty, number, type Of, record, text } from "@/library/Utils/shapes";
import { connect, createPaymentsAPI, createServices } from "../clients";
import { answering, type Endpoint, post } from "../endpoint";
import { type Id, WalletTransaction } from "../records";

const client = connect(createServices, "services");

/** Any of it may be missing. */
const ShortOrder = record(
  {},
  {
    serviceAlias: text,
    serviceDescription: text,
    sum: number,
    carInfo: record({}, { brand: text, model: text, vin: text }),
    providerInfo: record({}, { name: text }),
  },
);

export const getShortOrderInfo = answering(ShortOrder, ({ orderId }: { orderId: Id }) =>
  client.getShortOrderInfo({ data: { orderId } }),
);

export const makePaymentByOrderID = answering(
  record({}, { paymentUrl: text, paymentUrls: list(text) }),
  post<{ orderId: Id }>("/services/makePaymentByOrderID", {
    jwt: "ifAny",
    isCamelCase: true,
    body: ({ orderId }) => ({ order_id: orderId }),
  }),
);

export const getServiceByID: Endpoint<{ data?: object }, unknown> = client.getServiceByID;

const PosHistory = record({ items: listOrEmpty(WalletTransaction) });

export const getPosHistory: Endpoint<object, Of<typeof PosHistory>> = answering(
  PosHistory,
  connect(createPaymentsAPI, "payments").getPosHistory,
);
