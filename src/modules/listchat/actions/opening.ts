import { sends } from "@/feature";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { fromDataToString } from "@/library/Utils/urls";
import type { ChatChannel } from "@/modules/chat/types";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { hasPopup } from "@/store/selectors/onboarding";
import { slAccess } from "@/store/selectors/user";
import type { Action } from "@/store/types";
import { LISTCHAT_LISTEN_ANALYTICS } from "../types";

export const onOpenChat: Action<{ id: string }> =
  ({ id }) =>
  async (_dispatch, getState) => {
    const info = getState().chat.chats[id]?.context_type || "common";
    void clickstreamEvents.onSendLead({ point: PointApp.chatOpen, place: PlaceApp.chatList, info });
    const query = fromDataToString({ from_label: PlaceApp.chatList });
    void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/${id}${query}`);
    // A car that is opened from this chat stands over it.
    Navigation.setScheme("chat.infocar", "listchat");
  };

interface Introduced {
  targetChat?: Pick<ChatChannel, "context_type" | "onboarding_was_shown">;
}

/** Whether the chat must not open now: its introduction was opened in its place, or there is no chat. */
export const onTryToShowOnboarding: Action<Introduced, Promise<boolean>> =
  ({ targetChat }) =>
  async (_dispatch, getState) => {
    if (!targetChat) return true;
    if (Platform.BuildType.isAutotest) return false;
    const { context_type = "", onboarding_was_shown } = targetChat;
    const { chatOnboarding } = Config.config.chat;
    const entry = Object.hasOwn(chatOnboarding, context_type) ? chatOnboarding[context_type] : undefined;
    if (!entry?.link || !hasPopup(getState(), entry.popupId) || onboarding_was_shown || !slAccess(getState()))
      return false;
    void Deeplink.onLinking(entry.link);
    return true;
  };

export const onListenAnalytics = sends(LISTCHAT_LISTEN_ANALYTICS);
