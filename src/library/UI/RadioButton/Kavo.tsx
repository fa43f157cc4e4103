import { images, type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/checkboxRole";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import type { RadioItem } from "./types";

export interface KavoProps<T extends RadioItem> {
  items?: readonly T[];
  value?: T | null;
  onValueChange?(item: T): void;
  /** Of every row, for automated tests. */
  accessibilityLabel?: string;
}

export function Kavo<T extends RadioItem>({ items = [], value, onValueChange, accessibilityLabel }: KavoProps<T>) {
  const styles = useStyles(kavoStyles);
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

const kavoStyles = (({ color, view, simple: { border, borderRadius, fontSize, indent } }) => ({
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
