export { FavoriteIconTransition, type FavoriteIconTransitionProps } from "./FavoriteIconTransition";
