export { SelectImageItem, type SelectImageItemProps } from "./SelectImageItem";
