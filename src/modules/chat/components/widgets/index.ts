export { Reply, type ReplyProps } from "./Reply";
export { Widget, type WidgetProps } from "./Widget";
