import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface LeaveSheetProps {
  isShow: boolean;
  onLeave(): void;
  onStay(): void;
}

/** Asks whether a new ad is to be left unfinished, and tells that nothing is lost. */
export function LeaveSheet({ isShow, onLeave, onStay }: LeaveSheetProps) {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  return (
    <BottomSheet isShow={isShow} title="Завершить заполнение объявления?" onClose={onStay}>
      <Text i18n style={styles.text}>
        Сохраним объявление в черновиках
      </Text>
      <View style={styles.buttons}>
        <Button
          full
          text="Выйти"
          icon={images.IC_CLOSE}
          iconColor={GRAY}
          iconStyle={styles.cross}
          style={[styles.button, styles.leave]}
          textStyle={styles.leaveText}
          onAction={onLeave}
        />
        <Button main text="Остаться" containerStyle={styles.half} style={styles.button} onAction={onStay} />
      </View>
    </BottomSheet>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight, lineHeight } }) => ({
  text: { fontSize: fontSize.medium, lineHeight: lineHeight.l, textAlign: "center", color: color.SECONDARY_TEXT },
  buttons: { flexDirection: "row", gap: indent.l },
  half: { flex: 1 },
  button: { height: itemHeight.m },
  leave: { flex: 1, backgroundColor: color.WHITE },
  leaveText: { color: color.GRAY },
  cross: { width: 12, height: 12 },
})) satisfies StyleFactory;
