export { favoritesActions } from "./actions";
export { FavoritesScreen } from "./FavoritesScreen";
