import { type Link, linkText, sends } from "@/feature";
import { SECOND_CALL_CLEAR_FORM, SECOND_CALL_FORM_OPEN } from "./types";

export const onInitDeeplink = sends(SECOND_CALL_FORM_OPEN, (link: Link) => ({
  applicationId: linkText(link, "applicationId"),
}));

/** Forgets the answers, or only those that nobody relies on any more. */
export const onClear = sends(SECOND_CALL_CLEAR_FORM, ({ isForce = false }: { isForce?: boolean }) => ({ isForce }));
