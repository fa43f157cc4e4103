export { EmptyListPlaceholder, type EmptyListPlaceholderProps } from "./EmptyListPlaceholder";
