import { TouchableWithoutFeedback } from "react-native";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { isTextField } from "@/platform/accessibility";

interface LabelSwitchProps {
  label: string;
  value: boolean;
  onChange(value: boolean): void;
}

/** A switch that a press on its label moves, too. */
export function LabelSwitch({ label, value, onChange }: LabelSwitchProps) {
  const styles = useStyles(createStyles);
  const { GREEN, WHITE } = useThemeColors();
  return (
    <TouchableWithoutFeedback
      accessible={false}
      focusable={false}
      // In a browser the press on the switch itself arrives here, too.
      onPress={({ target }) => isTextField(target) || onChange(!value)}
    >
      <View style={styles.row}>
        <Text i18n style={styles.label}>
          {label}
        </Text>
        <Switch
          aria-label={label}
          initValue={value}
          value={value}
          trackColorTrue={GREEN}
          thumbColor={WHITE}
          onValueChange={onChange}
        />
      </View>
    </TouchableWithoutFeedback>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight, lineHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.l, minHeight: itemHeight.s },
  label: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TEXT },
})) satisfies StyleFactory;
