export { CreditForms, type CreditFormsProps } from "./CreditForms";
export { CreditFormsModal, type CreditFormsModalProps } from "./CreditFormsModal";
