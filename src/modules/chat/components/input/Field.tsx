import { type ReactNode, useEffect, useState } from "react";
import { View } from "react-native";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type KitTextInputProps, TextInput } from "@/library/UI/TextInput";
import { useGrowth } from "@/platform/growth";
import { keepFocus } from "@/platform/keepFocus";
import { isSendKey } from "@/platform/keyboard";

const HINT_MS = 200;

interface FieldProps extends Pick<KitTextInputProps, "mask" | "keyboardType" | "autoCorrect"> {
  text: string;
  onChange(text: string): void;
  /** What to write; by default any message. */
  hint?: string;
  isWrong?: boolean;
  onSend(): void;
  /** The round button at its end. */
  children: ReactNode;
}

/** The text field of the chat. It grows with its text up to twice its height. */
export function Field({ text, onChange, hint, isWrong, onSend, children, ...input }: FieldProps) {
  const styles = useStyles(createStyles);
  const [isHintShown, setHintShown] = useState(!text);
  if (text && isHintShown) setHintShown(false);
  useEffect(() => {
    if (text) return;
    const timer = setTimeout(() => setHintShown(true), HINT_MS);
    return () => clearTimeout(timer);
  }, [text]);
  const growth = useGrowth(text);
  const name = I.text(hint || "Ваше сообщение");
  return (
    <View style={styles.box}>
      <TextInput
        {...input}
        multiline
        aria-label={name}
        accessibilityLabel={al("chat", "textInput")}
        placeholder={name}
        // Safari doesn't draw one that comes later.
        placeholderTextColor={isHintShown ? undefined : "transparent"}
        input={{ value: text, onChange }}
        onKeyPress={(event) => {
          if (isSendKey(event)) onSend();
        }}
        reference={growth.reference}
        style={[styles.input, growth.style, isWrong && styles.wrong]}
      />
      <View {...keepFocus}>{children}</View>
    </View>
  );
}

const createStyles = (({ color, simple: { indent, itemHeight, lineHeight } }) => ({
  box: {
    flex: 1,
    flexDirection: "row",
    alignItems: "flex-end",
    borderRadius: itemHeight.normal / 2,
    backgroundColor: color.BACKGROUND,
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: itemHeight.normal - 2 * indent.s,
    maxHeight: 2 * (itemHeight.normal - indent.s),
    // A long text scrolls between these margins.
    marginVertical: indent.s,
    paddingTop: (itemHeight.normal - lineHeight.m) / 2 - indent.s,
    paddingBottom: (itemHeight.normal - lineHeight.m) / 2 - indent.s,
    paddingLeft: indent.l,
    paddingRight: indent.xs,
    fontSize: 17,
    lineHeight: lineHeight.m,
  },
  wrong: { color: color.NOTIFY },
})) satisfies StyleFactory;
