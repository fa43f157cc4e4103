import type { DeviceMonitor } from "./types";

/** The vendor's kit isn't part of this build. `init` fails, after which the app sends no events. */
export const monitor: DeviceMonitor = {
  init: async () => {
    throw new Error("This device has no monitor");
  },
  async login() {},
  sendEvent() {},
};
