import { type Link, linkText } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CreditStatus } from "@/library/constants/cars";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { isEmpty } from "@/library/Utils/objects";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import { Platform } from "@/services/Platform";
import { onboardingOf } from "@/store/selectors/onboarding";
import type { Action, RootState } from "@/store/types";
import { OFFERS_CLOSE, OFFERS_SHOW } from "../types";

/** How often the screen was opened since it was last closed by its own button. */
// biome-ignore lint/plugin: screens may outlast a logout
let openings = 0;

export const onShow: Action<{ mod?: string }> =
  ({ mod }, func) =>
  async (dispatch) => {
    if (Platform.PlatformType.isAndroid) await dispatch(func.chat.onClose({}, func));
    dispatch({ type: OFFERS_SHOW, payload: { mod } });
    openings += 1;
  };

export const onClose: Action = () => async (dispatch) => {
  const times = openings + 1;
  openings = 0;
  for (let time = 0; time < times; time += 1) dispatch({ type: OFFERS_CLOSE });
};

const hasApplied = ({ user }: RootState) =>
  Object.values(user.creditStatuses).some((request) => !isEmpty(request) && request.status !== CreditStatus.none);

/** Who has never applied for a loan may be told first how that goes. */
export const onInitDeeplink: Action<Link> = (link, func) => async (dispatch, getState) => {
  if (!hasApplied(getState())) {
    const { url, parameters } = link.infoUrl;
    const onboarding = onboardingOf(getState(), url, parameters);
    if (onboarding) return Deeplink.onLinking(onboarding);
  }
  return dispatch(onShow({ mod: linkText(link, "mod") }, func));
};

/** The way on from a bank's decision, mostly to a manager. */
export const onOpenChat: Action<{ status?: string; link?: string }> =
  ({ status, link }) =>
  async (_dispatch, getState) => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.POS_SCREEN_PRESS, { status });
    if (!link) return;
    const { finara = {}, pos = {} } = getState().user.creditStatuses;
    const { status: info = CreditStatus.none } = isEmpty(finara) ? pos : finara;
    void clickstreamEvents.onSendLead({ point: PointApp.posStatus, place: PlaceApp.credit, info });
    void Deeplink.onLinking(link);
  };
