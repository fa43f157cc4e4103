import { useRef, useState } from "react";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { useActions } from "@/store/useActions";
import { AttachSheet } from "./AttachSheet";
import { Field } from "./Field";
import type { Sent } from "./InputArea";
import { RoundButton } from "./RoundButton";
import { useAttach } from "./useAttach";
import { useDraft } from "./useDraft";

interface TextBarProps {
  idChat: string;
  placeholder?: string;
  onSend(sent: Sent): void;
}

/** The second half of a double press on the button that sends, which by then is the one that attaches. */
const DOUBLE_PRESS_MS = 400;

/** Writes a message, or attaches files. */
export function TextBar({ idChat, placeholder, onSend }: TextBarProps) {
  const styles = useStyles(createStyles);
  const { chat } = useActions();
  const { onAttach, sheet } = useAttach(idChat, onSend);
  const [text, setText] = useDraft(idChat);
  // Whoever writes doesn't call.
  const [hasWritten, setWritten] = useState(text !== "");
  if (text && !hasWritten) setWritten(true);
  const sentAt = useRef(0);

  const change = (next: string) => {
    setText(next);
    void chat.onTypingMsg();
  };
  const send = () => {
    if (!text || !idChat) return;
    sentAt.current = performance.now();
    onSend({ text, fileSource: {} });
    change("");
  };
  const attach = () => {
    if (performance.now() - sentAt.current > DOUBLE_PRESS_MS) onAttach();
  };
  const button = text
    ? { icon: images.IC_SEND, name: "Отправить", accessibilityLabel: al("chat", "sendButton"), onAction: send }
    : {
        icon: images.IC_PLUS,
        name: "Прикрепить",
        accessibilityLabel: al("chat", "attachFileButton"),
        onAction: attach,
      };
  return (
    <View late isShow style={styles.bar}>
      <MotionView isInert={hasWritten} style={[styles.call, hasWritten && styles.noCall]} transition={COLLAPSE}>
        <RoundButton
          isLarge
          icon={images.IC_PHONE}
          name="Позвонить в поддержку"
          accessibilityLabel={al("chat", "callButton")}
          onAction={() => void chat.onCallSupport()}
        />
      </MotionView>
      <Field text={text} onChange={change} hint={placeholder} onSend={send}>
        {/* Until the chat is open nobody knows whom to send it to. */}
        <RoundButton {...button} disabled={!idChat} />
      </Field>
      <AttachSheet {...sheet} />
    </View>
  );
}

const COLLAPSE = { of: ["width", "opacity"], duration: 120 } as const;

const createStyles = (({ simple: { indent, itemHeight } }) => ({
  bar: { flexDirection: "row", alignItems: "flex-end", paddingHorizontal: indent.l },
  call: { width: itemHeight.normal + indent.s, overflow: "hidden" },
  noCall: { width: 0, opacity: 0 },
})) satisfies StyleFactory;
