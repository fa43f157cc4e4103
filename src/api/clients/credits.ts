import { defineClient } from "./frame";

export enum OfferEndpoint {
  OFFER_ENDPOINT_UNDEFINED = 0,
  OFFER_ENDPOINT_CAR_CARD = 1,
  OFFER_ENDPOINT_LANDING_PAGE = 2,
  OFFER_ENDPOINT_BACK_OFFICE = 3,
  OFFER_ENDPOINT_LANDING_PAGE_USED_CAR = 4,
  OFFER_ENDPOINT_BACK_OFFICE_V2 = 5,
}

export enum CreditProvider {
  CREDIT_PROVIDER_UNDEFINED = 0,
  CREDIT_PROVIDER_FINARA = 2,
  CREDIT_PROVIDER_KAVOCREDIT = 3,
  CREDIT_PROVIDER_KAVOCREDIT_HIGH_RISK = 7,
  CREDIT_PROVIDER_NIVU = 8,
}

export enum FamilyStatus {
  FAMILY_STATUS_UNDEFINED = 0,
  FAMILY_STATUS_MARRIED = 1,
  FAMILY_STATUS_SINGLE = 2,
  FAMILY_STATUS_DIVORCED = 3,
  FAMILY_STATUS_WIDOWER = 4,
  FAMILY_STATUS_CIVIL_MARRIAGE = 5,
}

export enum LeadLeadContext {
  LEAD_CONTEXT_UNSPECIFIED = 0,
  LEAD_CONTEXT_FINARA_CREDIT_LEAD = 1,
  LEAD_CONTEXT_FPSU_FINARA_CREDIT_LEAD = 2,
  LEAD_CONTEXT_TELEMARKETING_FINARA_CREDIT_LEAD = 3,
  LEAD_CONTEXT_BROKER_CREDIT_LEAD = 4,
}

export const createCredits = defineClient(
  "createClientCreditRequest",
  "createBackofficeClientCreditRequest",
  "createCreditRequestFinara",
  "createBackOfficeCreditRequestFinara",
  "createCreditRequestKavocredit",
  "getCreditRequestStatus",
  "getCredits",
  "createCreditLeads",
  "tagCreditLead",
  "checkCreditLeadApplication",
  "saveLeadPersonalInfo",
  "getClientSecondCallInfo",
);
