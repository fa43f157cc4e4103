import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import {
  type FocusEvent,
  TextInput as PlainTextInput,
  type TextInputChangeEvent,
  type TextInputProps,
  type TextInputSelectionChangeEvent,
} from "react-native";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { setRef } from "@/platform/setRef";
import { Platform } from "@/services/Platform";
import { testLabel } from "../testLabel";
import { caretAfter, type FieldRules, readEdit, showValue } from "./format";
import type { Mask } from "./TextMask";

const AUTO_FOCUS_MS = 500;

export interface TextInputHandle {
  focus(): void;
  clear(): void;
  getValue(): string;
  setValue(value: string): void;
}

export interface KitTextInputProps
  extends Omit<TextInputProps, "value" | "defaultValue" | "selection" | "accessibilityLabel"> {
  ref?: Ref<TextInputHandle>;
  /** Given the platform's field as soon as it is there. */
  reference?: Ref<PlainTextInput>;
  /** Number fields: stands between the thousands. */
  digits?: string;
  mask?: Mask;
  /** Number and decimal fields: takes the place of a larger value. */
  maxValue?: number;
  initValue?: string;
  /** A value kept outside; every change is told to it. */
  input?: { value?: string; onChange?(value: string): void };
  /** Becomes the value when an empty field gets the focus. */
  valueOnFocus?: string;
  /** iOS: a bar with a button that hides the keyboard. */
  keyboardManager?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const KINDS: Partial<Record<string, FieldRules["kind"]>> = {
  numeric: "number",
  "number-pad": "number",
  "decimal-pad": "decimal",
};

/** Browsers tell where the caret stands; on phones it is where the text begins to be the same as before. */
function caretOf(event: TextInputChangeEvent, text: string, before: string): number {
  const field: unknown = event.target;
  const place: unknown = typeof field === "object" && field !== null ? Reflect.get(field, "selectionEnd") : undefined;
  if (typeof place === "number") return place;
  let same = 0;
  while (same < Math.min(text.length, before.length) && text.at(-1 - same) === before.at(-1 - same)) same += 1;
  return text.length - same;
}

export function TextInput({
  ref,
  reference,
  digits,
  mask,
  maxLength,
  maxValue = Number.POSITIVE_INFINITY,
  initValue = "",
  input,
  valueOnFocus,
  autoFocus = false,
  keyboardManager = false,
  placeholderTextColor = "#9ca8b4",
  accessibilityLabel,
  style,
  onChange,
  onChangeText,
  onFocus,
  onKeyPress,
  onSelectionChange,
  ...rest
}: KitTextInputProps) {
  const styles = useStyles(createStyles);
  const field = useRef<PlainTextInput>(null);
  const [value, setOwnValue] = useState(initValue);
  const latest = useRef(initValue);
  const lastKey = useRef("");
  const [selection, setSelection] = useState<{ start: number; end: number }>();

  const rules: FieldRules = { kind: KINDS[rest.keyboardType ?? ""] ?? "text", mask, digits, maxLength };
  const shown = showValue(input?.value ?? value, rules);

  const tell = (next: string) => {
    latest.current = next;
    setOwnValue(next);
    onChangeText?.(next);
    input?.onChange?.(next);
  };
  const accept = (given: string) => {
    const next = rules.kind === "text" ? given : given.replace(",", ".");
    const isTooLarge = rules.kind !== "text" && Number(next) > maxValue;
    const accepted = isTooLarge ? String(maxValue) : next;
    tell(accepted);
    return accepted;
  };

  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    clear() {
      tell("");
      log("@ui", "textInput clear");
    },
    getValue: () => latest.current,
    setValue: (next) => void accept(next),
  }));
  useEffect(() => {
    if (!autoFocus) return;
    const timer = setTimeout(() => field.current?.focus(), AUTO_FOCUS_MS);
    return () => clearTimeout(timer);
  }, [autoFocus]);

  const change = (event: TextInputChangeEvent) => {
    onChange?.(event);
    const { text } = event.nativeEvent;
    const takesDigit = Platform.PlatformType.isIos && digits !== undefined && lastKey.current === "Backspace";
    const edit = { text, caret: caretOf(event, text, shown), before: shown, takesDigit };
    lastKey.current = "";
    const next = readEdit(edit, rules);
    const after = next === undefined ? shown : showValue(accept(next), rules);
    if (after === text) return;
    // What was refused leaves the caret in front of where it would have stood.
    const caret = next === undefined ? edit.caret - (text.length - shown.length) : caretAfter(edit, after, rules);
    setSelection({ start: caret, end: caret });
  };

  return (
    <PlainTextInput
      inputAccessoryViewButtonLabel={keyboardManager ? I.text("Готово") : undefined}
      {...rest}
      {...testLabel(accessibilityLabel)}
      ref={(attached) => {
        field.current = attached;
        return setRef(reference, attached);
      }}
      // A pasted text has to be read whole before it is cut.
      maxLength={mask || digits !== undefined ? undefined : maxLength}
      placeholderTextColor={placeholderTextColor}
      style={[styles.field, style]}
      value={shown}
      selection={selection}
      onChange={change}
      onFocus={(event: FocusEvent) => {
        onFocus?.(event);
        if (valueOnFocus && !latest.current) accept(valueOnFocus);
      }}
      onKeyPress={(event) => {
        lastKey.current = event.nativeEvent.key;
        onKeyPress?.(event);
      }}
      onSelectionChange={(event: TextInputSelectionChangeEvent) => {
        // From here on the caret is the user's again.
        setSelection(undefined);
        onSelectionChange?.(event);
      }}
    />
  );
}

const createStyles = (({ color, simple: { fontFamily } }) => ({
  // The caret shows well enough where the focus is. Browsers draw a ring of their own style at any width.
  field: { outlineStyle: "solid", outlineWidth: 0, color: color.TEXT, fontFamily: fontFamily.DOZaruDeduVudivod },
})) satisfies StyleFactory;
