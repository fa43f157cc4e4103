/**
 * For a view that may be lower than its content. With "hidden" phones give what is inside no more height than is seen of
 * it, so that texts in a closed view have none, and it would never learn how far to open.
 */
export const clip = { overflow: "scroll" } as const;
