import { useContext, useEffect, useState } from "react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { Background } from "./components/Background";

const MOVE_MS = 360;
const HIDDEN = { transform: [{ translateY: 600 }] };
const SHOWN = { transform: [{ translateY: 0 }] };
const comeIn = { frames: { "0%": HIDDEN, "100%": SHOWN }, duration: MOVE_MS };

/** Points at the tab of the chats, where the user can come back to his loan. */
function CreditHint() {
  const styles = useStyles(createStyles);
  const insets = useContext(SafeAreaInsetsContext);
  const bottom = insets?.bottom || (Platform.PlatformType.isAndroid ? 6 : 0);
  const [isLeaving, setLeaving] = useState(false);
  const [size, setSize] = useState({ width: 0, height: 0 });

  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(() => void Navigation.dismissOverlay("creditHint"), MOVE_MS);
    return () => clearTimeout(timer);
  }, [isLeaving]);

  return (
    <MotionView
      run={comeIn}
      transition={{ of: ["transform"], duration: MOVE_MS }}
      style={[styles.screen, isLeaving ? HIDDEN : SHOWN]}
    >
      <View
        role="dialog"
        aria-label="Подайте заявку на кредит позже"
        style={[styles.card, { paddingBottom: HOLE_ROOM + bottom }]}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      >
        <Background {...size} bottom={bottom} />
        <Button aria-label="Закрыть" hitSlop={8} style={styles.close} onAction={() => setLeaving(true)}>
          <Image source={images.IC_CLOSE_BOLD} color="white" style={styles.cross} />
        </Button>
        <Text i18n heading={2} style={styles.title}>
          Подайте заявку на кредит позже
        </Text>
        <Text i18n style={styles.hint}>
          Вы можете в любое время перейти в список чатов и написать личному менеджеру в чате «Получить автокредит» для
          подачи заявки
        </Text>
      </View>
    </MotionView>
  );
}

export const CreditHintScreen = BindComponent(CreditHint);

/** The hole over the tab, with some room above it. */
const HOLE_ROOM = 72;

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  screen: { flex: 1, justifyContent: "flex-end", pointerEvents: "box-none" },
  card: { minHeight: 276, padding: indent.l, alignItems: "center" },
  close: {
    alignSelf: "flex-start",
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.GRADIENT_TRANSLUCENT,
  },
  cross: { width: 12, height: 12 },
  title: {
    marginTop: indent.l,
    color: color.WHITE,
    fontSize: fontSize.big,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
  },
  hint: {
    marginTop: indent.s,
    color: color.WHITE_80,
    fontSize: fontSize.s,
    lineHeight: lineHeight.m,
    textAlign: "center",
  },
})) satisfies StyleFactory;
