import type { CHAT_WIDGET_TYPE } from "@/library/constants/chat";
import type { AnswerButton, ButtonLinks, ChatFile, LinkEntry } from "./types";

/** A button that stands in place of the input; `methodName` is the action of the chat that it runs. */
export interface ChatAction {
  id: number;
  text: string;
  color?: string;
  analyticsEvent?: string;
  methodName: "onAnswerBot" | "onOpenKavoId";
  arg?: AnswerButton;
}

type W = typeof CHAT_WIDGET_TYPE;

/** What a message shows besides its text. */
export type MessageWidget =
  | { type: W["FILE"]; imgList: ChatFile[]; docList: ChatFile[]; videoList: ChatFile[]; anyFileList: ChatFile[] }
  | { type: W["MASK"]; title: string; mask?: string; validator?: string; keyboardType?: string }
  | ({ type: W["BTN_LINKS"] } & ButtonLinks)
  | { type: W["CAR_LINK"]; uuid: string; link: string; host: string; photo?: string; name: string; info: string }
  | { type: W["FAST_ACTION"] | W["SUGGEST"]; for_user_ids?: string[]; actionList: ChatAction[] }
  | { type: W["KAVOID_AUTH_BUTTON"]; uri: LinkEntry[]; analyticsEvent?: string };

export type WidgetOf<Kind extends keyof W> = Extract<MessageWidget, { type: W[Kind] }>;

/** A message as the screen draws it. */
export interface ChatViewMessage {
  _id: string | number;
  text: string;
  /** All that was written: a link may be shown as a car. */
  written?: string;
  /** Milliseconds since the epoch. */
  createdAt: number;
  user: { _id: string | number; name?: string; avatar?: string | number; activity?: string };
  seq?: number;
  isRead?: boolean;
  isNotSend?: boolean;
  isErrorSend?: boolean;
  widget?: MessageWidget;
  /** There is nothing to draw: the message only asks for an answer. */
  isHideText?: boolean;
  /** The message that this one answers. */
  reply?: ChatViewMessage;
  /** Not said by anybody: it asks a guest to sign in. */
  isSystem?: boolean;
}

/** What stands below the messages; the newest of them decides. */
export type InputInfo =
  | { type: W["FAST_ACTION"] | W["SUGGEST"]; actionList: ChatAction[] }
  | {
      type: W["SIMPLE_INPUT"];
      placeholder?: string;
      mask?: string | RegExp;
      /** "date" accepts every complete date. */
      validator?: string | RegExp;
      keyboardType?: string;
    };
