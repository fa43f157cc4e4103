import { type Link, sends } from "@/feature";
import { log } from "@/library/log";
import { fromDataToString } from "@/library/Utils/urls";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "./types";

/** The page that explains the service. */
const POPUP = { id: "car_buyback" };

/** A link may ask for the explanation first; its main button then opens the form. */
const onOpenDeeplink: Action<Link> =
  ({ infoUrl }) =>
  async (dispatch) => {
    log("@func", "carBuyback.onOpenDeeplink", infoUrl.url);
    const open = () => void dispatch({ type: CAR_BUYBACK_OPEN });
    const popup = Deeplink.getNavigationUrl(Config.config.deeplink.linking.urlsPopup);
    if (infoUrl.parameters.is_show_onboarding && popup) {
      await Deeplink.onLinking(popup + fromDataToString(POPUP), { callback: open });
    } else {
      open();
    }
  };

export const carBuybackActions = { onOpenDeeplink, onClose: sends(CAR_BUYBACK_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    carBuyback: typeof carBuybackActions;
  }
}
