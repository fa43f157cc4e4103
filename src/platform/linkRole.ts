/** Properties that make a pressable text a link for screen readers. */
export const linkRole = (_address: string) => ({ role: "link" as const });
