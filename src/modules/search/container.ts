import { bind } from "@/store/bind";
import { searchActions } from "./actions";
import Screen from "./Screen";
import { slHomeScreen } from "./selectors";

declare module "@/store/methods" {
  interface MethodRegistry {
    search: typeof searchActions;
  }
}

/** The first screen comes with the app: one that is loaded on its own would wait for a second round to the server. */
export const SearchScreen = bind(slHomeScreen, searchActions, "search")(Screen);
