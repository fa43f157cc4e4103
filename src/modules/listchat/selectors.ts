import type { Id } from "@/api";
import { al } from "@/library/al";
import { ChatContext } from "@/library/constants/chat";
import { AvatarBadgeType } from "@/library/UI/CardChat";
import { inRoubles, priceOfCar } from "@/library/Utils/cars";
import { getDateText } from "@/library/Utils/dates";
import { findOwnWords } from "@/library/Utils/messages";
import { firstLetterCaps } from "@/library/Utils/text";
import type { ChatChannel, ChatMessage, ChatSlice } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** What a message is about, in one line. */
function textOf({ text, fileSource, buttonLinksSingle, buttonLinkCar, selectionsButton, authLink }: ChatMessage) {
  const words = text?.text ?? "";
  if (fileSource) return words || "Файл";
  if (buttonLinksSingle) return buttonLinksSingle.title || "Действие";
  if (buttonLinkCar) return "Ссылка на машину";
  if (selectionsButton) return selectionsButton.title?.trim() || "Действие";
  return authLink ? "Действие" : words;
}

/** Others are named in front of what they wrote. */
function lastWords(message: ChatMessage | undefined, userId: Id | undefined, companions: ChatSlice["companions"]) {
  const words = message ? (findOwnWords(message, userId) ?? textOf(message)).trim() : "";
  const isOwn = String(message?.userId) === String(userId);
  const author = message && !isOwn && companions[message.userId]?.name;
  return author && words ? `${firstLetterCaps(author)}: ${words}` : words;
}

function priceOf({ car }: ChatChannel, isUnpublished: boolean): string {
  if (isUnpublished) return "Авто снято с продажи";
  const price = priceOfCar(car);
  return price ? inRoubles(price) : "";
}

const WITH_CAR: readonly (string | undefined)[] = [ChatContext.buy, ChatContext.sale];

/** The rows of the list, in no order yet. */
export const slChatList = createSelector(
  [
    ({ chat }: RootState) => chat.chats,
    ({ chat }: RootState) => chat.managerIdChat,
    ({ user }: RootState) => user.id,
    ({ chat }: RootState) => chat.badge,
    ({ chat }: RootState) => chat.companions,
    ({ chat }: RootState) => chat.typingChats,
    ({ chat }: RootState) => chat.attach,
    slConfigUpdate,
  ],
  (chats, managerIdChat, userId, badge, companions, typingChats, attach) => {
    const { isShowUnpublishedBadgeInChatList } = Config.config.boolean;
    return Object.entries(chats).map(([id, chat]) => {
      const { avatar, car, last_message, context_type } = chat;
      const isUnpublished = isShowUnpublishedBadgeInChatList && car?.is_published === false;
      const typing = Object.entries(typingChats[id] ?? {}).findLast(([, isTyping]) => isTyping);
      const hasAvatar = id !== managerIdChat && avatar && avatar !== "undefined";
      return {
        id,
        name: chat.name,
        avatar: { uri: hasAvatar ? avatar : undefined },
        avatarBadge: { type: isUnpublished ? AvatarBadgeType.Unpublished : AvatarBadgeType.None },
        newCount: badge[id],
        /** The lists are in its order; a chat that stays at the top has one of its own. */
        time: attach[id] ?? last_message?.time,
        data: last_message?.time ? getDateText(last_message.time, true, "DD.MM.YYYY") : "",
        lastMessage: lastWords(last_message, userId, companions),
        price: priceOf(chat, isUnpublished),
        isTyping: typing !== undefined,
        nameTypingUser: (typing && companions[typing[0]]?.name) ?? "",
        /** The heavier, the higher; 0 for a chat that isn't pinned. */
        weight: chat.is_pinned ?? 0,
        context_type,
        accessibilityLabel: al("card", "chat", (WITH_CAR.includes(context_type) ? car?.uuid : context_type) ?? ""),
      };
    });
  },
);
export type ChatRow = ReturnType<typeof slChatList>[number];

export const slActiveChatList = createSelector([slChatList], (rows) =>
  [...rows].sort((one, other) => other.weight - one.weight || (other.time ?? 0) - (one.time ?? 0)),
);
