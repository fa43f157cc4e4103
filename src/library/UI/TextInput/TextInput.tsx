import { type Ref, use, useEffect, useId, useImperativeHandle, useRef, useState } from "react";
import {
  type FocusEvent,
  TextInput as PlainTextInput,
  type TextInputChangeEvent,
  type TextInputProps,
} from "react-native";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type Mask, TextMask } from "@/library/Utils/TextMask";
import { focusedField } from "@/platform/accessibility";
import { focusField } from "@/platform/keyboard";
import { setRef } from "@/platform/setRef";
import { Platform } from "@/services/Platform";
import { FieldFault } from "../FieldFault";
import { testLabel } from "../testLabel";
import { caretAfter, type FieldRules, readEdit, showValue } from "./format";
import { KeyboardKeys } from "./KeyboardKeys";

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
  /** A ref to the platform's text field. */
  reference?: Ref<PlainTextInput>;
  /** Number fields: separator between thousands. */
  digits?: string;
  mask?: Mask;
  /** Number and decimal fields: larger values are replaced by this one. */
  maxValue?: number;
  initValue?: string;
  /** A controlled value with its change handler. */
  input?: { value?: string; onChange?(value: string): void };
  /** Set as the value when an empty field gets the focus. */
  valueOnFocus?: string;
  /** iOS: a bar with a button that hides the keyboard. */
  keyboardManager?: boolean;
  /** iOS: buttons of such a bar lead to the field below this one, and to the one above. */
  onMove?(way: 1 | -1): void;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const KINDS: Partial<Record<string, FieldRules["kind"]>> = {
  numeric: "number",
  "number-pad": "number",
  "decimal-pad": "decimal",
};

/** Browsers tell it by the field, phones by the event. */
function caretOf({ target, nativeEvent }: TextInputChangeEvent): number {
  const { selectionEnd }: { selectionEnd?: unknown } = Object(target);
  const { selection }: { selection?: { end?: unknown } } = nativeEvent as object;
  const place = selectionEnd ?? selection?.end;
  return typeof place === "number" ? place : nativeEvent.text.length;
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
  onMove,
  placeholderTextColor = "#9ca8b4",
  accessibilityLabel,
  style,
  onChange,
  onChangeText,
  onFocus,
  onKeyPress,
  ...rest
}: KitTextInputProps) {
  const styles = useStyles(createStyles);
  const keysId = useId();
  const hasKeys = keyboardManager || onMove !== undefined;
  const field = useRef<PlainTextInput>(null);
  const [value, setOwnValue] = useState(initValue);
  const latest = useRef(initValue);
  const lastKey = useRef("");
  /** The 8 with which Russians begin a number was typed, and isn't shown. */
  const hasTrunk = useRef(false);
  const [selection, setSelection] = useState<{ start: number; end: number }>();

  // A caret that was put somewhere is the user's again. The phones' own news of it come too soon for that: together with
  // the text that he typed.
  useEffect(() => {
    if (selection) setSelection(undefined);
  }, [selection]);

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
    focus: () => focusField(field.current),
    clear() {
      tell("");
      log("@ui", "textInput clear");
    },
    getValue: () => latest.current,
    setValue: (next) => void accept(next),
  }));
  useEffect(() => {
    if (!autoFocus) return;
    const before = focusedField();
    const timer = setTimeout(() => {
      const present = focusedField();
      // Who types in another field by now must not go on in this one.
      if (!present || present === before) field.current?.focus();
    }, AUTO_FOCUS_MS);
    return () => clearTimeout(timer);
  }, [autoFocus]);

  const change = (event: TextInputChangeEvent) => {
    onChange?.(event);
    const { text } = event.nativeEvent;
    const takesDigit = Platform.PlatformType.isIos && digits !== undefined && lastKey.current === "Backspace";
    const edit = { text, caret: caretOf(event), before: shown, takesDigit };
    lastKey.current = "";
    // A second one begins the code of a city, 812 for example. Who signs in has a mobile number, without any such code.
    const next = readEdit(hasTrunk.current && text === "8" ? { ...edit, text: "(8" } : edit, rules);
    hasTrunk.current = text === "8" && next === "" && mask !== TextMask.type.authPhone;
    const after = next === undefined ? shown : showValue(accept(next), rules);
    if (after === text) return;
    // After a rejected edit the caret goes back to where it was.
    const caret = next === undefined ? edit.caret - (text.length - shown.length) : caretAfter(edit, after, rules);
    setSelection({ start: caret, end: caret });
  };

  return (
    <>
      <PlainTextInput
        inputAccessoryViewID={hasKeys ? keysId : undefined}
        // Android would begin in the middle of the field.
        textAlignVertical={rest.multiline ? "top" : undefined}
        {...use(FieldFault)}
        {...rest}
        {...testLabel(accessibilityLabel)}
        ref={(attached) => {
          field.current = attached;
          return setRef(reference, attached);
        }}
        // Pasted text has to be formatted before it is cut.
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
      />
      {/* A bar belongs to a single field, which it looks for when it is drawn. */}
      {hasKeys && <KeyboardKeys id={keysId} onMove={onMove} />}
    </>
  );
}

const createStyles = (({ color, simple: { fontFamily } }) => ({
  // The caret already shows the focus. Browsers draw their own focus ring unless a style is set.
  field: { outlineStyle: "solid", outlineWidth: 0, color: color.TEXT, fontFamily: fontFamily.DOZaruDeduVudivod },
})) satisfies StyleFactory;
