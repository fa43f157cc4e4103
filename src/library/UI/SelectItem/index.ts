export { SelectItem, type SelectItemProps } from "./SelectItem";
