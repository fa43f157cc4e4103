import { useState } from "react";
import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { useTimer } from "@/library/UI/useTimer";
import { safeCall } from "@/library/Utils/timing";
import { Platform } from "@/services/Platform";
import { useAppStore } from "@/store/useAppStore";
import type { Sent } from "./InputArea";
import { type FileOrigin, pickFiles } from "./pickFiles";

/** The system's picker can't open before what asked for it is gone. */
const CLOSE_MS = 200;

/** Asks where files are to come from, lets the user pick them, and sends them. */
export function useAttach(idChat: string, onSend: (sent: Sent) => void) {
  const store = useAppStore();
  const closing = useTimer();
  // A sheet that was opened in another chat is closed.
  const [askedIn, setAskedIn] = useState<string>();

  /** What was picked for one person must not go to another, whose chat was opened meanwhile. */
  const isStillOpen = () => {
    const { targetIdChat, managerIdChat } = store.getState().chat;
    return targetIdChat === (idChat === CHAT_SUPPORT_ID ? managerIdChat : idChat);
  };
  const pick = async (origin: FileOrigin) => {
    const batches = await pickFiles(origin);
    if (!isStillOpen()) return;
    for (const fileSource of batches) onSend({ text: "", fileSource });
  };
  const choose = (origin: FileOrigin) => {
    setAskedIn(undefined);
    closing.start(() => void pick(origin), CLOSE_MS);
  };
  const ask = () => {
    if (!Platform.PlatformType.isIos) return setAskedIn(idChat);
    const choice = (text: string, origin: FileOrigin) => ({ text: I.text(text), onPress: () => choose(origin) });
    Toast.alert({
      buttons: [
        { text: I.text("Отмена"), style: "cancel" },
        choice("Документы", "files"),
        choice("Галерея", "gallery"),
        choice("Сделать фото", "photo"),
        choice("Сделать видео", "video"),
      ],
    });
  };
  return {
    onAttach: () => safeCall("openFile", ask),
    sheet: { isShow: askedIn === idChat, onChoose: choose, onClose: () => setAskedIn(undefined) },
  };
}
