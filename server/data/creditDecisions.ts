import { oneOf, optional, readInput, text } from "../input";
import { Refusal } from "../refusal";
import type { CreditRequest } from "./accounts";
import type { Publish } from "./chats";
import type { World } from "./world";

const decision = {
  phone: text,
  /** "pos" or "finara". */
  bank: optional(text),
  status: optional(oneOf("created", "approved", "refused", "confirmed")),
  rating: optional(oneOf("high", "medium", "low", "no_consent")),
};

/** The partner bank names the car's id in its own way, and sends amounts as texts. */
export function presentRequests({ finara, ...requests }: Record<string, CreditRequest>) {
  if (!finara) return Object.keys(requests).length > 0 ? requests : undefined;
  const { car_uuid, amount, amount_approved, down_payment, ...facts } = finara;
  const asText = (sum: number | undefined) => (sum === undefined ? undefined : String(sum));
  return {
    ...requests,
    finara: {
      ...facts,
      car_uid: car_uuid,
      amount: asText(amount),
      amount_approved: asText(amount_approved),
      down_payment: asText(down_payment),
    },
  };
}

/** A bank decides about a user's request, or rates him: his app hears of it at once. */
export function decideCredit({ accounts, cars }: World, publish: Publish, body: unknown): void {
  const { phone, bank = "pos", status, rating } = readInput(decision, body);
  const account = accounts.findByPhone(phone);
  if (!account) throw new Refusal(404, "UserNotFound");
  if (rating) account.rating = { financial_status: rating, expired_date: "2099-01-01T00:00:00.000Z" };
  if (status) {
    const [{ uuid, title, prices }] = cars;
    const asked = account.creditRequests[bank] ?? { car_uuid: uuid, car_title: title, amount: prices.calculated.value };
    account.creditRequests[bank] = {
      ...asked,
      status,
      updated_at: new Date().toISOString(),
      amount_approved: status === "approved" ? asked.amount : undefined,
    };
  }
  const name = status ? "credits_credit_request_status_change" : "client_scorer_got_rating";
  const data = { rating: account.rating, ...(status && { credit_requests: presentRequests(account.creditRequests) }) };
  publish(`user_events:${account.user.id}`, { name, channel: "", user_id: account.user.id, data });
}
