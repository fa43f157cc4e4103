/** React Native's resize modes, by the names that browsers and the Expo views for pictures and videos use. */
export const OBJECT_FIT = {
  cover: "cover",
  contain: "contain",
  stretch: "fill",
  center: "scale-down",
  none: "none",
} as const;

export type ResizeMode = keyof typeof OBJECT_FIT;
