import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";

interface NoModelProps {
  text: string;
  button: string;
  image: string;
  onPressButton(): void;
}

/** For those who haven't found their model. The whole block can be pressed. */
export function NoModel({ text, button, image, onPressButton }: NoModelProps) {
  const styles = useStyles(createStyles);
  return (
    <Button style={styles.block} onAction={onPressButton}>
      <Image isFast source={image} resizeMode="contain" style={styles.picture} />
      <View style={styles.content}>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.button}>
          <Text i18n style={styles.label}>
            {button}
          </Text>
        </View>
      </View>
    </Button>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  block: {
    marginHorizontal: indent.l,
    borderRadius: borderRadius.normal,
    backgroundColor: color.DUMMY,
    overflow: "hidden",
  },
  content: { width: "55%", gap: indent.l, padding: indent.l },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  button: {
    minHeight: 44,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: indent.s,
    borderRadius: 14,
    backgroundColor: color.BLUE_BTN_SIMPLE,
  },
  label: { fontSize: fontSize.s, textAlign: "center", color: color.WHITE },
  picture: { position: "absolute", top: indent.m, left: "55%", right: 0, height: "80%" },
})) satisfies StyleFactory;
