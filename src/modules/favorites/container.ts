import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { registerGroupMethods } from "@/store/methods";
import { favoritesActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    favorites: typeof favoritesActions;
    favoritesAds: typeof favoritesActions;
    favoritesSearches: typeof favoritesActions;
  }
}

export const FavoritesScreen = bind(() => ({}), favoritesActions, "favorites")(lazyScreen(() => import("./Screen")));

for (const name of ["favoritesAds", "favoritesSearches"]) {
  registerGroupMethods(name, favoritesActions);
}
