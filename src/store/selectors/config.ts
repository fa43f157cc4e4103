import { Theme } from "@/library/theme";
import { Config } from "@/services/Config";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/**
 * The configuration as screens see it. The copy in the `app` slice is a new one after every update, so that remote
 * values reach the screens too.
 */
export const slConfig = createSelector(
  [({ promo }: RootState) => promo.eventFun, ({ app }: RootState) => app.config],
  ({ isWinter }) => {
    const { boolean, featureState, easter } = Config.config;
    return {
      boolean: { ...boolean },
      featureState: { ...featureState },
      easter: { ...easter, isWinter: Boolean(easter.isWinter && isWinter) },
    };
  },
);

/**
 * Another object after every update of the configuration: an input for selectors that read `Config` itself. The flag in
 * the `dev` slice won't do: after two updates it is what it was before.
 */
export const slConfigUpdate = ({ app }: RootState) => app.config;

/** Whether the content service is asked for advertising, too. */
export const slStrapiAdsParam = createSelector(
  [({ app }: RootState) => app.config],
  () => Config.config.other.addStrapiAdsParam,
);

/** What a panel at the bottom adds to its usual margin to keep clear of the system's bar. */
export const slSafeArea = createSelector([({ app }: RootState) => app.safeArea], ({ height }) =>
  Math.max(0, height - Theme.theme.simple.margin.normal),
);
