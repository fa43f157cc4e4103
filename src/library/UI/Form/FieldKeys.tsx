import { images, type StyleFactory, useStyles } from "@/library/theme";
import { KeyboardBar } from "@/platform/KeyboardBar";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import type { FieldOrder } from "./FieldOrder";

/** The keys above the keyboard that lead through the fields of a form, on systems that have room for them there. */
export function FieldKeys({ order }: { order: Pick<FieldOrder<never>, "id" | "move"> }) {
  const styles = useStyles(createStyles);
  return (
    <KeyboardBar id={order.id}>
      <View style={styles.bar}>
        <Button aria-label="Предыдущее поле" style={styles.key} onAction={() => order.move(-1)}>
          <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={[styles.arrow, styles.up]} />
        </Button>
        <Button aria-label="Следующее поле" style={styles.key} onAction={() => order.move(1)}>
          <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={styles.arrow} />
        </Button>
        <View style={styles.gap} />
        <Button keyDismiss style={styles.key}>
          <Text i18n style={styles.done}>
            Готово
          </Text>
        </Button>
      </View>
    </KeyboardBar>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  bar: { flexDirection: "row", height: itemHeight.s, backgroundColor: color.GRAY_LIGHT },
  key: { minWidth: itemHeight.s, alignItems: "center", justifyContent: "center", paddingHorizontal: indent.m },
  arrow: { width: 16, height: 16 },
  up: { transform: [{ rotate: "180deg" }] },
  gap: { flex: 1 },
  done: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.MAIN },
})) satisfies StyleFactory;
