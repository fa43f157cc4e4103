import { connections } from "@/library/connections";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { tint } from "../givenColors";
import { HyperLink } from "../HyperLink";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { Card, CloseButton, Pill } from "./Card";
import type { BannerProps } from "./PromoFlyer";

/** Lines shared by the title and what stands below it. */
const MOST_LINES = 4;

export function Type1(props: BannerProps) {
  const { title, mainText, btnText, image, titleColor, mainTextColor } = props;
  const styles = useStyles(createStyles);
  const lines = MOST_LINES - (mainText ? 1 : 0) - (btnText ? 1 : 0);
  return (
    <Card
      {...props}
      controls={<CloseButton {...props} icon={images.IC_FLYER_CLOSE} iconStyle={styles.cross} style={styles.close} />}
      style={[styles.card, props.style]}
    >
      {image ? <Image isFast source={image} resizeMode="contain" style={styles.picture} /> : null}
      <View late isShow style={[styles.texts, !mainText && styles.titleOnly]}>
        <Text
          i18n
          adjustsFontSizeToFit
          numberOfLines={lines}
          ellipsizeMode="tail"
          style={[styles.title, tint(titleColor)]}
        >
          {title}
        </Text>
        {mainText ? (
          <HyperLink
            text={mainText}
            numberOfLines={2}
            ellipsizeMode="tail"
            style={[styles.mainText, tint(mainTextColor)]}
            onPress={(address) => void connections.onLinking?.(address)}
          />
        ) : null}
        <Pill text={btnText} />
      </View>
    </Card>
  );
}

const createStyles = (({ color, simple }, { width, screenSize }) => {
  const { fontSize, fontWeight, indent, borderRadius } = simple;
  const pictureWidth = width / 2.5;
  return {
    card: {
      height: 132,
      marginHorizontal: indent.l,
      marginBottom: indent.xl,
      borderRadius: borderRadius.normal,
      justifyContent: "flex-end",
      overflow: "hidden",
      backgroundColor: color.FLYER1_1,
    },
    picture: {
      position: "absolute",
      top: indent.l,
      right: indent.l,
      bottom: indent.l,
      minWidth: 60,
      minHeight: 60,
      width: pictureWidth - 28,
    },
    texts: {
      maxWidth: width - pictureWidth - 36,
      maxHeight: "100%",
      marginLeft: indent.l,
      paddingVertical: indent.m,
      alignItems: "flex-start",
      justifyContent: "flex-end",
    },
    titleOnly: { flex: 1, paddingTop: indent.l, justifyContent: "center" },
    title: { fontSize: screenSize < 5 ? 15 : 17, fontWeight: fontWeight.semibold, color: color.TEXT },
    mainText: { marginTop: indent.xxs, fontSize: fontSize.xs, opacity: simple.opacity.mini, color: color.TEXT },
    close: { position: "absolute", top: 0, right: 0, padding: indent.l },
    cross: { width: 12, height: 12 },
  };
}) satisfies StyleFactory;
