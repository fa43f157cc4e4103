import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/accessibility";
import { BottomSheet, type BottomSheetProps } from "./BottomSheet";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";

interface ChoiceSheetProps<Value> extends Pick<BottomSheetProps, "isShow" | "onClose" | "title"> {
  /** The titles are in Russian; translated on render. */
  items: readonly { readonly value: Value; readonly title: string }[];
  value?: Value;
  /** The user has chosen one. The sheet stays until its owner closes it. */
  onChoose(value: Value): void;
}

/** A sheet with a short list, of which one is chosen. */
export function ChoiceSheet<Value extends string | number>({
  items,
  value: chosen,
  onChoose,
  ...sheet
}: ChoiceSheetProps<Value>) {
  const styles = useStyles(createStyles);
  return (
    <BottomSheet {...sheet}>
      <View role="radiogroup">
        {items.map(({ value, title }) => {
          const isChosen = value === chosen;
          return (
            <Button
              key={value}
              {...checkboxRole(isChosen, "radio")}
              style={styles.row}
              onAction={() => onChoose(value)}
            >
              <Text i18n numberOfLines={1} ellipsizeMode="tail" style={[styles.text, isChosen && styles.chosen]}>
                {title}
              </Text>
              {isChosen ? (
                <Image source={images.IC_CHECK_MARK} color={styles.chosen.color} style={styles.mark} />
              ) : null}
            </Button>
          );
        })}
      </View>
    </BottomSheet>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.s, height: itemHeight.normal },
  text: { flex: 1, fontSize: fontSize.m, color: color.TEXT },
  chosen: { color: color.MAIN, fontWeight: fontWeight.semibold },
  mark: { width: 16, height: 16 },
})) satisfies StyleFactory;
