import { dark, type Feature, laterCode, on, pop, push, toHomeTab } from "@/feature";
import { PROFILE_OPEN_REPORTS } from "@/modules/profile/types";
import { REPORTS_CLOSE, REPORTS_LOAD_INIT_REFRESH, REPORTS_OPEN_REPORTS, REPORTS_OPEN_SEARCH } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The histories that the user has got. */
export const reports = {
  actions: { reports: group("reportsActions") },
  screens: { reports: screen("ReportsScreen") },
  busy: [REPORTS_LOAD_INIT_REFRESH],
  nav: {
    ...on([REPORTS_OPEN_REPORTS, PROFILE_OPEN_REPORTS], push("reports", { options: dark })),
    [REPORTS_CLOSE]: pop("reports"),
    [REPORTS_OPEN_SEARCH]: toHomeTab,
  },
} satisfies Feature;
