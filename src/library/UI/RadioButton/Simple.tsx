import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/checkboxRole";
import { Button } from "../Button";
import { groupItems } from "../Grid";
import { Text } from "../Text";
import { View } from "../View";
import { choose } from "./choice";
import type { ChoiceMap, RadioItem } from "./types";

interface One<T extends RadioItem> {
  isAnyValue?: false;
  value?: T | null;
  /** Told the pressed item. */
  onValueChange?(item: T): void;
}

interface Several<T extends RadioItem> {
  /** Several items can be chosen. */
  isAnyValue: true;
  value?: ChoiceMap<T> | null;
  onValueChange?(chosen: ChoiceMap<T>): void;
}

export type SimpleProps<T extends RadioItem> = (One<T> | Several<T>) & {
  items?: readonly T[];
  /** Chips in a row. */
  rowLen?: number;
  /** With nothing chosen the first chip looks chosen. */
  isDefaultFirst?: boolean;
  /** First part of each chip's label for automated tests. */
  accessibilityLabel?: string;
  /** Of each row, each chip and each chip's text. */
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

function isChosen<T extends RadioItem>(props: SimpleProps<T>, { id }: T): boolean {
  return props.isAnyValue ? String(id) in (props.value ?? {}) : props.value?.id === id;
}

function press<T extends RadioItem>(props: SimpleProps<T>, item: T): void {
  if (props.isAnyValue) props.onValueChange?.(choose(props.value, item));
  else props.onValueChange?.(item);
}

export function Simple<T extends RadioItem>(props: SimpleProps<T>) {
  const { items = [], rowLen = 3, isDefaultFirst = false, accessibilityLabel, style, itemStyle, textStyle } = props;
  const styles = useStyles(simpleStyles);
  const isNothing = props.isAnyValue ? Object.keys(props.value ?? {}).length === 0 : !props.value;
  return groupItems(items, rowLen).map((row, rowIndex) => (
    <View key={row[0].id} style={[styles.row, rowIndex > 0 && styles.nextRow, style]}>
      {row.map((item, index) => {
        const isOn = isNothing ? isDefaultFirst && item === items[0] : isChosen(props, item);
        return (
          <Button
            key={item.id}
            {...checkboxRole(isOn, props.isAnyValue ? "checkbox" : "radio")}
            accessibilityLabel={al(accessibilityLabel, "radio-button", item.id)}
            style={[styles.chip, index > 0 && styles.nextChip, isOn && styles.chosen, itemStyle]}
            onAction={() => press(props, item)}
          >
            <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.text, textStyle, isOn && styles.chosenText]}>
              {item.text}
            </Text>
          </Button>
        );
      })}
    </View>
  ));
}

const simpleStyles = (({ color, simple: { border, borderRadius, fontSize, indent } }, { screenSize }) => ({
  row: {
    flexDirection: "row",
    height: screenSize >= 5 ? 40 : 32,
    borderRadius: borderRadius.xs,
    overflow: "hidden",
    backgroundColor: color.TEXT_INPUT,
  },
  nextRow: { marginTop: indent.xxs },
  chip: { flex: 1, alignItems: "center", justifyContent: "center", paddingHorizontal: 6 },
  nextChip: { borderLeftWidth: border.normal, borderLeftColor: color.WHITE },
  chosen: { backgroundColor: color.MAIN },
  text: { fontSize: fontSize.medium, color: color.TEXT },
  chosenText: { color: color.WHITE },
})) satisfies StyleFactory;
