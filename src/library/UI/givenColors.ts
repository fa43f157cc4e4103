/** Styles for optional colours, mostly from the server: undefined keeps the default. */
export const tint = (color?: string) => (color ? { color } : undefined);
export const ground = (backgroundColor?: string) => (backgroundColor ? { backgroundColor } : undefined);
