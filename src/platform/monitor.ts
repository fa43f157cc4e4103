import type { DeviceMonitor } from "./types";

/** The monitor's kit isn't part of this build, so it can't be started, and without a start it is sent nothing. */
export const monitor: DeviceMonitor = {
  init: async () => {
    throw new Error("This device has no monitor");
  },
  async login() {},
  sendEvent() {},
};
