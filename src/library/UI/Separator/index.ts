export { type Gap, Separator, type SeparatorProps, sizeOf } from "./Separator";
