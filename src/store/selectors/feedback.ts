import { Platform } from "@/services/Platform";
import type { RootState } from "../types";

/** What every review and every error report tells of the user's device. */
export const slFeedback = ({ app, options, user }: RootState) => ({
  rating: options.optionsReport.rating,
  environment: Platform.BuildType.isProd ? ("prod" as const) : ("stage" as const),
  device_info: {
    user_id: user.id ?? null,
    ...app.infoDevice,
    timeRequests: { infoRest: app.infoRest, infoSocket: app.infoSocket },
  },
});
