import { createSelectorCreator, lruMemoize } from "reselect";

/** Remembers the last call only: a result that was right for an earlier state is worked out anew. */
export const createSelector = createSelectorCreator({ memoize: lruMemoize, argsMemoize: lruMemoize });
