import { type Link, sends } from "@/feature";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { fromDataToString } from "@/library/Utils/urls";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { hasPopup } from "@/store/selectors/onboarding";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "./types";

/** The page that explains the service. */
const POPUP = { id: "car_buyback" };
const MOST_WAIT_MS = 3000;

/** A link may ask for the explanation first, if there is one; its main button then opens the form. */
const onOpenDeeplink: Action<Link> =
  ({ infoUrl }, func) =>
  async (dispatch, getState) => {
    log("@func", "carBuyback.onOpenDeeplink", infoUrl.url);
    const open = () => void dispatch({ type: CAR_BUYBACK_OPEN });
    const popup = Deeplink.getNavigationUrl(Config.config.deeplink.linking.urlsPopup);
    if (infoUrl.parameters.is_show_onboarding && popup) {
      const isWanted = watch(getState, { isPublic: true, screen: true });
      // The link may have started the app.
      const isEarly = getState().promo.popupsV2.length === 0;
      if (isEarly) await Promise.race([dispatch(func.popup.onLoadPopups({}, func)), sleep(MOST_WAIT_MS)]);
      if (!isWanted()) return;
      if (hasPopup(getState(), POPUP.id)) {
        await Deeplink.onLinking(popup + fromDataToString(POPUP), { callback: open });
        return;
      }
    }
    open();
  };

export const carBuybackActions = { onOpenDeeplink, onClose: sends(CAR_BUYBACK_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    carBuyback: typeof carBuybackActions;
  }
}
