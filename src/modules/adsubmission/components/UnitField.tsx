import { useRef } from "react";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ClearTextInput } from "@/library/UI/ClearTextInput";
import { Text } from "@/library/UI/Text";
import { Field, FieldFrame, type TextFieldProps } from "@/library/UI/TextField";
import { type KitTextInputProps, TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";

interface UnitFieldProps
  extends Pick<KitTextInputProps, "maxLength" | "maxValue" | "accessibilityLabel">,
    Pick<TextFieldProps, "error" | "height"> {
  /** What is asked for and its unit, with a comma between them. It stands in the field while that is empty. */
  title: string;
  keyboardType: "number-pad" | "decimal-pad";
  /** Without the spaces between the digits. */
  value: string;
  onChange(value: string): void;
}

/** A field for a number, which shows its unit behind the digits. */
export function UnitField({ title, value, onChange, error, height, ...input }: UnitFieldProps) {
  const styles = useStyles(createStyles);
  const field = useRef<TextInputHandle>(null);
  const isWrong = Boolean(error);
  const label = I.text(title);
  const unit = label.split(",")[1]?.trim();
  const shown = input.keyboardType === "decimal-pad" ? value : formatNumber(Number(value), " ");
  return (
    <Field error={error} errorIcon={images.IC_ALERT}>
      <FieldFrame error={error} height={height}>
        <TextInput
          {...input}
          ref={field}
          aria-label={label}
          placeholder={label}
          placeholderTextColor={isWrong ? styles.wrongHint.color : undefined}
          keyboardManager
          returnKeyType="done"
          digits=" "
          input={{ value, onChange }}
          style={[styles.number, styles.field, isWrong && styles.wrong]}
        />
        {value && unit ? (
          // Lies over the field: the same digits, unseen, and then the unit.
          <View aria-hidden style={styles.over}>
            <Text style={[styles.number, styles.unseen]}>{shown}</Text>
            <Text style={[styles.number, isWrong && styles.wrong]}>{NO_BREAK_SPACE + unit}</Text>
          </View>
        ) : null}
        <ClearTextInput isShow={value !== ""} onAction={() => field.current?.clear()} />
      </FieldFrame>
    </Field>
  );
}

const createStyles = (({ color, simple: { fontFamily, fontSize, indent } }) => ({
  number: { fontSize: fontSize.m, fontFamily: fontFamily.DOZaruDeduVudivod, color: color.TEXT },
  field: { flex: 1, minWidth: 0, alignSelf: "stretch", padding: 0 },
  over: { position: "absolute", left: indent.s, flexDirection: "row", pointerEvents: "none" },
  unseen: { opacity: 0 },
  wrong: { color: color.NOTIFY },
  wrongHint: { color: color.NOTIFY_PLACEHOLDER },
})) satisfies StyleFactory;
