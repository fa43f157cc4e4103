export { FavoritesScreen } from "./container";
export * from "./types";
