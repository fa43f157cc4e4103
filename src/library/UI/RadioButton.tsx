import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole, groupRole, optionName } from "@/platform/accessibility";
import { Button } from "./Button";
import { groupItems } from "./Grid";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

export interface RadioItem {
  id: string | number;
  text: string;
}

/** The selected items by id. "0" is "any", which excludes all others. */
export type ChoiceMap<T extends RadioItem = RadioItem> = Partial<Record<string, T>>;

type RadioButtonProps<T extends RadioItem> = ({ kavo: true } & KavoProps<T>) | ({ kavo?: false } & SimpleProps<T>);

/** Radio buttons: large rows, or a grid of chips. */
export function RadioButton<T extends RadioItem>(props: RadioButtonProps<T>) {
  if (props.kavo) {
    const { kavo: _kind, ...rest } = props;
    return <Kavo {...rest} />;
  }
  const { kavo: _kind, ...rest } = props;
  return <Simple {...rest} />;
}

interface KavoProps<T extends RadioItem> {
  items?: readonly T[];
  value?: T | null;
  onValueChange?(item: T): void;
  /** Label of every row, for automated tests. */
  accessibilityLabel?: string;
}

function Kavo<T extends RadioItem>({ items = [], value, onValueChange, accessibilityLabel }: KavoProps<T>) {
  const styles = useStyles(createStyles);
  return items.map((item, index) => {
    const isChosen = item.id === value?.id;
    return (
      <Button
        key={item.id}
        {...checkboxRole(isChosen, "radio")}
        accessibilityLabel={accessibilityLabel}
        style={[styles.row, index > 0 && styles.next]}
        onAction={() => onValueChange?.(item)}
      >
        {isChosen && <Image source={images.IMG_RADIO_KAVO} resizeMode="cover" style={styles.back} />}
        <View style={styles.content}>
          <Image source={isChosen ? images.IC_RADIO_ON : images.IC_RADIO} style={styles.icon} />
          <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.text, isChosen && styles.chosenText]}>
            {item.text}
          </Text>
        </View>
      </Button>
    );
  });
}

interface One<T extends RadioItem> {
  isAnyValue?: false;
  value?: T | null;
  /** Called with the pressed item. */
  onValueChange?(item: T): void;
}

interface Several<T extends RadioItem> {
  /** Several items can be selected. */
  isAnyValue: true;
  value?: ChoiceMap<T> | null;
  onValueChange?(chosen: ChoiceMap<T>): void;
}

type SimpleProps<T extends RadioItem> = (One<T> | Several<T>) & {
  items?: readonly T[];
  /** Chips per row. */
  rowLen?: number;
  /** Without a value the first chip looks selected. */
  isDefaultFirst?: boolean;
  /** What is chosen here. */
  "aria-label"?: string;
  /** Prefix of each chip's label for automated tests. */
  accessibilityLabel?: string;
  /** Styles of each row, each chip and each chip's text. */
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

function Simple<T extends RadioItem>(props: SimpleProps<T>) {
  const { items = [], rowLen = 3, isDefaultFirst = false, accessibilityLabel, style, itemStyle, textStyle } = props;
  const { "aria-label": name } = props;
  const styles = useStyles(createSimpleStyles);
  const isNothing = props.isAnyValue ? Object.keys(props.value ?? {}).length === 0 : !props.value;
  const rows = groupItems(items, rowLen).map((row, rowIndex) => (
    <View key={row[0].id} style={[styles.row, rowIndex > 0 && styles.nextRow, style]}>
      {row.map((item, index) => {
        const isOn = isNothing ? isDefaultFirst && item === items[0] : isChosen(props, item);
        return (
          <Button
            key={item.id}
            {...checkboxRole(isOn, props.isAnyValue ? "checkbox" : "radio")}
            aria-label={optionName(name, item.text)}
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
  return name ? <View {...groupRole(name)}>{rows}</View> : rows;
}

const ANY = "0";

/** The selection after a press on one of the items. */
function choose<T extends RadioItem>(chosen: ChoiceMap<T> | null | undefined, item: T): ChoiceMap<T> {
  const id = String(item.id);
  const { [ANY]: _any, [id]: before, ...others } = { ...chosen };
  if (id === ANY) return { [ANY]: item };
  return before ? others : { ...others, [id]: item };
}

const createStyles = (({ color, view, simple: { border, borderRadius, fontSize, indent } }) => ({
  row: {
    height: 64,
    borderRadius: borderRadius.s,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    overflow: "hidden",
  },
  next: { marginTop: indent.s },
  back: view.filledPicture,
  content: { flex: 1, flexDirection: "row", alignItems: "center", paddingHorizontal: indent.l },
  icon: { marginRight: indent.s },
  text: { flexShrink: 1, fontSize: fontSize.big, color: color.TEXT },
  chosenText: { color: color.WHITE },
})) satisfies StyleFactory;

const createSimpleStyles = (({ color, simple: { border, borderRadius, fontSize, indent } }, { screenSize }) => ({
  row: {
    flexDirection: "row",
    height: screenSize >= 5 ? 40 : 32,
    borderRadius: borderRadius.xs,
    overflow: "hidden",
    backgroundColor: color.TEXT_INPUT,
  },
  nextRow: { marginTop: indent.xxs },
  chip: { flex: 1, alignItems: "center", justifyContent: "center", paddingHorizontal: indent.xxs },
  nextChip: { borderLeftWidth: border.normal, borderLeftColor: color.WHITE },
  chosen: { backgroundColor: color.MAIN },
  text: { fontSize: fontSize.medium, color: color.TEXT },
  chosenText: { color: color.WHITE },
})) satisfies StyleFactory;
