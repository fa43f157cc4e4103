import type { StyleProp, ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { PHOTO_HEIGHT, PHOTO_WIDTH } from "./CardAuto";

interface CardHelpProps {
  onButtonPress(): void;
  style?: StyleProp<ViewStyle>;
}

/** At the end of a row: an assistant may go on searching. */
export function CardHelp({ onButtonPress, style }: CardHelpProps) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  return (
    <Button style={style} onAction={onButtonPress}>
      <View style={styles.card}>
        <Text numberOfLines={1} style={styles.title}>
          Помощь в поиске авто
        </Text>
        <View style={styles.promise}>
          <Image source={images.IC_CHECK_MARK} color={colors.LIGHT_NAVY_BLUE} style={styles.tick} />
          <Text style={styles.text}>
            Найдем <Text style={styles.strong}>авто под ваши задачи </Text>и{" "}
            <Text style={styles.strong}>поторгуемся </Text>за вас с дилером
          </Text>
        </View>
        <Button style={styles.button} onAction={onButtonPress}>
          <Text numberOfLines={1} style={styles.buttonText}>
            Написать помощнику
          </Text>
        </Button>
      </View>
    </Button>
  );
}

const createStyles = (({ color, simple: { indent, fontSize, fontWeight, lineHeight, borderRadius } }) => {
  const text = { fontSize: 12, lineHeight: 16, color: color.DARK };
  return {
    card: {
      width: PHOTO_WIDTH,
      height: PHOTO_HEIGHT,
      padding: indent.l,
      borderRadius: borderRadius.normal,
      justifyContent: "space-between",
      backgroundColor: color.LIGHT_BLUE,
    },
    title: {
      textAlign: "center",
      fontSize: fontSize.m,
      lineHeight: lineHeight.m,
      fontWeight: fontWeight.semibold,
      color: color.LIGHT_NAVY_BLUE,
    },
    promise: { flexDirection: "row" },
    tick: { width: 16, height: 16, marginRight: indent.s },
    text: { ...text, flex: 1 },
    strong: { ...text, fontWeight: fontWeight.semibold },
    button: {
      height: 28,
      borderRadius: 20,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: color.LIGHT_NAVY_BLUE,
    },
    buttonText: { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.WHITE },
  };
}) satisfies StyleFactory;
