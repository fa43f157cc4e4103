import { sends } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { sleep } from "@/library/Utils/timing";
import { mixQueryParamsToURL } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { SELL_AUTO_CLOSE, SELL_AUTO_OPEN } from "./types";

interface Choice {
  /** The link to the chosen way, and its name. */
  action: string;
  id: string;
  fromLabel?: string;
}

/** The way that was chosen opens once this screen is gone. */
const CLOSE_MS = 150;

const onTabAction: Action<Choice> =
  ({ action, id, fromLabel }) =>
  async (dispatch) => {
    dispatch({ type: SELL_AUTO_CLOSE });
    await sleep(CLOSE_MS);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SELL_AUTO_CLICK_BTN, { type: id });
    await Deeplink.onLinking(mixQueryParamsToURL(action, fromLabel ? { from: fromLabel } : {}));
  };

export const sellAutoActions = {
  onOpen: sends(SELL_AUTO_OPEN, ({ fromLabel }: { fromLabel?: string }) => ({ fromLabel })),
  onClose: sends(SELL_AUTO_CLOSE),
  onTabAction,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    sellAuto: typeof sellAutoActions;
  }
}
