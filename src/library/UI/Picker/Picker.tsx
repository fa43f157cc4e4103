import { useState } from "react";
import { View } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button, type ButtonProps } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { TextWidths } from "./TextWidths";

export interface PickerProps extends Omit<ButtonProps, "accessibilityLabel" | "onPress" | "children"> {
  /** What is chosen, in order. */
  options?: readonly string[];
  emptyListPlaceholder?: string;
  /** Opens the choice. */
  onPress?(): void;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const COMMA = ", ";
const NONE: readonly string[] = [];

/** How many of the texts have room; one that is too long is passed over. */
export function countFitting(widths: readonly number[], room: number): number {
  let used = 0;
  return widths.filter((width) => {
    const fits = used + width <= room;
    if (fits) used += width;
    return fits;
  }).length;
}

/** A field of one line with the chosen options, and how many more there are. */
export function Picker({
  options = NONE,
  emptyListPlaceholder,
  onPress,
  accessibilityLabel,
  style,
  ...button
}: PickerProps) {
  const styles = useStyles(pickerStyles);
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

const pickerStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, lineHeight } }) => ({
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
})) satisfies StyleFactory;
