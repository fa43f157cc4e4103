import { type Feature, type Link, notBuiltAction } from "@/feature";

const actions = { onInitNivuLeadDeeplink: notBuiltAction<Link>() };

declare module "@/store/methods" {
  interface MethodRegistry {
    leadFlow: typeof actions;
  }
}

/** Takes over a credit request that began in the bank's app. */
export const leadFlow = {
  actions: { leadFlow: actions },
  links: { urlsKavoLead: actions.onInitNivuLeadDeeplink },
} satisfies Feature;
