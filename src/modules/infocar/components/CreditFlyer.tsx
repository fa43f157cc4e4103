import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { FlyerCard, type PromoFlyerProps } from "@/library/UI/PromoFlyer";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";

interface CreditFlyerProps
  extends Pick<PromoFlyerProps, "btnText" | "image" | "colors" | "toolTip" | "advertisement" | "accessibilityLabel"> {
  /** The texts are markdown. */
  title?: string;
  text?: string;
  onAction?(): void;
}

/** An offer right below the price. */
export function CreditFlyer({
  title = "",
  text = "",
  btnText = "",
  image,
  colors,
  toolTip,
  ...card
}: CreditFlyerProps) {
  const styles = useStyles(createStyles);
  const { CREDIT_FLYER_GRADIENT1, CREDIT_FLYER_GRADIENT2 } = useThemeColors();
  return (
    <FlyerCard
      {...card}
      title={title}
      mainText={text}
      btnText={btnText}
      colors={colors?.length ? colors : [CREDIT_FLYER_GRADIENT1, CREDIT_FLYER_GRADIENT2]}
      controls={<ToolTip {...toolTip} style={styles.toolTip} />}
      style={styles.card}
    >
      {image ? <Image isFast source={image} resizeMode="contain" style={styles.image} /> : null}
      <View style={styles.texts}>
        {title ? (
          <View style={styles.titleBox}>
            <Markdown isInline style={{ text: styles.title }}>
              {title}
            </Markdown>
          </View>
        ) : null}
        {text ? (
          <View style={title ? styles.below : undefined}>
            <Markdown style={{ text: styles.text }}>{text}</Markdown>
          </View>
        ) : null}
        {btnText ? (
          <View style={styles.below}>
            <Markdown isInline style={{ text: styles.link }}>
              {btnText}
            </Markdown>
          </View>
        ) : null}
      </View>
    </FlyerCard>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, lineHeight } }) => {
  const line = { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TEXT };
  return {
    card: {
      flexDirection: "row",
      alignItems: "center",
      marginHorizontal: indent.l,
      marginVertical: indent.m,
      paddingVertical: indent.m,
      paddingHorizontal: indent.l,
      borderRadius: borderRadius.l,
      overflow: "hidden",
    },
    image: { width: 52, minHeight: 40, marginRight: indent.m },
    texts: { flex: 1, paddingRight: indent.xl },
    titleBox: { maxWidth: 180 },
    title: { ...line, fontFamily: fontFamily.RUVudoZezeZezizive },
    text: { ...line, fontFamily: fontFamily.DOZaruDeduVudivod },
    link: {
      ...line,
      fontFamily: fontFamily.DOZaruDeduVudivod,
      color: color.TEXT_LINK,
      textDecorationLine: "underline",
    },
    below: { marginTop: indent.xs },
    // Above its own margins.
    toolTip: { position: "absolute", right: indent.l, bottom: indent.m },
  };
}) satisfies StyleFactory;
