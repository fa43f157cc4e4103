import { connect, createCredits } from "../clients";
import { type Endpoint, post, snakeParams } from "../endpoint";
import type { OfferEndpoint } from "../enums";
import type { CreditForm, CreditRequest, Id } from "../records";
import { transformRequestData } from "../transform";

const signed = { jwt: "always", isCamelCase: true } as const;

interface FinaraRequest {
  carId: Id;
  userId?: Id;
  termMonth: number;
  amount: number;
  downPayment: number;
  rateId?: Id;
  creditOfferId?: Id;
  lifeInsurance?: unknown;
  totalInsurance?: unknown;
}

export const createCreditRequestFinara = post<FinaraRequest, { link: string }>("/credits/createCreditRequestFinara", {
  ...signed,
  body: (params) => ({
    car_id: params.carId,
    user_id: params.userId,
    term_month: params.termMonth,
    amount: params.amount,
    down_payment: params.downPayment,
    rate_id: params.rateId,
    credit_offer_id: params.creditOfferId,
    life_insurance: Boolean(params.lifeInsurance),
    total_insurance: Boolean(params.totalInsurance),
  }),
});

interface KavocreditRequest {
  sum: number;
  carUuid: string;
  sumInsured?: number;
  typeInsured?: Id;
}

export const createCreditRequestKavocredit = post<KavocreditRequest, { creditUrls: string[] }>(
  "/credits/createCreditRequestKavocredit",
  {
    ...signed,
    body: ({ sum, carUuid, sumInsured, typeInsured }) => ({
      sum,
      car_uuid: carUuid,
      sum_insured: sumInsured,
      type_insured: typeInsured,
    }),
  },
);

interface ClientRequest {
  endpoint: OfferEndpoint;
  carUuid?: string;
  params: object;
  formId?: Id;
}

export const createClientCreditRequest = post<ClientRequest, { link?: string }>("/credits/createClientCreditRequest", {
  ...signed,
  body: ({ endpoint, carUuid, params, formId }) => transformRequestData({ endpoint, carUuid, params, formId }),
});

export const checkCreditLeadApplication = post<{ applicationId: Id }, { isValid: boolean }>(
  "/credits/checkCreditLeadApplication",
  { isCamelCase: true, body: ({ applicationId }) => ({ application_id: applicationId }) },
);

export const saveLeadPersonalInfo = post<{ applicationId: string; clientPersonalInfo: object }>(
  "/credits/saveLeadPersonalInfo",
  { ...signed, body: snakeParams },
);

export const tagCreditLead = post<{ tag: string }>("/credits/tagCreditLead", {
  ...signed,
  isCancellable: true,
  body: snakeParams,
});

interface CreditStatus {
  creditRequests?: Record<string, CreditRequest>;
  rating?: { financialStatus?: string; expiredDate?: string };
  potential?: {
    consumerLoan?: { decision?: string; amount?: number };
    creditMax?: number;
    level?: string;
    loanRate?: number;
  };
}

export const getCreditRequestStatus: Endpoint<object, CreditStatus> = connect(
  createCredits,
  "credits",
).getCreditRequestStatus;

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

interface BankLead {
  case: "creditawait" | "creditapproved" | "creditunapproved" | "newclient";
  brandId?: number;
  modelId?: number;
  creditAmount?: number;
  downPayment?: number;
}

export const addDataNivuLead = post<BankLead>("/datvices/addDataNivuLead", {
  jwt: "ifAny",
  isCamelCase: true,
  body: ({ brandId, modelId, creditAmount, downPayment, case: stage }) => ({
    brand_id: brandId,
    model_id: modelId,
    credit_amount: creditAmount,
    down_payment: downPayment,
    case: stage,
  }),
});
