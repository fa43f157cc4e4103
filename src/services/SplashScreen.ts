import { log } from "@/library/log";
import { createListeners } from "@/platform/listeners";
import { splash } from "@/platform/splash";
import { Performance } from "@/services/Performance";

/** Tells how long the launch screen stood, so it starts with the app. */
const trace = Performance.startTrace("splash");
let isArmed = true;
let hasLeft = false;
const { add: listen, emit } = createListeners<void>();

/** Several roads end with the launch screen gone; the first one to arrive takes it away. */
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
