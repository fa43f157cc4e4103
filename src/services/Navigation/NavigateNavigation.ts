import { log } from "@/library/log";
import { navigator } from "@/platform/navigator";

/** The navigator's own commands, and two that close everything without a look at who opened it. */
export const NavigateNavigation = () => ({
  ...navigator,
  async dismissAllOverlay(): Promise<void> {
    log("@navigation", "dismissAllOverlay");
    await navigator.dismissAllOverlays().catch((error) => log("@navigation", `can not closed - ${error}`));
  },
  async dismissAllModals(): Promise<void> {
    log("@navigation", "dismissAllModals");
    await navigator.dismissAllModals().catch((error) => log("@navigation", `can not dismiss all - ${error}`));
  },
});
