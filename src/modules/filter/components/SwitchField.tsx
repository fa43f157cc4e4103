import { Keyboard } from "react-native";
import { al } from "@/library/al";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { FilterOptionBlock } from "./FilterOptionBlock";
import type { FieldProps } from "./types";

export function SwitchField({ field, value = false, onChange }: FieldProps<"switch">) {
  const styles = useStyles(createStyles);
  const { GREEN, WHITE } = useThemeColors();
  const { name, title, analyticsEvent } = field;
  return (
    <FilterOptionBlock>
      <View style={styles.row}>
        {"icon" in field ? <Image source={field.icon} style={styles.icon} /> : null}
        <Text numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {title}
        </Text>
        <Switch
          aria-label={title}
          accessibilityLabel={al("filter", "mainScreen", "switch", name)}
          initValue={value}
          value={value}
          trackColorTrue={GREEN}
          thumbColor={WHITE}
          onValueChange={(isOn) => {
            Keyboard.dismiss();
            onChange(isOn);
            Analytics.customEvent(analyticsEvent, { type: isOn });
          }}
        />
      </View>
    </FilterOptionBlock>
  );
}

const createStyles = (({ simple: { fontSize, fontWeight, indent } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.s },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontSize: fontSize.medium, fontWeight: fontWeight.semibold },
})) satisfies StyleFactory;
