import { findOnboarding } from "@/library/Utils/promo";
import { Config } from "@/services/Config";
import type { RootState } from "../types";

/** Whether the content service has a page of this name. */
export const hasPopup = ({ promo }: RootState, name: string | undefined): boolean =>
  promo.popupsV2.some((popup) => "alias" in popup && popup.alias === name);

/** Where a link leads instead, when one of the user's popups explains it first. */
export function onboardingOf(
  { promo }: RootState,
  url: string,
  parameters: Record<string, unknown> = {},
): string | undefined {
  const popups = promo.popupsV2.map((popup) => ["alias" in popup && popup.alias, popup]);
  return findOnboarding(url, parameters, Object.fromEntries(popups), Config.config.deeplink.onboardingLinks);
}
