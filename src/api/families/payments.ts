import { apiOrigin } from "../apiOrigin";
import { createPaymentsAPI } from "../clients/payments";
import type { Endpoint } from "../endpoint";
import { protoFetch } from "../protoFetch";
import type { Id } from "../records";

interface PosPayment {
  id: Id;
  createdAt: string;
  description: string;
  amount: number;
}

export const getPosHistory: Endpoint<object, { items?: PosPayment[] }> = createPaymentsAPI(
  () => `${apiOrigin()}/payments`,
  protoFetch,
).getPosHistory;
