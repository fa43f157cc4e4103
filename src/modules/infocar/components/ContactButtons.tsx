import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";

/** How high the buttons at the bottom of the card are, and the row that holds them. */
export const bottomPanelHeight = 48;

export function BaseActions({ onOpenChat }: { onOpenChat(): void }) {
  const styles = useStyles(createStyles);
  return (
    <Button
      main
      text="Написать"
      textStyle={styles.text}
      containerStyle={styles.chat}
      style={styles.main}
      onAction={onOpenChat}
    />
  );
}

/** For a car whose seller can be called. */
export function DealerActions({ onCallDealer, onOpenChat }: { onCallDealer(): void; onOpenChat(): void }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.dealer}>
      <Button
        main
        text="Позвонить"
        numberOfLines={1}
        textStyle={[styles.text, styles.callText]}
        containerStyle={styles.call}
        style={[styles.main, styles.narrow]}
        onAction={onCallDealer}
      />
      <Button aria-label="Написать" style={styles.square} onAction={onOpenChat}>
        <Image source={images.IC_CHAT_BUBBLE} color="white" style={styles.icon} />
      </Button>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, lineHeight } }, { diagonal, width }) => {
  // On a small or narrow phone the price needs the room.
  const isRoomy = diagonal.s && width >= 375;
  return {
    main: { height: bottomPanelHeight },
    text: { fontSize: fontSize.m, lineHeight: lineHeight.m },
    chat: { flexShrink: 1, width: 166 },
    dealer: { flexDirection: "row", gap: indent.xs, width: isRoomy ? 180 : 156 },
    callText: { fontSize: isRoomy ? fontSize.m : fontSize.s },
    call: { flex: 1 },
    narrow: { paddingHorizontal: indent.s },
    square: {
      width: bottomPanelHeight,
      height: bottomPanelHeight,
      alignItems: "center",
      justifyContent: "center",
      borderRadius: borderRadius.xl,
      backgroundColor: color.BLUE_BTN_2,
    },
    icon: { width: 24, height: 24 },
  };
}) satisfies StyleFactory;
