import type { StyleProp, ViewStyle } from "react-native";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole, groupRole, optionName } from "@/platform/accessibility";
import { Button } from "./Button";
import { FlatList } from "./FlatList";
import { Text } from "./Text";
import { View } from "./View";

export interface Chip {
  id: number | string;
  text: string;
}

export interface ScrolledRadioButtonProps<Item extends Chip> {
  items: readonly Item[];
  selectedId?: Item["id"] | null;
  onSelect?(id: Item["id"]): void;
  /** Shows the first chip as selected while there is no value, without calling the owner. */
  useFirstItemAsDefault?: boolean;
  /** Of the whole row. */
  "aria-label"?: string;
  /** For automated tests. */
  accessibilityLabel?: string;
  listContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** A row of chips, of which the owner selects one. */
export function ScrolledRadioButton<Item extends Chip>({
  items,
  selectedId,
  onSelect,
  useFirstItemAsDefault = false,
  "aria-label": name,
  accessibilityLabel = "",
  listContainerStyle,
  style,
}: ScrolledRadioButtonProps<Item>) {
  const styles = useStyles(createStyles);
  const selected = selectedId ?? (useFirstItemAsDefault ? items[0]?.id : undefined);
  return (
    <View {...groupRole(name)} accessibilityLabel={accessibilityLabel} style={style}>
      <FlatList
        horizontal
        data={items}
        extraData={selected}
        contentContainerStyle={[styles.row, listContainerStyle]}
        renderItem={({ item: { id, text } }) => {
          const isSelected = id === selected;
          return (
            <Button
              {...checkboxRole(isSelected, "radio")}
              aria-label={optionName(name, text)}
              accessibilityLabel={al(accessibilityLabel, id)}
              style={[styles.chip, isSelected && styles.selected]}
              onAction={() => onSelect?.(id)}
            >
              <Text style={[styles.text, isSelected && styles.selectedText]}>{text}</Text>
            </Button>
          );
        }}
      />
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, itemHeight } }) => ({
  row: { gap: indent.s },
  chip: {
    height: itemHeight.xs,
    justifyContent: "center",
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.xs,
    backgroundColor: color.BACKGROUND,
  },
  selected: { backgroundColor: color.MAIN },
  text: { fontSize: fontSize.medium, fontFamily: fontFamily.DOZaruDeduVudivod, color: color.DARK },
  selectedText: { color: color.WHITE },
})) satisfies StyleFactory;
