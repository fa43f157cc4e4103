import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Analytics, type EventParams } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { slLoginType } from "@/store/selectors/user";
import { type CreditFormValues, flattenValues } from "./formValues";

/** Where the widget stands, for events and leads. */
export interface CreditAnalyticsParams extends EventParams {
  place?: string;
  point?: string;
  widgetId?: string;
}

export const requireAuth = () => (Config.checkFlag("isCreditRequestNotRequireAuth") ? "no_auth" : "auth");

const send = (event: string, params: EventParams) =>
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_FORM, { event, ...params });

interface Press {
  action: "self_request" | "chat_request";
  formId: number;
  values: CreditFormValues;
  offerCode?: string;
}

export function useAnalytics(analyticsParams: CreditAnalyticsParams = {}) {
  const loginType = useSelector(slLoginType);
  const base = { ...analyticsParams, version: "v3", loginType };
  return {
    sendFormShowed: () => send("showed", base),
    sendElementTouched: (params: EventParams) => send("element_touched", { ...base, ...params }),
    sendCreditPressBtn: ({ action, formId, values, offerCode }: Press) =>
      send("press_button", {
        action,
        requireAuth: requireAuth(),
        ...flattenValues(values),
        formId,
        offerCode,
        ...base,
      }),
  };
}
