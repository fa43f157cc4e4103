import { log } from "@/library/log";
import { splash } from "@/platform/splash";
import { Platform } from "@/services";
import type { AppStore } from "@/store/types";

/**
 * What needs neither the store nor the configuration. The order: network state, crash reports, performance traces, the
 * platform, and then the flow of network events.
 */
export async function initSimpleServices(): Promise<void> {
  await Platform.init();
}

/**
 * What works on the store, once the persisted `app` slice is there. Configuration, links and push messages are waited
 * for in this order; the others start side by side after them, the app service last.
 */
export async function initServices(_store: AppStore): Promise<void> {
  splash.hide();
  log("@app", "SplashScreen");
}
