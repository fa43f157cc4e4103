import { useRef, useState } from "react";
import { Text as PlainText, type StyleProp, type TextStyle, View } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button, type ButtonProps } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";

export interface PickerProps extends Omit<ButtonProps, "accessibilityLabel" | "onPress" | "children"> {
  /** The selected options in order. */
  options?: readonly string[];
  emptyListPlaceholder?: string;
  /** Opens the list of options. */
  onPress?(): void;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const COMMA = ", ";
const NONE: readonly string[] = [];

/** How many texts fit; one that is too long is skipped. */
export function countFitting(widths: readonly number[], room: number): number {
  let used = 0;
  return widths.filter((width) => {
    const fits = used + width <= room;
    if (fits) used += width;
    return fits;
  }).length;
}

/** A one-line field with the selected options and the number of hidden ones. */
export function Picker({
  options = NONE,
  emptyListPlaceholder,
  onPress,
  accessibilityLabel,
  style,
  ...button
}: PickerProps) {
  const styles = useStyles(createStyles);
  const [widths, setWidths] = useState<readonly number[]>([]);
  const [room, setRoom] = useState<number>();
  const isMeasured = room !== undefined && widths.length > 0;
  const hidden = isMeasured ? options.length - countFitting(widths, room) : 0;
  return (
    <Button {...button} accessibilityLabel={accessibilityLabel} style={[styles.field, style]} onAction={onPress}>
      <TextWidths texts={options.map((option) => option + COMMA)} style={styles.text} onMeasured={setWidths} />
      <View style={styles.area} onLayout={(event) => setRoom(event.nativeEvent.layout.width)}>
        <Text
          accessibilityLabel={al(accessibilityLabel, "options")}
          multiline={false}
          ellipsizeMode="tail"
          style={styles.text}
        >
          {options.length > 0 ? options.join(COMMA) : emptyListPlaceholder}
        </Text>
      </View>
      {hidden > 0 ? <Text style={[styles.text, styles.count]}>+{hidden}</Text> : null}
      <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={styles.arrow} />
    </Button>
  );
}

interface TextWidthsProps {
  texts: readonly string[];
  style: StyleProp<TextStyle>;
  /** Called with all widths at once, in the order of the texts. */
  onMeasured(widths: readonly number[]): void;
}

/** Measures texts by rendering them invisibly in the same font. */
const TextWidths = ({ texts, ...rest }: TextWidthsProps) => <Unseen key={texts.join("\n")} texts={texts} {...rest} />;

function Unseen({ texts, style, onMeasured }: TextWidthsProps) {
  const styles = useStyles(createStyles);
  const widths = useRef<number[]>([]);
  return (
    <View aria-hidden style={styles.unseen}>
      <View style={styles.page}>
        {texts.map((text, index) => (
          <PlainText
            // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
            key={index}
            style={style}
            onLayout={({ nativeEvent }) => {
              widths.current[index] = nativeEvent.layout.width;
              if (Object.keys(widths.current).length === texts.length) onMeasured([...widths.current]);
            }}
          >
            {text}
          </PlainText>
        ))}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, lineHeight } }) => ({
  field: {
    flexDirection: "row",
    alignItems: "center",
    height: 40,
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.xs,
    backgroundColor: color.FILTER_LIST_PICKER,
  },
  area: { flex: 1 },
  text: { fontSize: fontSize.medium, lineHeight: lineHeight.s, fontFamily: fontFamily.DOZaruDeduVudivod },
  count: { marginLeft: indent.s },
  arrow: { width: 12, height: 12, marginLeft: indent.m },
  unseen: { position: "absolute", width: 0, height: 0, overflow: "hidden" },
  /** Wide enough for any text. */
  page: { width: 10_000, alignItems: "flex-start" },
})) satisfies StyleFactory;
