import { CANCELLED } from "@/api";
import { ANALYTICS_EVENT_TYPE as EVENT } from "@/library/constants/analytics";
import { LOGIN_TYPE } from "@/library/constants/users";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { functionLast } from "@/library/Utils/timing";
import { addToQuery } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { onboardingOf } from "@/store/selectors/onboarding";
import { slLoginType } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action, RootState } from "@/store/types";
import { type CreditAnalyticsParams, requireAuth } from "./analytics";
import { type CreditFormValues, productsIn } from "./formValues";
import { type CreditPlace, createClientCreditRequest } from "./requests";

/** How a request has gone on. */
export const STATUS_CODE = {
  USER_GO_TO_LOGIN: 1,
  USER_DECLINED_DISCLAIMER: 3,
  USER_GO_TO_CREDIT_ONBOARDING: 4,
  USER_GO_TO_NIVU: 5,
} as const;

interface Request extends CreditPlace {
  formId: number;
  values: CreditFormValues;
  /** "free" without a car. */
  typeWidget: string;
  analyticsParams?: CreditAnalyticsParams & { offerCode?: string };
  /** Has to be agreed to before the bank's page opens. */
  alertMessage?: string;
  /** False after the login that the request has asked for. */
  canRepeat?: boolean;
}

/** Of several presses only one opens the login. */
const LOGIN_MS = 500;

/** Whether the user has to sign in before he can ask for a loan. */
export const needsLogin = (state: RootState): boolean =>
  slLoginType(state) !== LOGIN_TYPE.KAVO_ID && !Config.checkFlag("isCreditRequestNotRequireAuth");

/** Sends a request for a loan, and leads the user to the page of the bank. */
export const onCreditRequestUrl: Action<Request, Promise<(typeof STATUS_CODE)[keyof typeof STATUS_CODE]>> =
  (request, func) => async (dispatch, getState) => {
    const { formId, values, endpoint, carUuid, typeWidget, analyticsParams, alertMessage, canRepeat = true } = request;
    log("@func", "smartComponents.credits onCreditRequestUrl", formId, values);
    const loginType = slLoginType(getState());
    const event = {
      ...analyticsParams,
      ...productsIn(values),
      loginType,
      type: `_${typeWidget}`,
      requireAuth: requireAuth(),
    };

    const isWanted = watch(getState, { car: true, screen: true });
    if (needsLogin(getState())) {
      if (!canRepeat) throw new Error("The login has brought no account that can ask for a loan");
      const isStillHere = watch(getState, { car: true, screen: Navigation.getTargetScreen(), login: true });
      const callback = async () => {
        if (!isStillHere()) return;
        await dispatch(onCreditRequestUrl({ ...request, canRepeat: false }, func)).catch((error: unknown) => {
          log("@func", "credits.onCreditRequestUrl after login err", error);
        });
      };
      // Only the last press counts, and none that was left behind with an earlier login.
      await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
      await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
      const login = addToQuery(Deeplink.links().OPEN_KAVO_ID, { mod: "credit" });
      functionLast("credit_open_auth", () => Deeplink.onLinking(login, { from: "from_offer" }), LOGIN_MS);
      return STATUS_CODE.USER_GO_TO_LOGIN;
    }

    const link = await createClientCreditRequest({ endpoint, carUuid, formId, values }, isWanted);
    if (!isWanted()) throw CANCELLED;
    if (alertMessage) {
      Analytics.customEvent(EVENT.ALERT_SHOW, event);
      const hasAgreed = await Toast.asyncRequestAlert("", alertMessage).then(
        () => true,
        () => false,
      );
      Analytics.customEvent(hasAgreed ? EVENT.ALERT_CONTINUE : EVENT.ALERT_CLOSE, event);
      if (!isWanted()) throw CANCELLED;
      if (!hasAgreed) return STATUS_CODE.USER_DECLINED_DISCLAIMER;
    }

    const openBank = () => {
      Analytics.customEvent(EVENT.GO_TO_CREDIT_NIVU, event);
      return Deeplink.onLinking(link);
    };
    const onboarding = onboardingOf(getState(), link);
    if (onboarding) {
      void Deeplink.onLinking(onboarding, { callback: openBank });
      return STATUS_CODE.USER_GO_TO_CREDIT_ONBOARDING;
    }
    await openBank();
    return STATUS_CODE.USER_GO_TO_NIVU;
  };
