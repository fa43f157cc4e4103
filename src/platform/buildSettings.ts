import type { Device } from "./types";

/** The bundler writes these in place, which it does only for names spelt out like this. */
export const buildSettings: Device["build"] = {
  BUILD_TYPE: process.env.EXPO_PUBLIC_BUILD_TYPE ?? "",
  UTM_STORE: process.env.EXPO_PUBLIC_UTM_STORE ?? "",
  CRASH_DSN: process.env.EXPO_PUBLIC_CRASH_DSN ?? "",
};
