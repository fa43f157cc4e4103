import { type Link, sends } from "@/feature";
import { CHAT_OPEN_KAVO_ID } from "@/modules/chat/types";
import { webHost } from "@/platform/productSettings";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { CAR_SELECTION_CLOSE, CAR_SELECTION_OPEN } from "./types";

const openChat = () => void Deeplink.onLinking(`https://${webHost}/app/chat/car_select?is_show_onboarding=false`);

/** Signs the user in, and leads him to the manager's chat: without a name he couldn't write there. */
const onLoginPress: Action = (params, func) => async (dispatch) => {
  const callback = () => {
    if (!dispatch(func.entername.askName({ onSuccess: openChat }, func))) openChat();
  };
  await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
  dispatch({ type: CAR_SELECTION_CLOSE });
  await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
  dispatch({ type: CHAT_OPEN_KAVO_ID, payload: { ...params } });
};

export const carSelectionActions = {
  onLoginPress,
  onInitDeeplink: sends<typeof CAR_SELECTION_OPEN, Link>(CAR_SELECTION_OPEN),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    carSelection: typeof carSelectionActions;
  }
}
