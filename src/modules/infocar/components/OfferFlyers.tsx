import type { ReactNode } from "react";
import { useWindowDimensions } from "react-native";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, Theme, useStyles } from "@/library/theme";
import type { Advertisement } from "@/library/UI/AdsTag";
import { FlatList } from "@/library/UI/FlatList";
import { Image } from "@/library/UI/Image";
import { FlyerCard, PromoFlyer } from "@/library/UI/PromoFlyer";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { useActions } from "@/store/useActions";
import type { CarFlyer } from "../selectors/flyers";

interface OfferFlyersProps {
  flyers: readonly CarFlyer[];
  /** The offer to buy the user's own car, if it is made. */
  buyout?: BuyoutOfferProps;
}

const labelOf = (id: string) => al("offer_flyers", id);

/** Offers side by side. The next one shows at the edge. */
export function OfferFlyers({ flyers, buyout }: OfferFlyersProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const { infocar } = useActions();
  const offers: { id: string; content: ReactNode }[] = flyers.map((flyer) => ({
    id: flyer.id,
    content: (
      <PromoFlyer
        {...flyer}
        accessibilityLabel={labelOf(flyer.id)}
        style={styles.flyer}
        onOpenPromo={(banner) => void infocar.onOpenPromo(banner)}
        onClose={(banner) => void infocar.onCloseBanner(banner)}
      />
    ),
  }));
  if (buyout) offers.push({ id: "buyoutFlyer", content: <BuyoutOffer {...buyout} /> });
  if (offers.length === 0) return null;
  const margins = Theme.theme.simple.indent.l * (offers.length > 1 ? 3 : 2);
  return (
    <FlatList
      horizontal
      data={offers}
      style={styles.strip}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <View style={{ width: width - margins }}>{item.content}</View>}
    />
  );
}

interface BuyoutOfferProps {
  advertisement?: Advertisement;
  onOpen(): void;
}

function BuyoutOffer({ advertisement, onOpen }: BuyoutOfferProps) {
  const styles = useStyles(createStyles);
  const [title, subtitle] = [I.text("Выкупим ваше авто"), I.text("оцените авто online")];
  return (
    <FlyerCard
      title={title}
      mainText={subtitle}
      advertisement={advertisement}
      accessibilityLabel={labelOf("buyoutFlyer")}
      style={styles.offer}
      onAction={onOpen}
    >
      <Image source={images.IMG_OFFER_FLYER_BUYOUT} resizeMode="contain" style={styles.picture} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
    </FlyerCard>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  strip: { marginTop: indent.l },
  list: { paddingHorizontal: indent.l, gap: indent.s },
  flyer: { marginHorizontal: 0, marginVertical: 0 },
  // As high as the flyers beside it.
  offer: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 98,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    overflow: "hidden",
    backgroundColor: color.LIGHT_BLUE,
  },
  picture: { width: 50, height: 50, marginRight: indent.m },
  texts: { flex: 1 },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  subtitle: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
