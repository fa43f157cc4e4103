import { createSelectorCreator, lruMemoize } from "reselect";

/** Memoizes the last call only: selectors also read `Config`, so a result for an earlier state may be out of date. */
export const createSelector = createSelectorCreator({ memoize: lruMemoize, argsMemoize: lruMemoize });
