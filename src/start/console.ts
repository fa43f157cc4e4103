import { RestV2 } from "@/api";
import { Looper } from "@/library/Looper";
import * as logging from "@/library/log";
import { vendorCalls } from "@/platform/vendorCalls";
import * as services from "@/services";
import { SecureStorage } from "@/services/SecureStorage";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";

/** In the browser one bundle runs as any build that the address asks for; on phones the app's id tells. */
export const isProductionBundle = () =>
  process.env.EXPO_OS === "web" ? process.env.EXPO_PUBLIC_BUILD === "prod" : services.Platform.BuildType.isProd;

/** Lets developers and browser tests reach into the running app as `velora`. */
export function openToConsole(store: AppStore): void {
  if (isProductionBundle()) return;
  Object.assign(globalThis, {
    velora: { ...services, ...logging, SecureStorage, Looper, RestV2, getMethods, store, analytics: vendorCalls },
  });
}
