import type { Car, Id } from "@/api";
import type { LinkEntry } from "@/library/Utils/messageButtons";
import type { ChatMessage } from "@/library/Utils/messages";
import type { ViewedFile } from "@/modules/fileviewer/types";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { SignInRequest } from "@/modules/kavoid/types";
import type { PdfDocument } from "@/modules/pdfviewer/types";
import type { ViewedVideo } from "@/modules/videoviewer/types";
import type { ChatChannel, Companion } from "@/services/Socket";
import type { UserRecord } from "@/store/slices";

export type { LinkEntry, SelectionButton } from "@/library/Utils/messageButtons";
export type {
  ButtonLinks,
  ChatFile,
  ChatMessage,
  MessageContent,
} from "@/library/Utils/messages";
export type { ChatChannel, Companion } from "@/services/Socket";

export const CHAT_OPEN_CHAT = "Chat/CHAT_OPEN_CHAT";
export const CHAT_CLOSE = "Chat/CHAT_CLOSE";
export const CHAT_SAVE_TARGET = "Chat/CHAT_SAVE_TARGET";
export const CHAT_UPDATE = "Chat/CHAT_UPDATE";
export const CHAT_LOAD_INIT_MESSAGE = "Chat/CHAT_LOAD_INIT_MESSAGE";
export const CHAT_LOAD_INIT_MESSAGE_SUCCESS = "Chat/CHAT_LOAD_INIT_MESSAGE_SUCCESS";
export const CHAT_LOAD_INIT_MESSAGE_FAILD = "Chat/CHAT_LOAD_INIT_MESSAGE_FAILD";
export const CHAT_LOAD_MESSAGE = "Chat/CHAT_LOAD_MESSAGE";
export const CHAT_LOAD_MESSAGE_SUCCESS = "Chat/CHAT_LOAD_MESSAGE_SUCCESS";
export const CHAT_LOAD_MESSAGE_FAILD = "Chat/CHAT_LOAD_MESSAGE_FAILD";
export const CHAT_INPUT_MESSAGE = "Chat/CHAT_INPUT_MESSAGE";
export const CHAT_UPDATE_MSG = "Chat/CHAT_UPDATE_MSG";
export const CHAT_CREATE_LOCAL_MSG_AWAIT = "Chat/CHAT_CREATE_LOCAL_MSG_AWAIT";
export const CHAT_CREATE_MSG = "Chat/CHAT_CREATE_MSG";
export const CHAT_ERROR_SEND_MSG = "Chat/CHAT_ERROR_SEND_MSG";
export const CHAT_REPEAT_SEND_MSG = "Chat/CHAT_REPEAT_SEND_MSG";
export const CHAT_DELETE_MSG = "Chat/CHAT_DELETE_MSG";
export const CHAT_UPDATE_SEND_AWAIT_MSG = "Chat/CHAT_UPDATE_SEND_AWAIT_MSG";
export const CHAT_SEND_UPLOAD_FILE = "Chat/CHAT_SEND_UPLOAD_FILE";
export const CHAT_SEND_UPLOAD_FILE_SUCCESS = "Chat/CHAT_SEND_UPLOAD_FILE_SUCCESS";
export const CHAT_SEND_UPLOAD_FILE_FAILD = "Chat/CHAT_SEND_UPLOAD_FILE_FAILD";
export const CHAT_DELETE_MSG_LOCAL_REGUEST = "Chat/CHAT_DELETE_MSG_LOCAL_REGUEST";
export const CHAT_UPDATE_INFO_CAR_IN_MSG = "Chat/CHAT_UPDATE_INFO_CAR_IN_MSG";
export const CHAT_OPEN_INFO_CAR = "Chat/CHAT_OPEN_INFO_CAR";
export const CHAT_OPEN_KAVO_ID = "Chat/CHAT_OPEN_KAVO_ID";
export const CHAT_OPEN_GALLERY = "Chat/CHAT_OPEN_GALLERY";
export const CHAT_OPEN_PDF = "Chat/CHAT_OPEN_PDF";
export const CHAT_OPEN_FILE_VIEW = "Chat/CHAT_OPEN_FILE_VIEW";
export const CHAT_OPEN_VIDEO = "Chat/CHAT_OPEN_VIDEO";
export const CHAT_ANALITICS_CALL_PHONE = "Chat/CHAT_ANALITICS_CALL_PHONE";
export const CHAT_ANALYTIC_OPEN_CHAT = "Chat/CHAT_ANALYTIC_OPEN_CHAT";
export const CHAT_ANALYTIC_CREATE_CHAT = "Chat/CHAT_ANALYTIC_CREATE_CHAT";
export const CHAT_UPDATE_CAN_NOT_WRITE = "Listchat/CHAT_UPDATE_CAN_NOT_WRITE";
export const CHAT_CLEAR_TARGET_ID = "Listchat/CHAT_CLEAR_TARGET_ID";
export const CHAT_SAVE_DRAFT = "Chat/CHAT_SAVE_DRAFT";
export const CHAT_START_BOT = "Infocar/CHAT_START_BOT";
export const CHAT_START_BOT_SUCCESS = "Infocar/CHAT_START_BOT_SUCCESS";
export const CHAT_START_BOT_FAILD = "Infocar/CHAT_START_BOT_FAILD";

