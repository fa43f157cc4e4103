import { type StyleFactory, useStyles } from "@/library/theme";
import { tint } from "../givenColors";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { Card, PALE_GREEN } from "./Card";
import type { BannerProps } from "./PromoFlyer";

export function Type3(props: BannerProps) {
  const { title, mainText, btnText, image, titleColor, mainTextColor } = props;
  const styles = useStyles(createStyles);
  return (
    <Card {...props} style={[styles.card, props.style]}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={[styles.title, tint(titleColor)]}>{title}</Text>
          {mainText ? <Text style={[styles.mainText, tint(mainTextColor)]}>{mainText}</Text> : null}
        </View>
        {image ? <Image isFast source={image} resizeMode="contain" style={styles.picture} /> : null}
      </View>
      {btnText ? (
        <View style={styles.button}>
          <Text numberOfLines={1} ellipsizeMode="tail" style={styles.buttonText}>
            {btnText}
          </Text>
        </View>
      ) : null}
    </Card>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, borderRadius, opacity } }) => ({
  card: {
    marginHorizontal: indent.l,
    padding: indent.l,
    borderRadius: borderRadius.normal,
    overflow: "hidden",
    backgroundColor: PALE_GREEN,
  },
  row: { flexDirection: "row", justifyContent: "space-between" },
  texts: { flexShrink: 1 },
  title: { maxWidth: 220, fontSize: fontSize.medium, fontWeight: fontWeight.semibold, color: color.TEXT },
  mainText: { marginTop: indent.xs, fontSize: fontSize.xs, opacity: opacity.mini, color: color.TEXT },
  picture: { width: 40, height: 40, marginLeft: indent.s },
  button: {
    height: 40,
    marginTop: indent.m,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.MAIN,
  },
  buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
