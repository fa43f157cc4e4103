import { RestV2 } from "@/api";
import * as logging from "@/library/log";
import { untilLoaded } from "@/library/Utils/timing";
import { vendorCalls } from "@/platform/analytics";
import { isProduction } from "@/platform/productSettings";
import * as services from "@/services";
import { FirstScreen } from "@/services/FirstScreen";
import { SecureStorage } from "@/services/SecureStorage";
import { SplashScreen } from "@/services/SplashScreen";
import { writeNow } from "@/store/persist";
import type { AppStore } from "@/store/types";
import { actionsOf } from "@/store/useActions";

/** Takes over a module's members without running the code behind them: that waits until one is asked for. */
function offer(target: object, members: object): void {
  for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(members))) {
    Object.defineProperty(target, name, { ...member, configurable: true });
  }
}

/** Lets developers and browser tests reach into the running app as `velora`. */
export function openToConsole(store: AppStore): void {
  // In the browser a test bundle runs as any build that the address asks for; on phones the app's id tells, too.
  if (isProduction || (process.env.EXPO_OS !== "web" && services.Platform.BuildType.isProd)) return;
  const velora = {
    SecureStorage,
    RestV2,
    actions: actionsOf(store),
    store,
    writeNow,
    analytics: vendorCalls,
  };
  for (const members of [logging, services]) offer(velora, members);
  Object.assign(globalThis, { velora });
  const load = () => Promise.all([import("@/library"), import("@/services/queries")]);
  // These are heavy; a browser also has to fetch them, and has a first photo to show before.
  const { listen } = process.env.EXPO_OS === "web" ? FirstScreen.stands : SplashScreen;
  listen(async () => {
    for (const members of await untilLoaded(load)) offer(velora, members);
  });
}
