export { ScrollableModal, type ScrollableModalProps } from "./ScrollableModal";
