import { Theme } from "@/library/theme";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/** What a panel at the bottom adds to its usual margin to keep clear of the system's bar. */
export const slSafeArea = createSelector([({ app }: RootState) => app.safeArea], ({ height }) =>
  Math.max(0, height - Theme.theme.simple.margin.normal),
);
