import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { registerGroupMethods } from "@/store/methods";
import { filterActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    filter: typeof filterActions;
    filterMainScreen: typeof filterActions;
    filterGeoList: typeof filterActions;
    filterOptionList: typeof filterActions;
  }
}

export const FilterScreen = bind(() => ({}), filterActions, "filter")(lazyScreen(() => import("./Screen")));

for (const name of ["filterMainScreen", "filterGeoList", "filterOptionList"]) {
  registerGroupMethods(name, filterActions);
}
