export { type AdActionHandle, ModalAdAction, type ModalAdActionProps } from "./ModalAdAction";
export type { UnpublishReason } from "./types";
