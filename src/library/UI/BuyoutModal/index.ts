export { BuyoutModal, type BuyoutModalProps } from "./BuyoutModal";
export type { BuyoutFormProps } from "./Form";
