import { dark, type Feature, notBuiltScreen, pop, push } from "@/feature";
import { PROFILE_OPEN_AGREEMENT } from "@/modules/profile/types";
import { AGREEMENTS_CLOSE } from "./types";

/** What a user has agreed to. */
export const agreements = {
  screens: { agreements: notBuiltScreen("agreements", AGREEMENTS_CLOSE) },
  nav: { [PROFILE_OPEN_AGREEMENT]: push("agreements", { options: dark }), [AGREEMENTS_CLOSE]: pop("agreements") },
} satisfies Feature;
