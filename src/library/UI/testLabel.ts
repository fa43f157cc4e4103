import { Platform } from "@/services/Platform";

/** Labels for automated tests stay out of every other build: a screen reader would read them aloud. */
export const testLabel = (label?: string | number | null): { "aria-label"?: string } =>
  Platform.BuildType.isAutotest && label !== undefined && label !== null ? { "aria-label": String(label) } : {};
