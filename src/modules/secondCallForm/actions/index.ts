import { type Link, sends } from "../../sends";
import { SECOND_CALL_CLEAR_FORM, SECOND_CALL_FORM_OPEN } from "../types";

export const secondCallFormActions = {
  onInitDeeplink: sends<Link>(SECOND_CALL_FORM_OPEN, ({ infoUrl }) => ({
    applicationId: infoUrl.parameters.applicationId,
  })),
  onClear: sends<{ isForce: boolean }>(SECOND_CALL_CLEAR_FORM, ({ isForce }) => ({ isForce })),
};
