import type { ChatFile } from "../../types";
import type { InputInfo } from "../../view";

export interface Sent {
  text: string;
  fileSource: Record<string, ChatFile>;
}

export interface InputAreaProps {
  inputInfo: InputInfo;
  /** The user may write. */
  isShowInput: boolean;
  /** The open chat. */
  idChat: string;
  onSend(sent: Sent): void;
}

/** What stands below the messages: a text input, an input with a mask, buttons, or nothing. */
export function InputArea(_props: InputAreaProps) {
  return null;
}
