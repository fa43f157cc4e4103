import { sends } from "../../sends";
import { PROFILE_OPEN_AD_SUBMISSION } from "../types";
import { onLogout } from "./onLogout";

export const profileActions = {
  onLogout,
  onOpenAdSubmission: sends<{ from?: string }>(PROFILE_OPEN_AD_SUBMISSION, ({ from }) => ({ from })),
};
