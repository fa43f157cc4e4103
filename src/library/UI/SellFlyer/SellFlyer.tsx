import { type StyleProp, useWindowDimensions, type ViewStyle } from "react-native";
import type { StyleFactory } from "@/library/theme";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { Text } from "../Text";
import { useKitStyles } from "../useKitStyles";
import { View } from "../View";

export interface SellFlyerProps {
  title?: string;
  buttonText?: string;
  image?: ImageSource;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
}

const SIDES = 32;

/** Offers a compilation of cars between the cars of a list. */
export function SellFlyer({ title, buttonText, image, onPress, style }: SellFlyerProps) {
  const styles = useKitStyles(sellFlyerStyles);
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.card, style]}>
      <Image isFast source={image} style={[styles.picture, { width: width - SIDES }]} />
      <Text style={styles.title}>{title}</Text>
      <View style={styles.row}>
        <Button fullScale text={buttonText} textStyle={styles.buttonText} style={styles.button} onAction={onPress} />
      </View>
    </View>
  );
}

const sellFlyerStyles = (({ color, simple: { indent, borderRadius, fontSize, fontWeight, lineHeight } }) => ({
  card: {
    height: 108,
    overflow: "hidden",
    justifyContent: "space-between",
    marginHorizontal: indent.l,
    padding: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.WHITE,
  },
  picture: { position: "absolute", top: 0, bottom: 0, left: 0, right: 0, height: "100%" },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.WHITE },
  row: { flexDirection: "row" },
  button: { height: 24, paddingHorizontal: 20 },
  buttonText: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
