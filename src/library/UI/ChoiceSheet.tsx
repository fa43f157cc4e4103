import type { ReactNode } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/accessibility";
import { BottomSheet, type BottomSheetProps } from "./BottomSheet";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";

interface ChoiceRowProps {
  title: string;
  isChosen: boolean;
  onAction(): void;
  /** Before the title. */
  children?: ReactNode;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** One of the values of which one is chosen. */
export function ChoiceRow({ title, isChosen, children, ...press }: ChoiceRowProps) {
  const styles = useStyles(createStyles);
  return (
    <Button {...press} {...checkboxRole(isChosen, "radio")} style={styles.row}>
      {children}
      <Text i18n numberOfLines={1} ellipsizeMode="tail" style={[styles.text, isChosen && styles.chosen]}>
        {title}
      </Text>
      {isChosen ? <Image source={images.IC_CHECK_MARK} color={styles.chosen.color} style={styles.mark} /> : null}
    </Button>
  );
}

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
  return (
    <BottomSheet {...sheet}>
      <View role="radiogroup">
        {items.map(({ value, title }) => (
          <ChoiceRow key={value} title={title} isChosen={value === chosen} onAction={() => onChoose(value)} />
        ))}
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
