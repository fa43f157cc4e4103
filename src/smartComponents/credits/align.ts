export type Alignment = "left" | "center" | "right";

export const getTextAlign = (alignment?: string): Alignment =>
  alignment === "center" || alignment === "right" ? alignment : "left";

const ITEMS = { left: "flex-start", center: "center", right: "flex-end" } as const;

export const getAlignItems = (alignment?: string) => ITEMS[getTextAlign(alignment)];
