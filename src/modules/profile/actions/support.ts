import { PlaceApp, PointApp } from "@/library/constants/places";
import { clickstreamEvents } from "@/services/Clickstream";
import type { Action } from "@/store/types";
import { PROFILE_OPEN_SUPPORT } from "../types";

/** Opens the chat with the support. */
export const onOpenSupport: Action<{ from_label?: string }> = (params, func) => async (dispatch, getState) => {
  const { from_label = PlaceApp.profile } = params;
  const { managerIdChat } = getState().chat;
  void clickstreamEvents.onSendLead({ point: PointApp.chatOpen, place: from_label });
  const onSuccess = () => dispatch(onOpenSupport(params, func));
  if (dispatch(func.entername.askName({ onSuccess }, func))) return;
  dispatch({ type: PROFILE_OPEN_SUPPORT });
  await dispatch(func.chat.onInit({ id: managerIdChat, from_label }, func));
};
