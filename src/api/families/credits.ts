import { flag, list, listOrEmpty, map, number, type Of, or, record, text } from "@/library/Utils/shapes";
import { connect, createCredits } from "../clients";
import { CreditOfferForm } from "../creditForms";
import { answering, type Endpoint, post, snakeParams } from "../endpoint";
import type { OfferEndpoint } from "../enums";
import { CreditRequest, type Id } from "../records";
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

export const createCreditRequestFinara = answering(
  record({ link: text }),
  post<FinaraRequest>("/credits/createCreditRequestFinara", {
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
  }),
);

interface KavocreditRequest {
  sum: number;
  carUuid: string;
  sumInsured?: number;
  typeInsured?: Id;
}

export const createCreditRequestKavocredit = answering(
  record({ creditUrls: list(text) }),
  post<KavocreditRequest>("/credits/createCreditRequestKavocredit", {
    ...signed,
    body: ({ sum, carUuid, sumInsured, typeInsured }) => ({
      sum,
      car_uuid: carUuid,
      sum_insured: sumInsured,
      type_insured: typeInsured,
    }),
  }),
);

interface ClientRequest {
  endpoint: OfferEndpoint;
  carUuid?: string;
  params: object;
  formId?: Id;
}

export const createClientCreditRequest = answering(
  record({ link: text }),
  post<ClientRequest>("/credits/createClientCreditRequest", {
    ...signed,
    body: ({ endpoint, carUuid, params, formId }) => transformRequestData({ endpoint, carUuid, params, formId }),
  }),
);

export const checkCreditLeadApplication = answering(
  record({ isValid: or(flag, false) }),
  post<{ applicationId: Id }>("/credits/checkCreditLeadApplication", {
    isCamelCase: true,
    body: ({ applicationId }) => ({ application_id: applicationId }),
  }),
);

export const saveLeadPersonalInfo = post<{ applicationId: string; clientPersonalInfo: object }>(
  "/credits/saveLeadPersonalInfo",
  { ...signed, body: snakeParams },
);

export const tagCreditLead = post<{ tag?: string }>("/credits/tagCreditLead", {
  ...signed,
  isCancellable: true,
  body: snakeParams,
});

const CreditStatus = record(
  {},
  {
    creditRequests: map(CreditRequest),
    rating: record({}, { financialStatus: text, expiredDate: text }),
    potential: record(
      {},
      {
        consumerLoan: record({}, { decision: text, amount: number }),
        creditMax: number,
        level: text,
        loanRate: number,
      },
    ),
  },
);

export const getCreditRequestStatus: Endpoint<object, Of<typeof CreditStatus>> = answering(
  CreditStatus,
  connect(createCredits, "credits").getCreditRequestStatus,
);

interface Calculation {
  endpoint: OfferEndpoint;
  carUuid?: string;
  params: object;
  /** Missing at the first load, which brings the forms. */
  formId?: Id;
}

export const getLoanCalculator = answering(
  record({ forms: listOrEmpty(CreditOfferForm) }),
  post<Calculation>("/creditoffers/getLoanCalculator", {
    jwt: "ifAny",
    isShared: true,
    isCancellable: true,
    isCamelCase: true,
    body: snakeParams,
  }),
);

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
