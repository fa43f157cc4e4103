export { CreditForms, type CreditFormsProps } from "./CreditForms";
export { CreditFormsModal, type CreditFormsModalProps } from "./CreditFormsModal";
export { CreditModal, type CreditModalHandle } from "./CreditModal";
export { creditFlags } from "./creditFlags";