/** Messages of a chat by id. */
export type MessageMap = Record<string, ChatMessage>;
type ChatMap = Record<string, ChatChannel>;

declare module "@/store/payloads" {
  interface Payloads {
    [CHAT_OPEN_CHAT]: ChatStart | undefined;
    [CHAT_CLOSE]: undefined;
    [CHAT_SAVE_TARGET]: { id: string };
    [CHAT_UPDATE]: { chats?: ChatMap };
    [CHAT_LOAD_INIT_MESSAGE]: undefined;
    [CHAT_LOAD_INIT_MESSAGE_SUCCESS]: { messages: MessageMap; lastSeq: number; channel: string };
    [CHAT_LOAD_INIT_MESSAGE_FAILD]: { user?: UserRecord; info?: unknown } | undefined;
    [CHAT_LOAD_MESSAGE]: undefined;
    [CHAT_LOAD_MESSAGE_SUCCESS]: { messages: MessageMap; lastSeq: number };
    [CHAT_LOAD_MESSAGE_FAILD]: { error?: unknown } | undefined;
    [CHAT_INPUT_MESSAGE]: { messages: MessageMap; id: string };
    [CHAT_UPDATE_MSG]: { messages: MessageMap; lastSeq?: number };
    [CHAT_CREATE_LOCAL_MSG_AWAIT]: { id: string; msg: MessageMap; genId: number };
    [CHAT_CREATE_MSG]: { localId: number; id: string };
    [CHAT_ERROR_SEND_MSG]: { localId: number; targetIdChat: string };
    [CHAT_REPEAT_SEND_MSG]: { id: number; idChannel: string };
    [CHAT_DELETE_MSG]: { id: number; idChannel: string };
    [CHAT_UPDATE_SEND_AWAIT_MSG]: { msgs: MessageMap; id: string };
    [CHAT_SEND_UPLOAD_FILE]: undefined;
    [CHAT_SEND_UPLOAD_FILE_SUCCESS]: undefined;
    [CHAT_SEND_UPLOAD_FILE_FAILD]: undefined;
    [CHAT_DELETE_MSG_LOCAL_REGUEST]: { id: string };
    [CHAT_UPDATE_INFO_CAR_IN_MSG]: { id: string; infoCar?: Partial<Car> };
    [CHAT_UPDATE_CAN_NOT_WRITE]: { channel: string; client_can_not_write?: boolean };
    [CHAT_CLEAR_TARGET_ID]: undefined;
    [CHAT_SAVE_DRAFT]: { id: string; text: string };
    [CHAT_OPEN_INFO_CAR]: { uuid: string; car?: Partial<Car>; analiticsInfo?: { label?: string } };
    [CHAT_OPEN_KAVO_ID]:
      | (SignInRequest & { analyticsLabel?: string; targetChat?: { context_type?: string } })
      | undefined;
    [CHAT_OPEN_GALLERY]: GalleryRequest;
    [CHAT_OPEN_PDF]: PdfDocument;
    [CHAT_OPEN_FILE_VIEW]: ViewedFile;
    [CHAT_OPEN_VIDEO]: ViewedVideo;
    [CHAT_START_BOT]: undefined;
    [CHAT_START_BOT_SUCCESS]: undefined;
    [CHAT_START_BOT_FAILD]: undefined;
    [CHAT_ANALITICS_CALL_PHONE]: { isAuth: boolean };
    [CHAT_ANALYTIC_OPEN_CHAT]: {
      userId?: Id;
      carUuid?: string;
      /** Absent for a chat that is not about a car. */
      isNew?: boolean | null;
      context_type?: string;
      loginType?: string;
      from_label?: string;
    };
    [CHAT_ANALYTIC_CREATE_CHAT]: CreatedChat;
  }
}

