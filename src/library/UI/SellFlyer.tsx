import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Image, type ImageSource } from "./Image";
import { Part } from "./SellFlyerBuilder";
import { useContentWidth } from "./useContentWidth";
import { View } from "./View";

interface SellFlyerProps {
  title?: string;
  buttonText?: string;
  image?: ImageSource;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
}

/** Offers a selection of cars in between the cars of a list. */
export function SellFlyer({ title = "", buttonText = "", image, onPress, style }: SellFlyerProps) {
  const styles = useStyles(createStyles);
  const width = useContentWidth();
  return (
    <View style={[styles.card, style]}>
      <Image isFast source={image} style={[styles.picture, { width }]} />
      <Part block={{ type: "title", text: title }} />
      <Part block={{ type: "button", text: buttonText, onAction: onPress }} />
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  card: {
    height: 108,
    overflow: "hidden",
    justifyContent: "space-between",
    marginHorizontal: indent.l,
    marginBottom: indent.xl,
    padding: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.WHITE,
  },
  // The white texts stand on it until the picture has come.
  picture: { backgroundColor: color.DARK, position: "absolute", top: 0, bottom: 0, left: 0, right: 0, height: "auto" },
})) satisfies StyleFactory;
