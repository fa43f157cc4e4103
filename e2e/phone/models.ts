import type { ScreenSize } from "./system/node";

/** The first two of each system are those that the journeys try: with the bars and the widths that differ most. */
export const MODELS = {
  android: {
    gestures: { width: 412, height: 892, top: 48, bottom: 24 },
    "three buttons": { width: 320, height: 640, top: 24, bottom: 48 },
    narrow: { width: 360, height: 780, top: 32, bottom: 24 },
    tablet: { width: 800, height: 1280, top: 24, bottom: 24 },
  },
  ios: {
    island: { width: 430, height: 932, top: 59, bottom: 34 },
    small: { width: 320, height: 568, top: 20, bottom: 0 },
    usual: { width: 393, height: 852, top: 59, bottom: 34 },
  },
} satisfies Record<string, Record<string, ScreenSize>>;

export const USUAL = { android: MODELS.android.gestures, ios: MODELS.ios.island };
