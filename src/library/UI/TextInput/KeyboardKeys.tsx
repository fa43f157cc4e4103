import { images, type StyleFactory, useStyles } from "@/library/theme";
import { KeyboardBar } from "@/platform/KeyboardBar";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";

interface KeysProps {
  onMove?(way: 1 | -1): void;
}

/** The keys above the keyboard of one text field, on systems that have room for them there. */
export const KeyboardKeys = ({ id, onMove }: KeysProps & { id: string }) => (
  <KeyboardBar id={id}>
    <Keys onMove={onMove} />
  </KeyboardBar>
);

function Keys({ onMove }: KeysProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.bar}>
      {onMove && (
        <>
          <Button aria-label="Предыдущее поле" style={styles.key} onAction={() => onMove(-1)}>
            <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={[styles.arrow, styles.up]} />
          </Button>
          <Button aria-label="Следующее поле" style={styles.key} onAction={() => onMove(1)}>
            <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={styles.arrow} />
          </Button>
        </>
      )}
      <View style={styles.gap} />
      <Button keyDismiss style={styles.key}>
        <Text i18n style={styles.done}>
          Готово
        </Text>
      </Button>
    </View>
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
