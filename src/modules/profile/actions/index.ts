import { sends } from "../../sends";
import { PROFILE_LOGOUT, PROFILE_OPEN_AD_SUBMISSION } from "../types";

export const profileActions = {
  onLogout: sends(PROFILE_LOGOUT),
  onOpenAdSubmission: sends<{ from?: string }>(PROFILE_OPEN_AD_SUBMISSION, ({ from }) => ({ from })),
};
