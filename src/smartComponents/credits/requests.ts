import { ClientTokenType, RestV2 } from "@/api";
import { OfferEndpoint } from "@/api/enums";
import { type CreditFormValues, convertValuesToBack } from "./formValues";

/** Where the forms stand: with a car, or on a page about loans in general. */
export interface CreditPlace {
  endpoint?: "car" | "landing";
  carUuid?: string;
}

interface Choice extends CreditPlace {
  /** All forms without it. */
  formId?: number;
  values?: CreditFormValues;
}

const convert = ({ endpoint, carUuid, formId, values = {} }: Choice) => ({
  endpoint: endpoint === "car" ? OfferEndpoint.OFFER_ENDPOINT_CAR_CARD : OfferEndpoint.OFFER_ENDPOINT_LANDING_PAGE,
  carUuid,
  params: convertValuesToBack(values),
  formId,
});

/** Other widgets have calculations of their own. */
export const getLoanCalculator = (choice: Choice) =>
  RestV2.request("getLoanCalculator", convert(choice), { alongside: true });

/** Resolves to the page of the bank on which the user goes on. */
export async function createClientCreditRequest(choice: Choice, isWanted: () => boolean): Promise<string> {
  const request = { tokens: [ClientTokenType.JWT], ...convert(choice) };
  const { link } = await RestV2.request("createClientCreditRequest", request, { isWanted });
  if (!link) throw new Error("The bank has given no page for the request");
  return link;
}
