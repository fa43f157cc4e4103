/** Browsers would add scroll bars. */
export const clip = { overflow: "hidden" } as const;
