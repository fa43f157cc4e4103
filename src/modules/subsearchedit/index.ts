import { dismissOverlay, event, type Feature, laterCode, light, overlay, transparent } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { SUBSEARCH_EDIT_CLOSE, SUBSEARCH_EDIT_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** Changes the name of a saved search and how often it tells of new cars. */
export const subsearchedit = {
  actions: { subsearchedit: group("subsearcheditActions") },
  screens: { subsearchedit: screen("SubsearcheditScreen") },
  personal: ["subsearchedit"],
  nav: {
    [SUBSEARCH_EDIT_OPEN]: overlay("subsearchedit", {
      options: { ...light, ...transparent },
      properties: ({ info }) => ({ info }),
    }),
    [SUBSEARCH_EDIT_CLOSE]: dismissOverlay("subsearchedit"),
  },
  reports: { [SUBSEARCH_EDIT_OPEN]: event(ANALYTICS_EVENT_TYPE.SUBSEARCH_SEARCH_EDIT) },
} satisfies Feature;
