export { CreditForms } from "./CreditForms";
export { CreditFormsModal } from "./CreditFormsModal";
export { CreditModal, type CreditModalHandle } from "./CreditModal";
export { creditFlags } from "./creditFlags";
