import type { OfferEndpoint } from "../clients/creditOffers";
import { post, snakeParams } from "../endpoint";
import type { CreditForm, Id } from "../records";

interface Calculation {
  endpoint: OfferEndpoint;
  carUuid?: string;
  params: object;
  /** Missing at the first load, which brings the forms. */
  formId?: Id;
}

export const getLoanCalculator = post<Calculation, { forms: CreditForm[] }>("/creditoffers/getLoanCalculator", {
  jwt: "ifAny",
  isCancellable: true,
  isCamelCase: true,
  body: snakeParams,
});
