export { LongPress } from "./MessageButton";
export { Reply, type ReplyProps } from "./Reply";
export { Widget, type WidgetProps } from "./Widget";
