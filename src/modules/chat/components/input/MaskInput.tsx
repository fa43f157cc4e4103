import { useState } from "react";
import type { KeyboardTypeOptions } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { TextMask } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { useActions } from "@/store/useActions";
import { Field } from "./Field";
import { RoundButton } from "./RoundButton";
import { useDraft } from "./useDraft";

interface MaskInputProps {
  idChat: string;
  mask: string | RegExp;
  validator?: string | RegExp;
  keyboardType?: string;
  placeholder?: string;
  onSend(text: string): void;
}

const KEYBOARDS: KeyboardTypeOptions[] = ["number-pad", "decimal-pad", "numeric", "email-address", "phone-pad", "url"];

function isValid(text: string, validator?: string | RegExp): boolean {
  if (!validator || validator === "date") return true;
  return typeof validator === "string" ? TextMask.isComplete(text, validator) : validator.test(text);
}

/** Asks for an answer of a given form: a phone number, a date, a code. */
export function MaskInput({ idChat, mask, validator, keyboardType, placeholder, onSend }: MaskInputProps) {
  const styles = useStyles(createStyles);
  const { chat } = useActions();
  const [text, setText] = useDraft(`${idChat} ${mask}`);
  const [isWrong, setWrong] = useState(false);

  const change = (next: string) => {
    setText(next);
    setWrong(false);
    void chat.onTypingMsg();
  };
  const isComplete = text !== "" && TextMask.isComplete(text, mask);
  const send = () => {
    if (!isComplete) return;
    if (!isValid(text, validator)) return setWrong(true);
    onSend(text);
    change("");
  };
  return (
    <View late isShow style={styles.bar}>
      <Field
        text={text}
        onChange={change}
        onSend={send}
        hint={placeholder}
        isWrong={isWrong}
        autoCorrect={false}
        keyboardType={KEYBOARDS.find((type) => type === keyboardType)}
        // A regular expression can't tell what is still missing, only whether the answer is complete.
        mask={typeof mask === "string" ? mask : undefined}
      >
        <RoundButton
          icon={images.IC_SEND}
          name="Отправить"
          accessibilityLabel={al("chat", "sendButton")}
          disabled={!isComplete}
          onAction={send}
        />
      </Field>
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  bar: { flexDirection: "row", paddingHorizontal: indent.l },
})) satisfies StyleFactory;
