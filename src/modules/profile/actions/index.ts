import { sends } from "@/feature";
import { PROFILE_OPEN_AD_SUBMISSION } from "../types";
import { onLogout } from "./onLogout";

export const profileActions = {
  onLogout,
  onOpenAdSubmission: sends(PROFILE_OPEN_AD_SUBMISSION, ({ from }: { from?: string }) => ({ from })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    profile: typeof profileActions;
  }
}
