import { delayCall, onAnswerBot, onRestartBot, startBot, stopBot } from "./bots";
import { onClearCurrentIdChat, onClose } from "./closing";
import { loadMsg, loadMsgHttp, onLoadMsg, saveMsg, syncMsg, updateMsg } from "./history";
import { onLocalRequest } from "./localRequest";
import { onInit, onInitAgain } from "./onInit";
import { onInitDeeplink } from "./onInitDeeplink";
import { onOpenKavoId } from "./onOpenKavoId";
import { msgDelivery, msgReed, onTypingMsg } from "./receipts";
import { deletMsgEvent, onDeletMsg, onRepeatSendMsg, onSendMessage } from "./sending";
import { subscribe } from "./subscribe";
import {
  onCallSupport,
  onLoadInfoCarInMsg,
  onOpenDeepLink,
  onOpenFileViewer,
  onOpenGallery,
  onOpenInfoCarInChat,
  onOpenPdf,
  onOpenVideoViewer,
  openInfoCarInMsg,
} from "./viewers";

export const chatActions = {
  // Opening and closing.
  onInit,
  onInitAgain,
  onClose,
  onClearCurrentIdChat,
  onInitDeeplink,
  onLocalRequest,
  // History.
  loadMsg,
  loadMsgHttp,
  saveMsg,
  syncMsg,
  onLoadMsg,
  updateMsg,
  subscribe,
  // What the other side learns.
  msgReed,
  msgDelivery,
  onTypingMsg,
  // Sending.
  onSendMessage,
  onRepeatSendMsg,
  onDeletMsg,
  deletMsgEvent,
  // Bots.
  onAnswerBot,
  delayCall,
  startBot,
  stopBot,
  onRestartBot,
  // What messages lead to.
  onOpenKavoId,
  onCallSupport,
  onOpenDeepLink,
  onOpenGallery,
  onOpenPdf,
  onOpenVideoViewer,
  onOpenFileViewer,
  onOpenInfoCarInChat,
  openInfoCarInMsg,
  onLoadInfoCarInMsg,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    chat: typeof chatActions;
  }
}
