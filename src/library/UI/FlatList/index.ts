export { FlatList, type KitFlatListProps } from "./FlatList";
