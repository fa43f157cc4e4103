import { log } from "@/library/log";
import { splash } from "@/platform/splash";
import { Performance } from "@/services/Performance";

/** Tells how long the launch screen stood, so it starts with the app. */
const trace = Performance.startTrace("splash");
let isArmed = true;

/** Several roads end with the launch screen gone; the first one to arrive takes it away. */
export const SplashScreen = {
  hide(): void {
    if (!isArmed) return;
    splash.hide();
    isArmed = false;
    trace.stop().catch((error) => log.warn("@app", "SplashScreen", String(error)));
  },

  /** From now on the next `hide` counts again. */
  rebootOptions(): void {
    isArmed = true;
  },

  /** True while a hide is still to come. */
  status: (): boolean => isArmed,
};
