import { CHAT_WIDGET_TYPE } from "@/library/constants/chat";
import type { ChatFile } from "../../types";
import type { InputInfo } from "../../view";
import { Destination } from "../widgets/Destination";
import { FastActions } from "./FastActions";
import { InputContainer } from "./InputContainer";
import { MaskInput } from "./MaskInput";
import { Suggestions } from "./Suggestions";
import { TextBar } from "./TextBar";

export interface Sent {
  text: string;
  fileSource: Record<string, ChatFile>;
}

export interface InputAreaProps {
  inputInfo: InputInfo;
  /** The user may write. */
  isShowInput: boolean;
  /** The open chat; empty while it is being opened. */
  idChat: string;
  onSend(sent: Sent): void;
}

/** What stands below the messages: a text input, an input with a mask, buttons, or nothing. */
export function InputArea(props: InputAreaProps) {
  return <InputContainer>{renderInput(props)}</InputContainer>;
}

function renderInput({ inputInfo, isShowInput, idChat, onSend }: InputAreaProps) {
  if ("actionList" in inputInfo) {
    const Answers = inputInfo.type === CHAT_WIDGET_TYPE.SUGGEST ? Suggestions : FastActions;
    return (
      <>
        <Answers actions={inputInfo.actionList} />
        <Destination uri={inputInfo.actionList.flatMap(({ arg }) => arg?.links ?? [])} />
      </>
    );
  }
  if (!isShowInput) return null;
  const { mask, validator, keyboardType, placeholder } = inputInfo;
  if (!mask) return <TextBar idChat={idChat} placeholder={placeholder} onSend={onSend} />;
  return (
    <MaskInput
      idChat={idChat}
      mask={mask}
      validator={validator}
      keyboardType={keyboardType}
      placeholder={placeholder}
      onSend={(text) => onSend({ text, fileSource: {} })}
    />
  );
}
