export { TreeList, type TreeListProps } from "./TreeList";
