import { Keyboard } from "react-native";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { TextField } from "@/library/UI/TextField";
import { VIN_LENGTH } from "../../carNumber";

export interface CarNumberProps {
  value: string;
  error: string;
  disabled: boolean;
  onChange(value: string): void;
}

/** What to enter, and why. */
export function Caption({ text, isDim }: { text: string; isDim?: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <Text i18n style={[styles.caption, isDim && styles.dim]}>
      {text}
    </Text>
  );
}

/** Below the number: what is wrong with it, or that buyers won't see it. */
export function NumberNote({ error, hint, isDim }: { error: string; hint: string; isDim?: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <Text i18n aria-live="polite" style={[styles.note, error ? styles.wrong : undefined, isDim && styles.dim]}>
      {error || hint}
    </Text>
  );
}

/** Takes a VIN or a body number. */
export function VinField({ value, error, disabled, onChange, onSubmit }: CarNumberProps & { onSubmit(): void }) {
  return (
    <>
      <Caption text="Укажите VIN или номер кузова своего авто, и мы заполним основные данные за вас" />
      <TextField
        keyboardManager
        aria-label={I.text("VIN или номер кузова")}
        placeholder={I.text("VIN или номер кузова")}
        accessibilityLabel={al("adsubmission", "carVin", "input")}
        error={Boolean(error)}
        editable={!disabled}
        maxLength={VIN_LENGTH}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        dataDetectorTypes="none"
        textContentType="none"
        returnKeyType="search"
        input={{ value }}
        onChangeText={(text) => {
          if (text.length === VIN_LENGTH) Keyboard.dismiss();
          onChange(text);
        }}
        onSubmitEditing={onSubmit}
      />
      <NumberNote error={error} hint="Не покажем VIN в объявлении" />
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  caption: { marginBottom: indent.l, fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.TEXT },
  note: { marginTop: indent.s, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  wrong: { color: color.CORAL_RED },
  dim: { opacity: 0.2 },
})) satisfies StyleFactory;
