import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { Field, TextField } from "@/library/UI/TextField";
import { TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { TextMask } from "@/library/Utils/TextMask";
import { Platform } from "@/services/Platform";
import { LONGEST_PLATE, maskPlate, VIN_LENGTH } from "../../carNumber";

interface CarNumberProps {
  value: string;
  error: string;
  disabled: boolean;
  onChange(value: string): void;
}

/** Takes a VIN or a body number. */
export function VinField({ value, error, disabled, onChange, onSubmit }: CarNumberProps & { onSubmit(): void }) {
  return (
    <TextField
      keyboardManager
      aria-label={I.text("VIN или номер кузова")}
      placeholder={I.text("VIN или номер кузова")}
      accessibilityLabel={al("adsubmission", "carVin", "input")}
      error={error}
      hint="Не покажем VIN в объявлении"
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
  );
}

const EMPTY_NUMBER = "o 000 oo";
/** Where the region starts. */
const REGION = 9;
const EMPTY_REGION = ["000", "00"];

interface PlateProps extends CarNumberProps {
  /** In Russia; cars from elsewhere have other plates. */
  isRegistered: boolean;
  onRegistered(isRegistered: boolean): void;
}

/** Takes a number as it stands on the car. The plate shows what is typed into a field that can't be seen. */
export function NumberPlate({ value, error, disabled, onChange, isRegistered, onRegistered }: PlateProps) {
  const styles = useStyles(createStyles);
  const { GREEN, BLUE_GRAY } = useThemeColors();
  const { isIos } = Platform.PlatformType;
  const field = useRef<TextInputHandle>(null);
  const [isFocused, setFocused] = useState(false);
  const region = value.slice(REGION);
  const frame = [isFocused && styles.focused, error ? styles.wrong : undefined];
  const change = (typed: string) => {
    const next = maskPlate(typed);
    if (next.length === LONGEST_PLATE) Keyboard.dismiss();
    onChange(next);
  };
  return (
    <>
      <Field error={error} hint="Не покажем госномер в объявлении" style={!isRegistered && styles.dim}>
        <TextInput
          ref={field}
          keyboardManager
          aria-label={I.text("Госномер")}
          accessibilityLabel={al("adsubmission", "carRegNumber", "input")}
          editable={!disabled && isRegistered}
          mask={TextMask.type.gosNumber}
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          textContentType="none"
          input={{ value, onChange: change }}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={styles.field}
        />
        <Button
          aria-hidden
          focusable={false}
          activeOpacity={1}
          disabled={disabled || !isRegistered}
          style={[styles.plate, frame]}
          onAction={() => field.current?.focus()}
        >
          <Text style={styles.number}>
            {value.slice(0, EMPTY_NUMBER.length)}
            <Text style={[styles.number, styles.empty]}>{EMPTY_NUMBER.slice(value.length)}</Text>
          </Text>
          <View style={[styles.region, frame]}>
            <Text style={styles.code}>
              {region}
              <Text style={[styles.code, styles.empty]}>{EMPTY_REGION[region.length]}</Text>
            </Text>
            <View style={styles.country}>
              <Text style={styles.rus}>RUS</Text>
              <Image source={images.IC_RUSSIAN_FLAG} style={styles.flag} />
            </View>
          </View>
        </Button>
      </Field>
      <View style={styles.switch}>
        <Text i18n style={styles.label}>
          Авто стоит на учёте в РФ
        </Text>
        <Switch
          aria-label={I.text("Авто стоит на учёте в РФ")}
          initValue={isRegistered}
          disabled={disabled}
          thumbColor={isIos ? undefined : isRegistered ? GREEN : BLUE_GRAY}
          trackColorFalse={isIos ? BLUE_GRAY : undefined}
          onValueChange={(next) => {
            Keyboard.dismiss();
            onRegistered(next);
          }}
        />
      </View>
    </>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, itemHeight } }) => ({
  // Behind the plate: a double tap of VoiceOver gets to what lies over the middle of a field.
  field: { position: "absolute", width: "100%", height: itemHeight.big, padding: 0 },
  plate: {
    flexDirection: "row",
    height: itemHeight.big,
    borderWidth: border.normal,
    borderRadius: borderRadius.xs,
    borderColor: color.BORDER_CAR_INFO,
    backgroundColor: color.WHITE,
  },
  focused: { borderColor: color.MAIN },
  wrong: { borderColor: color.CORAL_RED },
  dim: { opacity: 0.2 },
  number: {
    flex: 3,
    alignSelf: "center",
    fontSize: 28,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  empty: { color: color.GRAY_MEDIUM },
  region: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    borderLeftWidth: border.normal,
    borderColor: color.BORDER_CAR_INFO,
  },
  code: { fontSize: fontSize.over, lineHeight: 26, fontWeight: fontWeight.semibold, color: color.TEXT },
  country: { flexDirection: "row", alignItems: "center", gap: indent.xs },
  rus: { fontSize: fontSize.xxs, lineHeight: 12, fontWeight: fontWeight.semibold, color: color.TEXT },
  flag: { width: 15, height: 10 },
  switch: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", marginTop: indent.l },
  label: { flex: 1, marginRight: indent.l, fontSize: fontSize.m, color: color.TEXT },
})) satisfies StyleFactory;
