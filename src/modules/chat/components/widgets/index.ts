export { LongPress } from "./MessageButton";
export { Reply } from "./Reply";
export { Widget } from "./Widget";
