import { dark, type Feature, type Link, linkText, notBuiltScreen, pop, push, sends } from "@/feature";
import { secondCall } from "./reducer";
import { SECOND_CALL_CLEAR_FORM, SECOND_CALL_FORM_CLOSE, SECOND_CALL_FORM_OPEN, SECOND_CALL_SEND_FORM } from "./types";

const actions = {
  onInitDeeplink: sends(SECOND_CALL_FORM_OPEN, (link: Link) => ({ applicationId: linkText(link, "applicationId") })),
  onClear: sends(SECOND_CALL_CLEAR_FORM, ({ isForce }: { isForce: boolean }) => ({ isForce })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    secondCallForm: typeof actions;
  }
}

/** What the bank asks before it decides about a loan. */
export const secondCallForm = {
  actions: { secondCallForm: actions },
  screens: { secondCallForm: notBuiltScreen("secondCallForm", SECOND_CALL_FORM_CLOSE) },
  slices: { secondCall },
  stored: { secondCall: {} },
  busy: [SECOND_CALL_SEND_FORM],
  nav: {
    [SECOND_CALL_FORM_OPEN]: push("secondCallForm", {
      options: dark,
      properties: ({ applicationId }) => ({ applicationId }),
    }),
    [SECOND_CALL_FORM_CLOSE]: pop("secondCallForm"),
  },
  links: { urlsSecondCallForm: actions.onInitDeeplink },
} satisfies Feature;
