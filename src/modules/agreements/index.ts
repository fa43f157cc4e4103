import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { PROFILE_OPEN_AGREEMENT } from "@/modules/profile/types";
import { AGREEMENTS_CLOSE } from "./types";

/** What a user has agreed to. */
export const agreements = {
  screens: { agreements: laterCode(() => import("./code")).screen("AgreementsScreen") },
  nav: { [PROFILE_OPEN_AGREEMENT]: push("agreements", { options: dark }), [AGREEMENTS_CLOSE]: pop("agreements") },
} satisfies Feature;
