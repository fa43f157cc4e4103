import { type Feature, laterCode } from "@/feature";

const actions = laterCode(() => import("./actions")).group("leadFlowActions");

/** Takes over a credit request that began in the bank's app. */
export const leadFlow = {
  actions: { leadFlow: actions },
  links: { urlsKavoLead: actions.onInitNivuLeadDeeplink },
} satisfies Feature;
