import { useState } from "react";
import { TextInput, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { testLabel } from "@/library/UI/testLabel";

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
  return (
    <View>
      <View aria-hidden style={styles.row}>
        {PLACES.map((place) => (
          <View
            key={place}
            style={[
              styles.cell,
              isFocused && place === value.length && styles.current,
              isWrong && styles.wrong,
              isDisabled && styles.disabled,
            ]}
          >
            <Text style={styles.digit}>{value[place] ?? ""}</Text>
          </View>
        ))}
      </View>
      <TextInput
        {...testLabel("code_input")}
        autoFocus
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
    </View>
  );
}

const createStyles = (({ color, macro, simple: { border, borderRadius, fontSize, fontWeight, indent } }) => ({
  row: { flexDirection: "row", justifyContent: "center", gap: indent.s },
  cell: {
    flex: 1,
    maxWidth: 48,
    height: 56,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.s,
  },
  current: { borderWidth: 2, borderColor: color.MAIN },
  wrong: { borderColor: color.NOTIFY },
  disabled: { opacity: 0.6 },
  digit: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, color: color.TEXT },
  // Invisible, but in its place: presses and screen readers find it.
  field: { ...macro.absoluteFillObject, opacity: 0.01, fontSize: 16 },
})) satisfies StyleFactory;
