import type { ScreenSize } from "./system/node";

/** The phones that the app is tried on: the bars and the widths that differ most. */
export const MODELS = {
  android: {
    gestures: { width: 412, height: 892, top: 48, bottom: 24 },
    "three buttons": { width: 320, height: 640, top: 24, bottom: 48 },
  },
  ios: {
    island: { width: 430, height: 932, top: 59, bottom: 34 },
    small: { width: 320, height: 568, top: 20, bottom: 0 },
  },
} satisfies Record<string, Record<string, ScreenSize>>;

export const USUAL = { android: MODELS.android.gestures, ios: MODELS.ios.island };
