export { favoritesActions } from "./actions";
