export {
  type LayoutSize,
  prepareRecyclerList,
  RecyclerList,
  type RecyclerListHandle,
  type RecyclerListProps,
} from "./RecyclerList";
