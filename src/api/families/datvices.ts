import { post } from "../endpoint";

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
