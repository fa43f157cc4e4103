import { Platform } from "@/services/Platform";

/** Labels for automated tests are left out of all other builds, where screen readers would read them aloud. */
export const testLabel = (label?: string | number | null): { "aria-label"?: string } =>
  Platform.BuildType.isAutotest && label !== undefined && label !== null ? { "aria-label": String(label) } : {};
