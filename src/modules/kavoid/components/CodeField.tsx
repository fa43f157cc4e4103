import { useRef, useState } from "react";
import { TextInput, TouchableWithoutFeedback, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { testLabel } from "@/library/UI/testLabel";
import { focusField } from "@/platform/keyboard";

interface CodeFieldProps {
  value: string;
  onChange(value: string): void;
  isWrong?: boolean;
  isDisabled?: boolean;
}

export const CODE_LENGTH = 6;
const PLACES = Array.from({ length: CODE_LENGTH }, (_, place) => place);

/** One field that looks like a box for each digit. The system may fill it from the message. */
export function CodeField({ value, onChange, isWrong, isDisabled }: CodeFieldProps) {
  const styles = useStyles(createStyles);
  const [isFocused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);
  /** A wrong digit is pressed, to type on from there. */
  const cutAt = (place: number) => {
    onChange(value.slice(0, place));
    focusField(field.current);
  };
  return (
    <View>
      <TextInput
        ref={field}
        aria-label="Код из SMS"
        {...testLabel("code_input")}
        autoFocus={!isDisabled}
        editable={!isDisabled}
        caretHidden
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        value={value}
        style={styles.field}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        // A pasted code may have blanks in it, so it isn't cut before they are gone.
        onChangeText={(text) => onChange(text.replace(/\D/g, "").slice(0, CODE_LENGTH))}
      />
      <View aria-hidden style={styles.row}>
        {PLACES.map((place) => (
          <TouchableWithoutFeedback
            key={place}
            accessible={false}
            focusable={false}
            disabled={isDisabled}
            onPress={() => cutAt(place)}
          >
            <View
              {...testLabel(`code_input_${place}`)}
              style={[
                styles.cell,
                // Presses on an empty box are for the field, which offers to paste.
                place >= value.length && styles.empty,
                isFocused && place === value.length && styles.current,
                isWrong && styles.wrong,
                isDisabled && styles.disabled,
              ]}
            >
              <Text style={styles.digit}>{value[place] ?? ""}</Text>
            </View>
          </TouchableWithoutFeedback>
        ))}
      </View>
    </View>
  );
}

const createStyles = (({ color, macro, simple: { border, borderRadius, fontSize, fontWeight, indent } }) => ({
  row: { flexDirection: "row", justifyContent: "center", gap: indent.s, pointerEvents: "box-none" },
  cell: {
    // Boxes that grow up to a largest width have none where all six just fit, as on Androids 360 points wide.
    width: 48,
    flexShrink: 1,
    height: 56,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.s,
  },
  empty: { pointerEvents: "none" },
  current: { borderWidth: 2, borderColor: color.MAIN },
  wrong: { borderColor: color.NOTIFY },
  disabled: { opacity: 0.6 },
  digit: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, color: color.TEXT },
  // Invisible, but in its place: presses and screen readers find it. iOS passes presses through anything fainter.
  field: { ...macro.absoluteFillObject, outlineStyle: "solid", outlineWidth: 0, opacity: 0.02, fontSize: 16 },
})) satisfies StyleFactory;
