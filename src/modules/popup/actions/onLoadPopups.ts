import { RestV2 } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import { POPUP_LOAD_POPUPS_V2 } from "../types";

/** The content service isn't steady about the case of a popup's keys. */
const lowerKeys = (popup: object) =>
  Object.fromEntries(Object.entries(popup).map(([key, value]) => [key.toLowerCase(), value]));

/** Tells whether they have come. */
export const onLoadPopups: Action<Record<never, never>, Promise<boolean>> = () => async (dispatch) => {
  try {
    const popups = await RestV2.request("getPopups");
    const read = popups.map((popup) => {
      const { serviceName, blocks } = popup;
      return { ...lowerKeys(popup), serviceName, blocks };
    });
    dispatch({ type: POPUP_LOAD_POPUPS_V2, payload: { popups: read } });
    return true;
  } catch (error) {
    log("@func", "popup.onLoadPopups err", error);
    return false;
  }
};
