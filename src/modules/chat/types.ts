import type { Car } from "@/api";
import type { ViewedFile } from "@/modules/fileviewer/types";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { SignInRequest } from "@/modules/kavoid/types";
import type { PdfDocument } from "@/modules/pdfviewer/types";
import type { ViewedVideo } from "@/modules/videoviewer/types";
import type { UserRecord } from "@/store/slices";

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
export const CHAT_START_BOT = "Infocar/CHAT_START_BOT";
export const CHAT_START_BOT_SUCCESS = "Infocar/CHAT_START_BOT_SUCCESS";
export const CHAT_START_BOT_FAILD = "Infocar/CHAT_START_BOT_FAILD";

declare module "@/store/payloads" {
  interface Payloads {
    [CHAT_OPEN_CHAT]: undefined;
    [CHAT_CLOSE]: undefined;
    [CHAT_OPEN_INFO_CAR]: { uuid: string; car?: Partial<Car>; analiticsInfo?: { label?: string } };
    [CHAT_OPEN_KAVO_ID]:
      | (SignInRequest & { analyticsLabel?: string; targetChat?: { context_type?: string } })
      | undefined;
    [CHAT_OPEN_GALLERY]: GalleryRequest;
    [CHAT_OPEN_PDF]: PdfDocument;
    [CHAT_OPEN_FILE_VIEW]: ViewedFile;
    [CHAT_OPEN_VIDEO]: ViewedVideo;
    [CHAT_LOAD_INIT_MESSAGE]: undefined;
    [CHAT_LOAD_INIT_MESSAGE_FAILD]: { user?: UserRecord } | undefined;
    [CHAT_LOAD_MESSAGE]: undefined;
    [CHAT_START_BOT]: undefined;
    [CHAT_ANALITICS_CALL_PHONE]: { isAuth: boolean };
    [CHAT_ANALYTIC_OPEN_CHAT]: {
      userId?: number | string;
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
  }
}

/** A chat that the user began, as analytics are told. */
export interface CreatedChat {
  carID?: number | string;
  label?: string;
  topic?: string;
  context_type?: string;
}

export interface ChatSlice {
  companions: Record<string, { name?: string; avatar?: string; [field: string]: unknown }>;
  chats: Record<string, object>;
  /** Unread messages by chat; every change comes with a new record. */
  badge: Record<string, number>;
  attach: Record<string, number>;
  /** The chat on screen; absent or empty when none is. */
  targetIdChat?: string;
  infoCar: Record<string, object>;
  typingChats: Record<string, Record<string, true>>;
  messagesAwaitSend: Record<string, Record<string, object>>;
  managerIdChat: string;
  targetMessages: Record<string, object>;
  seqInfoChat: { lastSeq?: number };
  genId: number;
  messages: Record<string, Record<string, object>>;
  localRequest: Record<string, { nameAction: string; paramsAction: object }>;
  osagoIdChat?: string;
  carLoanIdChat?: string;
}
