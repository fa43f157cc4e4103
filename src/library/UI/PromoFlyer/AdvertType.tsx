import { type StyleFactory, useStyles } from "@/library/theme";
import { tint } from "../givenColors";
import { Image } from "../Image";
import { DOWNWARDS, LinearGradient } from "../LinearGradient";
import { View } from "../View";
import { Card, LinedMarkdown, Pill, ThinCloseButton } from "./Card";
import type { BannerProps } from "./PromoFlyer";

export function AdvertType({ mainText, mainTextColor, btnText, image, colors, ...props }: BannerProps) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel={props.accessibilityLabel} style={styles.place}>
      <Card
        title=""
        mainText={mainText}
        btnText={btnText}
        advertisement={props.advertisement}
        onAction={props.onAction}
        controls={<ThinCloseButton {...props} style={styles.close} />}
        style={styles.card}
      >
        <View style={styles.background}>
          {colors.length > 0 ? <LinearGradient colors={colors} {...DOWNWARDS} style={styles.fill} /> : null}
          {image ? <Image isFast source={image} style={styles.fill} /> : null}
        </View>
        <View style={styles.texts}>
          <LinedMarkdown lines={btnText ? 3 : 5} style={[styles.mainText, tint(mainTextColor)]}>
            {mainText}
          </LinedMarkdown>
          <Pill text={btnText} />
        </View>
      </Card>
    </View>
  );
}

const createStyles = (({ color, simple, view, macro }) => {
  const { fontSize, fontWeight, lineHeight, indent, borderRadius } = simple;
  return {
    place: { marginVertical: indent.m, marginHorizontal: indent.l, borderRadius: borderRadius.normal },
    card: {
      minHeight: 112,
      maxHeight: 124,
      paddingLeft: indent.l,
      paddingVertical: indent.m,
      borderRadius: borderRadius.normal,
      ...view.shadow,
    },
    background: {
      ...macro.absoluteFillObject,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
      // The white texts stand on it until the picture has come.
      backgroundColor: color.DARK,
    },
    fill: macro.absoluteFillObject,
    texts: { flexGrow: 1, maxWidth: "70%", alignItems: "flex-start", justifyContent: "space-between" },
    mainText: {
      fontSize: fontSize.normal,
      fontWeight: fontWeight.regular,
      lineHeight: lineHeight.m,
      color: color.WHITE,
    },
    close: { position: "absolute", top: 0, right: 0, padding: indent.s },
  };
}) satisfies StyleFactory;
