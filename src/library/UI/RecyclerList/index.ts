export {
  prepareRecyclerList,
  RecyclerList,
  type RecyclerListProps,
} from "./RecyclerList";
