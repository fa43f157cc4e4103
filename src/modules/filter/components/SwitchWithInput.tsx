import { useEffect, useEffectEvent } from "react";
import { Keyboard, TouchableWithoutFeedback } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { TextInput } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { functionLast } from "@/library/Utils/timing";
import { isTextField } from "@/platform/accessibility";
import { Analytics } from "@/services/Analytics";
import { FilterOptionBlock } from "./FilterOptionBlock";
import type { FieldProps } from "./types";

const PAUSE_MS = 1500;
/** With the spaces between the thousands. */
const MOST_SIGNS = 11;

/** A switch that opens a field for an amount. */
export function SwitchWithInput({ field, value, onChange }: FieldProps<"switchWithInput">) {
  const { name, switchTitle, inputTitle, placeholder, hint, textInputPrefix, textInputSuffix, icon, background } =
    field;
  const styles = useStyles(createStyles);
  const { BLUE_GRAY, GREEN, WHITE } = useThemeColors();
  const isOn = value?.enable ?? false;
  const amount = String(value?.inputValue ?? "");

  const report = (what: { enable?: boolean; input?: string }) => {
    const key = `analytics_switchWithInput_${JSON.stringify(Object.keys(what))}`;
    const event = { ...what, isShowHint: hint !== undefined };
    functionLast(key, () => Analytics.customEvent(field.analyticsEvent, event), PAUSE_MS);
  };
  const reportHint = useEffectEvent(() => report({}));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of these two is reported
  useEffect(() => reportHint(), [isOn, hint]);

  const turn = (enable: boolean) => {
    // Phones would leave it open for a field that is gone.
    if (!enable) Keyboard.dismiss();
    onChange({ ...value, enable });
    report({ enable });
  };
  return (
    <FilterOptionBlock>
      <View style={[styles.card, { backgroundColor: background }]}>
        <TouchableWithoutFeedback
          accessible={false}
          focusable={false}
          // In a browser the press on the switch itself arrives here, too.
          onPress={({ target }) => isTextField(target) || turn(!isOn)}
        >
          <View style={styles.row}>
            <Image source={icon} style={styles.icon} />
            <Text numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
              {switchTitle}
            </Text>
            <Switch
              aria-label={switchTitle}
              accessibilityLabel={al("filter", "mainScreen", "switchWithInput", "switch", name)}
              initValue={isOn}
              value={isOn}
              trackColorTrue={GREEN}
              thumbColor={WHITE}
              onValueChange={turn}
            />
          </View>
        </TouchableWithoutFeedback>
        <View collaps isShow={isOn} style={styles.section}>
          <Text style={styles.caption}>{inputTitle}</Text>
          <View style={styles.field}>
            <Text style={[styles.affix, amount !== "" && styles.prefixOfAmount]}>{textInputPrefix}</Text>
            <TextInput
              aria-label={inputTitle}
              accessibilityLabel={al("filter", "mainScreen", "switchWithInput", "input", name)}
              keyboardType="number-pad"
              keyboardManager
              digits=" "
              maxLength={MOST_SIGNS}
              placeholder={placeholder}
              input={{ value: amount }}
              style={styles.input}
              onChangeText={(inputValue) => {
                onChange({ ...value, inputValue });
                report({ input: inputValue });
              }}
            />
            <Text style={styles.affix}>{textInputSuffix}</Text>
          </View>
          {hint ? (
            <View style={styles.hint}>
              <Image source={images.IC_ALERT} color={BLUE_GRAY} style={styles.hintIcon} />
              <Text style={styles.hintText}>{hint}</Text>
            </View>
          ) : null}
        </View>
      </View>
    </FilterOptionBlock>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  card: { borderRadius: borderRadius.m, overflow: "hidden" },
  row: { flexDirection: "row", alignItems: "center", gap: indent.s, padding: indent.m },
  icon: { width: 36, height: 36 },
  title: { flex: 1, fontSize: fontSize.medium, fontWeight: fontWeight.semibold },
  section: { paddingHorizontal: indent.m, paddingBottom: indent.m, gap: indent.s },
  caption: { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.TEXT_MEDIUM },
  field: {
    flexDirection: "row",
    alignItems: "center",
    height: itemHeight.s,
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.xs,
    backgroundColor: color.WHITE,
  },
  affix: { fontSize: fontSize.normal, color: color.TERTIARY_TEXT },
  prefixOfAmount: { color: color.TEXT },
  input: { flex: 1, minWidth: 0, alignSelf: "stretch", padding: 0, fontSize: fontSize.normal },
  hint: { flexDirection: "row", gap: indent.xs },
  hintIcon: { width: 14, height: 14, marginTop: 1 },
  hintText: { flex: 1, fontSize: fontSize.mini, lineHeight: lineHeight.xs, color: color.TEXT_MEDIUM },
})) satisfies StyleFactory;
