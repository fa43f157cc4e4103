export { RecyclerList } from "./RecyclerList";
export type { LayoutSize, RecyclerListHandle, RecyclerListProps } from "./types";
