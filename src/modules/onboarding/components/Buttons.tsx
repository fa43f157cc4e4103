import { View } from "react-native";
import { images, type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";

const isLarge = () => Theme.getDiagonal() > 4.7;

/** Points below the buttons. */
export const roomBelow = () => (isLarge() ? 50 : 28);

interface ButtonsProps {
  isLast: boolean;
  onNext(): void;
  onClose(): void;
}

export function Buttons({ isLast, onNext, onClose }: ButtonsProps) {
  const styles = useStyles(createStyles);
  const common = { fullScale: true, textStyle: styles.label, containerStyle: styles.place } as const;
  return (
    <View style={styles.row}>
      {isLast ? (
        <Button {...common} text="Перейти в приложение" style={styles.button} onAction={onClose} />
      ) : (
        <>
          <Button
            {...common}
            text="Пропустить"
            icon={images.IC_CLOSE}
            iconStyle={styles.cross}
            style={[styles.button, styles.skip]}
            textStyle={[styles.label, styles.skipLabel]}
            onAction={onClose}
          />
          <Button {...common} text="Далее" style={styles.button} onAction={onNext} />
        </>
      )}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  row: {
    position: "absolute",
    bottom: roomBelow(),
    left: indent.l,
    right: indent.l,
    flexDirection: "row",
    gap: indent.s,
  },
  place: { flex: 1 },
  button: { height: isLarge() ? 48 : 38, minHeight: 0, borderRadius: 48, backgroundColor: color.MAIN },
  label: { fontSize: isLarge() ? fontSize.m : fontSize.s, color: "white" },
  skip: { backgroundColor: "transparent" },
  skipLabel: { color: color.BLUE_GRAY },
  cross: { width: 12, height: 12, tintColor: color.BLUE_GRAY },
})) satisfies StyleFactory;
