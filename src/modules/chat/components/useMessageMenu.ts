import { I } from "@/library/I";
import { type AlertButton, Toast } from "@/library/Toast";
import { copyText } from "@/platform/clipboard";
import { Platform } from "@/services/Platform";
import { useActions } from "@/store/useActions";
import type { ChatViewMessage } from "../view";

/** Asks what to do with a message. One that hasn't arrived can be sent again, or forgotten. */
export function useMessageMenu({ _id, text, written = text, isNotSend }: ChatViewMessage, isCurrentUser: boolean) {
  const { chat } = useActions();
  const id = Number(_id);
  const copy: AlertButton = { text: I.text("Скопировать текст"), onPress: () => void copyText(written) };
  const cancel: AlertButton = { text: I.text("Отмена"), style: "cancel" };
  const again: AlertButton[] = [
    { text: I.text("Отправить повторно"), onPress: () => void chat.onRepeatSendMsg({ id }) },
    { text: I.text("Удалить"), style: "destructive", onPress: () => void chat.onDeletMsg({ id }) },
  ];
  return () =>
    Toast.alert({
      title: I.text("Что сделать?"),
      buttons: [copy, ...(Platform.PlatformType.isIos ? [cancel] : []), ...(isCurrentUser && isNotSend ? again : [])],
      options: { cancelable: true },
    });
}
