import { log } from "@/library/log";
import { createListeners } from "@/platform/listeners";
import { splash } from "@/platform/splash";
import { Performance } from "@/services/Performance";

/** Measures how long the launch screen was shown, so it starts with the app. */
const trace = Performance.startTrace("splash");
let isArmed = true;
let hasLeft = false;
const { add: listen, emit } = createListeners<void>();

/** Several places hide the launch screen; the first call counts. */
export const SplashScreen = {
  hide(): void {
    if (!isArmed) return;
    splash.hide();
    isArmed = false;
    hasLeft = true;
    emit();
    trace.stop().catch((error) => log.warn("@app", "SplashScreen", String(error)));
  },

  /** From now on the next `hide` counts again. */
  rebootOptions(): void {
    isArmed = true;
  },

  /** Whether the app has been seen at all in this run. */
  hasLeft: (): boolean => hasLeft,

  listen,

  /** True while a hide is still to come. */
  status: (): boolean => isArmed,
};
