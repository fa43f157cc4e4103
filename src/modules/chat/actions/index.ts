import type { Id } from "@/api";
import { type Link, notBuiltAction, sends } from "@/feature";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { ViewedVideo } from "@/modules/videoviewer/types";
import {
  type AnswerButton,
  CHAT_OPEN_CHAT,
  type ChatFile,
  type ChatMessage,
  type ChatStart,
  type LinkEntry,
  type MessageCompanion,
} from "../types";

interface History {
  key: string;
  seq: number;
  limit?: number;
}
/** An event of the user's own channel about a chat. */
interface Receipt {
  user_id: Id;
  user_event_id: Id;
  channel: string;
  seq?: number;
}

export const chatActions = {
  // Opening and closing.
  onInit: notBuiltAction<ChatStart>(),
  onClose: notBuiltAction(),
  onClearCurrentIdChat: notBuiltAction(),
  onInitDeeplink: sends<typeof CHAT_OPEN_CHAT, Link>(CHAT_OPEN_CHAT),
  onLocalRequest: notBuiltAction<{ targetIdChat: string }>(),
  // History.
  loadMsg: notBuiltAction<History, ChatMessage[]>([]),
  loadMsgHttp: notBuiltAction<History, ChatMessage[]>([]),
  saveMsg: notBuiltAction<{ key: string; msgResponse: ChatMessage[] }>(),
  syncMsg: notBuiltAction(),
  /** With `seq`: everything from that message on. */
  onLoadMsg: notBuiltAction<{ seq?: number; callback?(): void }>(),
  updateMsg: notBuiltAction<{ seq: number; targetChannel: string }>(),
  subscribe: notBuiltAction<{ targetIdChat: string }>(),
  // What the other side learns.
  msgReed: notBuiltAction<Receipt>(),
  msgDelivery: notBuiltAction<Receipt>(),
  onTypingMsg: notBuiltAction(),
  // Sending.
  onSendMessage: notBuiltAction<{
    text?: string;
    fileSource?: Record<string, ChatFile>;
    withText?: MessageCompanion;
  }>(),
  onRepeatSendMsg: notBuiltAction<{ id: number; text?: string }>(),
  onDeletMsg: notBuiltAction<{ id: number }>(),
  deletMsgEvent: notBuiltAction<{ id: Id }>(),
  // Bots.
  onAnswerBot: notBuiltAction<AnswerButton>(),
  startBot: notBuiltAction<{
    text?: string;
    withText?: MessageCompanion;
    /** Of the car. */
    id?: Id;
    context_name?: string;
    desired_context_name?: string;
  }>(),
  stopBot: notBuiltAction<{ key: string }>(),
  onRestartBot: notBuiltAction(),
  // What messages lead to.
  onOpenKavoId: notBuiltAction<{ analyticsLabel?: string; mod?: string }>(),
  onCallSupport: notBuiltAction(),
  onOpenDeepLink: notBuiltAction<{ uri: LinkEntry[] }>(),
  onOpenGallery: notBuiltAction<GalleryRequest>(),
  onOpenPdf: notBuiltAction<{ uri: string; name?: string }>(),
  onOpenVideoViewer: notBuiltAction<ViewedVideo>(),
  onOpenFileViewer: notBuiltAction<{
    uri: string;
    properties: ChatFile["properties"];
    size?: string;
    fileType?: string;
  }>(),
  onOpenInfoCarInChat: notBuiltAction<{ analiticsInfo?: { label?: string } }>(),
  openInfoCarInMsg: notBuiltAction<{ uuid: string }>(),
  onLoadInfoCarInMsg: notBuiltAction<{ uuid: string }>(),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    chat: typeof chatActions;
  }
}
