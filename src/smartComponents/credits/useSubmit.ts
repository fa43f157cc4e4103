import { useDispatch } from "react-redux";
import { log } from "@/library/log";
import { getMethods } from "@/store/methods";
import type { Dispatch } from "@/store/types";
import { useActions } from "@/store/useActions";
import { type CreditAnalyticsParams, useAnalytics } from "./analytics";
import type { CreditFormValues } from "./formValues";
import type { ButtonBlock } from "./formView";
import { onCreditRequestUrl } from "./onCreditRequestUrl";
import type { CreditPlace } from "./requests";

/** What the chat is told beside the message. */
const COMPANION = {
  EVENT: { name: "discuss_btn", eventParams: { type: "Credit" } },
  SOCKET: { from: "car_credit_pos_banner", name: "chat_open" },
};

interface Submission {
  formId: number;
  values: CreditFormValues;
  offerCode?: string;
  button: Pick<ButtonBlock, "handleType" | "message">;
  /** Whether the user still has the car and its forms before him. */
  isWanted(): boolean;
}

/** Sends what was chosen to the bank, or where that isn't possible, begins a chat about it. */
export function useSubmit({ analyticsParams, ...place }: CreditPlace & { analyticsParams?: CreditAnalyticsParams }) {
  const { infocar } = useActions();
  const dispatch: Dispatch = useDispatch();
  const { sendCreditPressBtn } = useAnalytics(analyticsParams);
  const typeWidget = place.endpoint === "car" ? "" : "free";

  const onSubmit = async ({ formId, values, offerCode, button, isWanted }: Submission): Promise<void> => {
    log("@func", "useSubmit.onSubmit", formId, values);
    const press = { formId, values, offerCode };
    if (button.handleType === "self_request") {
      sendCreditPressBtn({ ...press, action: "self_request" });
      const request = { ...place, formId, values, typeWidget, analyticsParams: { ...analyticsParams, offerCode } };
      try {
        await dispatch(onCreditRequestUrl(request, getMethods()));
        return;
      } catch (error) {
        log("@func", "useSubmit.onSubmit err", error);
        if (!isWanted()) return;
      }
    }
    sendCreditPressBtn({ ...press, action: "chat_request" });
    void infocar.onOpenCredit({
      values: { typeWidget },
      messg: button.message,
      withMessg: COMPANION,
      place: analyticsParams?.place,
      point: analyticsParams?.point,
    });
  };
  return { onSubmit };
}