declare module "@/store/types" {
  interface RootState {
    chat: ChatSlice;
    chatDrafts: DraftsSlice;
  }
}

/** A chat that the user began, as analytics are told. */
export interface CreatedChat {
  carID?: Id;
  label?: string;
  topic?: string;
  context_type?: string;
}

/** How a chat is opened: by its key, by what it is about, or by both. */
export interface ChatStart {
  /** A chat's key, or "car:" and the uuid of its car. */
  id?: string;
  context_type?: string;
  car_id?: Id;
  chat_name?: string;
  chat_photo?: string;
  car_info?: Partial<Car>;
  skip_welcome_message?: boolean;
  /** Sent once the chat is there. */
  send_message?: string;
  /** An empty chat begins with its bot, unless false. */
  is_run_bot?: boolean;
  context_name?: string;
  subject?: string;
  from_label?: string;
  /** Told the key once the messages are there, or can't be had: the chat may be left by then. Guests have none. */
  callback?(key: string): void;
}

/** Events that follow a message once it is sent; none of them holds its text. */
export interface MessageCompanion {
  SOCKET?: { name: string; [field: string]: string };
  EVENT?: { name: string; eventParams?: { type?: string; [field: string]: string | undefined } };
}

/** What a button answers to a bot. */
export interface AnswerButton {
  text: string;
  links?: LinkEntry[];
  delay_call_name?: string;
  /** Minutes. */
  delay_call_period?: number;
}

export interface ChatSlice {
  companions: Record<string, Companion>;
  chats: ChatMap;
  /** Unread messages by chat; every change comes with a new record. */
  badge: Record<string, number>;
  attach: Record<string, number>;
  /** The chat on screen; absent or empty when none is. */
  targetIdChat?: string;
  /** It is one of those that every guest finds: the user's own has yet to take its place. */
  isTargetLocal: boolean;
  /** Cars that messages link to; an empty one is on its way. */
  infoCar: Record<string, Partial<Car>>;
  typingChats: Record<string, Record<string, boolean>>;
  messagesAwaitSend: Record<string, MessageMap>;
  managerIdChat: string;
  targetMessages: MessageMap;
  seqInfoChat: { lastSeq?: number };
  /** The chat on screen could not be loaded. */
  hasFailed: boolean;
  genId: number;
  messages: Record<string, MessageMap>;
  /** What a guest asked for, by the chat in which it is to happen after his login. */
  localRequest: Record<string, { nameAction: string; paramsAction: object }>;
  osagoIdChat?: string;
  carLoanIdChat?: string;
}

/** What the user has typed and not sent yet. A slice of its own, for each key that he presses is stored. */
export interface DraftsSlice {
  /** By chat; under an empty key what is typed while the chat is still being opened. */
  texts: Record<string, string>;
}
