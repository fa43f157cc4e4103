import { type Link, linkText } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import type { BlockButton } from "@/library/UI/Blocks";
import { functionLast } from "@/library/Utils/timing";
import { webHost } from "@/platform/productSettings";
import { Analytics } from "@/services/Analytics";
import { Deeplink, restBehind } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { slLoginType } from "@/store/selectors/user";
import type { Action } from "@/store/types";
import { POPUP_CLOSE, POPUP_OPEN_POPUP } from "../types";

/** Whoever opens a page to explain his own next step hands that step over: the buttons then take it. */
// biome-ignore lint/plugin: ends with the page
let nextStep: (() => unknown) | undefined;

const isStep = (value: unknown): value is () => unknown => typeof value === "function";

export const onInitDeeplink: Action<Link> = (link) => async (dispatch) => {
  const { url, parameters } = link.infoUrl;
  nextStep = isStep(parameters.callback) ? parameters.callback : undefined;
  const isSafeDeal = restBehind(url, `${webHost}/safedeal`) !== undefined;
  const currentId = isSafeDeal ? "safeDeal" : linkText(link, "id");
  const analyticsParams = { from_screen: Navigation.getTargetScreen() || "search" };
  dispatch({ type: POPUP_OPEN_POPUP, payload: { currentId, analyticsParams } });
};

export const onUnmount: Action = () => async () => {
  nextStep = undefined;
};

/** iOS opens nothing while a screen is still closing. */
const CLOSING_MS = 1000;

export const onPressMainBtnV2: Action<BlockButton> =
  ({ link, event, isClosed }) =>
  async (dispatch, getState) => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.ONBOARDING_PRESS_BTN, {
      type: getState().promo.currentPopupId,
      login_type: slLoginType(getState()),
    });
    if (event) Analytics.namedEvent(event);
    if (nextStep) {
      nextStep();
      return;
    }
    if (isClosed) dispatch({ type: POPUP_CLOSE });
    if (!link) return;
    const open = () => Deeplink.onLinking(link, { from: PlaceApp.onboarding });
    functionLast("modalOpen", open, Platform.PlatformType.isIos ? CLOSING_MS : 0);
  };
