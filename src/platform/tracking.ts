import { getTrackingPermissionsAsync, isAvailable, requestTrackingPermissionsAsync } from "expo-tracking-transparency";
import type { Tracking } from "./types";

const answer = async (ask: typeof getTrackingPermissionsAsync): Promise<string> => {
  if (!isAvailable()) return "unavailable";
  const { status } = await ask();
  return { granted: "authorized", denied: "denied", undetermined: "not-determined" }[status];
};

export const tracking: Tracking = {
  status: () => answer(getTrackingPermissionsAsync),
  request: () => answer(requestTrackingPermissionsAsync),
};
