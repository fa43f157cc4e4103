import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { checkboxRole } from "@/platform/accessibility";
import type { PickerItem } from "../../wizard";
import { Remark } from "../Remark";

export const ROW_HEIGHT = 48;

interface PickerRowProps {
  item: PickerItem;
  isChosen: boolean;
  onAction(): void;
}

/** One of the values to choose from, with its colour if it is one. */
export function PickerRow({ item, isChosen, onAction }: PickerRowProps) {
  const styles = useStyles(createStyles);
  const { id, title, color, borderColor, isNotValid, notValidComment } = item;
  const isRefused = isChosen && isNotValid;
  return (
    <>
      <Button
        {...checkboxRole(isChosen, "radio")}
        accessibilityLabel={al("adsubmission", "picker", "item", id)}
        style={styles.row}
        onAction={onAction}
      >
        {color ? (
          <View
            style={[styles.swatch, { backgroundColor: color }, borderColor ? { borderWidth: 1, borderColor } : null]}
          />
        ) : null}
        <Text
          i18n
          numberOfLines={1}
          ellipsizeMode="tail"
          style={[styles.title, isChosen && styles.chosen, isRefused && styles.refused]}
        >
          {title}
        </Text>
        {isChosen && !isRefused ? (
          <Image source={images.IC_OK} resizeMode="contain" color={styles.chosen.color} style={styles.check} />
        ) : null}
      </Button>
      {isRefused ? <Remark text={notValidComment} /> : null}
    </>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent } }) => ({
  row: { height: ROW_HEIGHT, flexDirection: "row", alignItems: "center" },
  swatch: { width: 24, height: 24, marginRight: indent.m, borderRadius: borderRadius.normal },
  title: { flex: 1, fontSize: fontSize.m, color: color.TEXT },
  chosen: { fontWeight: fontWeight.semibold, color: color.MAIN },
  refused: { color: color.NOTIFY },
  check: { width: 12, height: 12, marginLeft: indent.s },
})) satisfies StyleFactory;
