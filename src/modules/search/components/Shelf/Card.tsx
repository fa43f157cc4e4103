import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { AdsTag } from "@/library/UI/AdsTag";
import { Button } from "@/library/UI/Button";
import { ground, tint } from "@/library/UI/givenColors";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";
import type { ShelfCard } from "../../selectors";
import { getShelfCardConstants } from "./constants";

interface CardProps {
  item: ShelfCard;
  onPressServiceCard(service: { link?: string; alias: string }): void;
}

/** One service. */
export function Card({ item, onPressServiceCard }: CardProps) {
  const styles = useStyles(createStyles);
  const { link, alias, isDummy, icon, title, text, titleColor, textColor, backgroundColor, backgroundImage } = item;
  const look = [styles.card, ground(backgroundColor)];
  const content = (
    <>
      {backgroundImage ? (
        <Image isFast isFade source={backgroundImage} resizeMode="cover" style={styles.ground} />
      ) : null}
      <Image isFast isDummy={isDummy} source={icon} style={[styles.icon, !isDummy && styles.iconGround]} />
      <Text isDummy={isDummy} numberOfLines={2} ellipsizeMode="tail" style={[styles.title, tint(titleColor)]}>
        {title.trim()}
      </Text>
      <Text isDummy={isDummy} numberOfLines={4} ellipsizeMode="tail" style={[styles.text, tint(textColor)]}>
        {text.trim()}
      </Text>
    </>
  );
  return (
    <View style={styles.place}>
      {isDummy ? (
        <View style={look}>{content}</View>
      ) : (
        <Button scale style={look} onAction={() => onPressServiceCard({ link, alias })}>
          {content}
        </Button>
      )}
      <AdsTag text={item.advertisement?.text} style={styles.tag} />
    </View>
  );
}

/** Seen on all sides, so that a white card stands out from the white ground. */
const SOFT = { shadowOffset: { width: 0, height: 2 }, shadowRadius: 12, shadowOpacity: 0.1 };

const createStyles = (({ color, view, macro, simple }) => {
  const { indent, fontSize, fontFamily, borderRadius, lineHeight } = simple;
  const { cardWidth, cardHeight, cardGap } = Theme.createStyleContants(getShelfCardConstants);
  return {
    place: { marginLeft: cardGap, marginVertical: indent.l },
    card: {
      ...view.shadow,
      ...SOFT,
      width: cardWidth,
      height: cardHeight,
      padding: indent.l,
      borderRadius: borderRadius.normal,
      backgroundColor: color.BACKGROUND_CONTRAST,
    },
    ground: { ...macro.absoluteFillObject, borderRadius: borderRadius.normal },
    icon: { width: 40, height: 40, borderRadius: 20 },
    iconGround: { backgroundColor: color.BACKGROUND_CONTRAST },
    title: {
      marginTop: indent.m,
      fontFamily: fontFamily.RUVudoZezeZezizive,
      fontSize: fontSize.medium - (Platform.PlatformType.isAndroid ? 1 : 0),
      lineHeight: lineHeight.s,
      color: color.DARK,
    },
    text: {
      marginTop: 10,
      fontFamily: fontFamily.DOZaruDeduVudivod,
      fontSize: fontSize.mini,
      lineHeight: lineHeight.xs,
      color: color.DARK,
      opacity: 0.8,
    },
    tag: { position: "absolute", top: indent.s, right: indent.s },
  };
}) satisfies StyleFactory;
