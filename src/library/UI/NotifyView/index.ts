export { NotifyView, type NotifyViewProps } from "./NotifyView";
