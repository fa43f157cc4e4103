import { useEffect, useRef } from "react";
import { useSelector } from "react-redux";
import { CHAT_WIDGET_TYPE as KIND } from "@/library/constants/chat";
import { I } from "@/library/I";
import { isNotFalsy } from "@/library/Utils/guards";
import { tell } from "@/platform/tell";
import type { RootState } from "@/store/types";
import { slIsOpening } from "../selectors";
import type { ChatViewMessage, MessageWidget } from "../view";

/** What a message shows or offers besides its text. */
function partsOf(widget: MessageWidget): (string | false)[] {
  switch (widget.type) {
    case KIND.FILE: {
      const { imgList, videoList, docList, anyFileList } = widget;
      const names = [...docList, ...anyFileList].map(({ properties }) => properties.name);
      return [imgList.length > 0 && I.text("Фото"), videoList.length > 0 && I.text("Видео"), ...names];
    }
    case KIND.MASK:
      return [widget.title];
    case KIND.BTN_LINKS:
      return [widget.title, ...widget.buttons.map(({ text }) => text.trim())];
    case KIND.CAR_LINK:
      return [widget.name.trim() || I.text("Ссылка на машину")];
    case KIND.KAVOID_AUTH_BUTTON:
      return [I.text("Войти по Каво ID")];
    default:
      return widget.actionList.map(({ text }) => text);
  }
}

const inWords = ({ text, widget }: ChatViewMessage): string =>
  [text.trim(), widget && partsOf(widget).filter(isNotFalsy).join(", ")].filter(isNotFalsy).join("\n");

/**
 * Tells those who can't see the screen what others write while the chat is open, and who does if there are several. What
 * has come while the user was elsewhere is told once he is back.
 */
export function useNews(messages: readonly ChatViewMessage[], userId: string | number | undefined): void {
  const isOpening = useSelector(slIsOpening);
  const isAway = useSelector(({ app }: RootState) => app.isAppFocused === false);
  const known = useRef<ReadonlySet<ChatViewMessage["_id"]>>(undefined);
  useEffect(() => {
    if (isOpening) known.current = undefined;
    if (isOpening || isAway) return;
    const { current: before } = known;
    known.current = new Set(messages.map(({ _id }) => _id));
    if (!before) return;
    const isReceived = ({ user }: ChatViewMessage) => String(user._id) !== String(userId);
    const hasSeveral = new Set(messages.filter(isReceived).map(({ user }) => user._id)).size > 1;
    // Behind those that were there stand older ones, to which one has scrolled.
    const end = messages.findLastIndex(({ _id }) => before.has(_id));
    const news = messages
      .slice(0, end < 0 ? undefined : end)
      .filter((message) => isReceived(message) && !before.has(message._id));
    for (const message of news.reverse()) {
      const { name } = message.user;
      tell(hasSeveral && name ? `${name}: ${inWords(message)}` : inWords(message));
    }
  }, [messages, userId, isOpening, isAway]);
}
