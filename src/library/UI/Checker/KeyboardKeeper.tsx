import { useEffect, useRef, useState } from "react";
import { Keyboard, TextInput } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";

/**
 * A phone hides its keyboard when a press leaves the text fields. While it is open, the press meets an unseen field
 * here, which hands the focus to another one that takes no letters.
 */
export function KeyboardKeeper({ onPress }: { onPress(): void }) {
  const styles = useStyles(createStyles);
  const [isOpen, setOpen] = useState(false);
  const holder = useRef<TextInput>(null);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener("keyboardDidShow", () => setOpen(true)),
      Keyboard.addListener("keyboardDidHide", () => setOpen(false)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  if (!isOpen) return null;
  const unseen = { maxLength: 0, caretHidden: true, selectionColor: "transparent", "aria-hidden": true };
  return (
    <>
      <TextInput
        {...unseen}
        style={[styles.field, styles.pressed]}
        onFocus={() => {
          holder.current?.focus();
          onPress();
        }}
      />
      <TextInput {...unseen} ref={holder} style={[styles.field, styles.holder]} />
    </>
  );
}

const createStyles = (() => ({
  field: { position: "absolute", top: 0, width: "10%", color: "transparent", backgroundColor: "transparent" },
  pressed: { left: 0, height: 40, zIndex: 1000 },
  holder: { right: 0, height: 0, zIndex: -100 },
})) satisfies StyleFactory;
