import { FAVORITES_OPEN_SEARCH } from "@/modules/favorites/types";
import { REPORTS_OPEN_SEARCH } from "@/modules/reports/types";
import { SEARCH_INIT_DEEPLINK_MAIN } from "@/modules/search/types";
import { Navigation } from "@/services/Navigation";
import type { PlainAction } from "../types";
import { modals } from "./modals";
import { overlays } from "./overlays";
import { pushes } from "./pushes";
import type { Payload, Step } from "./steps";
import { isShown, toHomeTab } from "./steps";

const homeTab: Record<string, Step> = {
  [SEARCH_INIT_DEEPLINK_MAIN]: () => {
    if (isShown("chat")) Navigation.pop("chat");
    else if (isShown("infocar")) Navigation.pop("infocar");
    toHomeTab();
  },
  [REPORTS_OPEN_SEARCH]: () => {
    Navigation.pop("reports");
    toHomeTab();
  },
  [FAVORITES_OPEN_SEARCH]: toHomeTab,
};

const routes = new Map(Object.entries({ ...pushes, ...modals, ...overlays, ...homeTab }));

/** Opens and closes screens for the actions that pass through the store. */
export function nav({ type, payload }: PlainAction): void {
  routes.get(type)?.((payload ?? {}) as Payload, type);
}
