import { CHAT_WIDGET_TYPE as KIND } from "@/library/constants/chat";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { Theme } from "@/library/theme";
import { inRoubles, photoOfCar, priceOfCar } from "@/library/Utils/cars";
import { record, text } from "@/library/Utils/shapes";
import { TextMask } from "@/library/Utils/TextMask";
import { LISTCHAT_LOAD_DEFAULT_CHATS } from "@/modules/listchat/types";
import { slConnectSocket } from "@/store/selectors/chat";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import { slIsAuth } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { viewMessage } from "./messageView";
import { CHAT_LOAD_INIT_MESSAGE, CHAT_LOAD_MESSAGE, CHAT_START_BOT, type ChatChannel, type MessageMap } from "./types";
import type { ChatViewMessage, InputInfo } from "./view";

const slTargetId = ({ chat }: RootState): string => chat.targetIdChat ?? "";

/** Where the user can write; empty as long as the chat on screen isn't open, or not yet his own. */
export const slOwnTargetId = (state: RootState): string => (state.chat.isTargetLocal ? "" : slTargetId(state));

const slTargetChat = (state: RootState): ChatChannel | undefined => state.chat.chats[slTargetId(state)];

export const slInfoChatForHeader = createSelector([slTargetChat, slConnectSocket], (chat, isConnecting) => {
  const { name, car } = chat ?? {};
  const price = priceOfCar(car);
  return {
    /** The chat isn't about a car. */
    isManagerChat: !price,
    titleChat: name || "Чат",
    subtitleChat: isConnecting ? "Поиск соединения …" : price ? inRoubles(price) : undefined,
    imgCarChat: photoOfCar(car),
  };
});

/** Whether the user may start the bot of the open chat again. */
export const slBotRun = (state: RootState): boolean => Boolean(slTargetChat(state)?.bot_info?.can_be_restarted);

/** Whether somebody types in the open chat. */
export const slTypingTargetChat = (state: RootState): boolean =>
  Object.values(state.chat.typingChats[slTargetId(state)] ?? {}).some(Boolean);

const slIcons = slConstant(DictionaryAlias.AppIcons, record({}, { VELORA: text }));

const NONE: MessageMap = {};

/** The newest first. Of messages of one moment, the server knows the order. */
const byAge = (one: ChatViewMessage, other: ChatViewMessage) =>
  other.createdAt - one.createdAt || (other.seq ?? 0) - (one.seq ?? 0);

const isSameList = (before: unknown, now: unknown): boolean =>
  Array.isArray(before) &&
  Array.isArray(now) &&
  before.length === now.length &&
  before.every((item, place) => item === now[place]);

/** The messages of the open chat, those on their way too. */
export const slCurrentMessageList = createSelector(
  [
    ({ chat }: RootState) => chat.targetMessages,
    (state: RootState) => state.chat.messagesAwaitSend[slTargetId(state)] ?? NONE,
    ({ chat }: RootState) => chat.companions,
    ({ chat }: RootState) => chat.infoCar,
    ({ user }: RootState) => user.id,
    (state: RootState) => slTargetChat(state)?.avatar || slIcons(state)?.VELORA,
    (state: RootState) => slTargetChat(state)?.seqread,
  ],
  (messages, waiting, companions, infoCar, userId, avatar, seqread): readonly ChatViewMessage[] => {
    const surroundings = { companions, infoCar, userId, avatar, seqread };
    return Object.values({ ...waiting, ...messages })
      .filter((message) => message.id && message.userId)
      .map((message) => viewMessage(message, surroundings))
      .filter((view) => view.widget || view.text.trim())
      .sort(byAge);
  },
  { memoizeOptions: { resultEqualityCheck: isSameList } },
);

/** Asks a guest to sign in. It comes after everything else. */
const invite = (place: number): ChatViewMessage => ({
  _id: place,
  text: "",
  createdAt: Date.now() - 1000,
  isSystem: true,
  user: { _id: 1 },
  widget: {
    type: KIND.FAST_ACTION,
    actionList: [{ id: place, text: "Войти", color: Theme.getColors().MAIN, methodName: "onOpenKavoId" }],
  },
});

/** What the chat's screen shows. It stays while the app is in the background: whoever comes back reads on. */
export const slMessageList = createSelector([slCurrentMessageList, slIsAuth], (messages, isAuth) =>
  isAuth ? messages : [invite(messages.length + 2), ...messages],
);

const DATE = "dd.mm.yyyy";

/** A pattern that the server got wrong must not keep the chat from being read. */
function readPattern(pattern: string | undefined): string | RegExp | undefined {
  if (!pattern || !/[\^$\\]/.test(pattern)) return pattern || undefined;
  try {
    return new RegExp(pattern);
  } catch {
    return undefined;
  }
}

/** How the newest message is answered. */
export const slInputInfo = createSelector(
  [(state: RootState) => slMessageList(state)[0]?.widget],
  (widget): InputInfo => {
    if (widget?.type === KIND.FAST_ACTION || widget?.type === KIND.SUGGEST) {
      return { type: widget.type, actionList: widget.actionList };
    }
    if (widget?.type !== KIND.MASK) return { type: KIND.SIMPLE_INPUT };
    const { title, mask, validator, keyboardType } = widget;
    return {
      type: KIND.SIMPLE_INPUT,
      placeholder: title,
      mask: mask === DATE ? TextMask.type.date : readPattern(mask),
      validator: validator === DATE ? "date" : readPattern(validator),
      keyboardType: keyboardType || undefined,
    };
  },
);

export const slShowInput = (state: RootState): boolean =>
  slIsAuth(state) &&
  // In one that is known, what is written waits for the connection.
  !(state.chat.hasFailed && !slTargetId(state)) &&
  !slTargetChat(state)?.bot_info?.client_can_not_write &&
  slInputInfo(state).type === KIND.SIMPLE_INPUT;

/** The open chat didn't come, and no messages are kept of it that could stand there. */
export const slIsMissing = (state: RootState): boolean =>
  state.chat.hasFailed && slCurrentMessageList(state).length === 0;

/** The first messages are on their way. */
export const slIsOpening = ({ loaded }: RootState): boolean => Boolean(loaded[CHAT_LOAD_INIT_MESSAGE]);

/** More of the messages are on their way. For a guest the opening never ends. */
export const slIsLoadingMessages = (state: RootState): boolean =>
  Boolean(state.loaded[LISTCHAT_LOAD_DEFAULT_CHATS]) ||
  (slIsAuth(state) && (slIsOpening(state) || Boolean(state.loaded[CHAT_LOAD_MESSAGE]))) ||
  // A bot has the first word.
  (Boolean(state.loaded[CHAT_START_BOT]) && slMessageList(state).length === 0);
