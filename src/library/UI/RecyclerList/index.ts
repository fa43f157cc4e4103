export { type LayoutSize, RecyclerList, type RecyclerListHandle, type RecyclerListProps } from "./RecyclerList";
