import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { PROFILE_OPEN_AGREEMENT } from "@/modules/profile/types";
import { AGREEMENTS_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** What a user has agreed to. */
export const agreements = {
  actions: { agreements: group("agreementsActions") },
  screens: { agreements: screen("AgreementsScreen") },
  nav: { [PROFILE_OPEN_AGREEMENT]: push("agreements", { options: dark }), [AGREEMENTS_CLOSE]: pop("agreements") },
} satisfies Feature;
