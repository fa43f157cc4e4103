import { type Link, linkText, sends } from "@/feature";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { INFOCAR_OPEN_AD, INFOCAR_OPEN_FROM_DEEPLINK } from "../types";
import { onCloseBanner } from "./onCloseBanner";

/** The last part of the link is the car. */
const onInitDeeplink: Action<Link> = (link) => async (dispatch) => {
  const { ending: uuid } = link.infoUrl;
  if (!uuid) return;
  dispatch({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid, typeOpen: linkText(link, "type") } });
  Navigation.setScheme("chat.infocar", "listcar");
};

export const infocarActions = {
  onCloseBanner,
  onInitDeeplink,
  openAdInMarket: sends(INFOCAR_OPEN_AD, ({ uuid }: { uuid: string }) => ({ id: uuid })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    infocar: typeof infocarActions;
  }
}
