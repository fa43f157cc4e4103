import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { id, map, number, text } from "@/library/Utils/shapes";
import { onClear, onInitDeeplink } from "./opening";
import { secondCall } from "./reducer";
import { SECOND_CALL_FORM_CLOSE, SECOND_CALL_FORM_OPEN, SECOND_CALL_SEND_FORM } from "./types";

const { group, screen } = laterCode(() => import("./code"));
// Every start looks for stale answers, and may begin with the link.
const actions = group("secondCallFormActions", { onInitDeeplink, onClear });

/** What the bank asks before it decides about a loan. */
export const secondCallForm = {
  actions: { secondCallForm: actions },
  screens: { secondCallForm: screen("SecondCallFormScreen") },
  slices: { secondCall },
  stored: {
    secondCall: {
      here: ["applicationId"],
      shapes: {
        applicationId: text,
        form: map(id),
        draft: map(text),
        expireDate: number,
      },
    },
  },
  open: { secondCall: { why: "phones hold it so", members: ["applicationId", "form", "expireDate"] } },
  busy: [SECOND_CALL_SEND_FORM],
  nav: {
    [SECOND_CALL_FORM_OPEN]: push("secondCallForm", { options: dark }),
    [SECOND_CALL_FORM_CLOSE]: pop("secondCallForm"),
  },
  links: { urlsSecondCallForm: actions.onInitDeeplink },
} satisfies Feature;
