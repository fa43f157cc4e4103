import { useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AdsTag, type Advertisement } from "./AdsTag";
import { Button } from "./Button";
import { type BuyoutFormProps, BuyoutModal } from "./BuyoutModal";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

interface BuyoutFlyerProps extends BuyoutFormProps {
  title?: string;
  description?: string;
  buttonText?: string;
  advertisement?: Advertisement | null;
  onOpenForm?(): void;
  style?: StyleProp<ViewStyle>;
}

const LABEL = al("infocar", "buyoutBanner");

/** Offers, in between the cars of a list, to buy the user's own car. */
export function BuyoutFlyer(props: BuyoutFlyerProps) {
  const { title, description, buttonText, advertisement, onOpenForm, style, uri, finishButtonId, onFinishForm } = props;
  const styles = useStyles(createStyles);
  const [isShow, setShow] = useState(false);
  return (
    <View accessibilityLabel={LABEL} style={[styles.card, advertisement?.text ? styles.belowTag : undefined, style]}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.description}>{description}</Text>
        </View>
        <Image source={images.IMG_PRICETAG} resizeMode="contain" style={styles.picture} />
      </View>
      <Button
        full
        text={buttonText}
        accessibilityLabel={al(LABEL, "openModal")}
        onAction={() => {
          onOpenForm?.();
          setShow(true);
        }}
      />
      <AdsTag text={advertisement?.text} />
      <BuyoutModal
        isShow={isShow}
        uri={uri}
        finishButtonId={finishButtonId}
        onFinishForm={onFinishForm}
        onClose={() => setShow(false)}
      />
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  card: {
    marginHorizontal: indent.l,
    marginBottom: indent.xl,
    padding: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.BACKGROUND,
  },
  belowTag: { paddingTop: indent.xl },
  row: { flexDirection: "row", alignItems: "center", marginBottom: indent.m },
  texts: { flex: 3, marginRight: indent.s },
  title: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  description: {
    marginTop: indent.xs,
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.regular,
    color: color.TEXT_MEDIUM,
  },
  picture: { flex: 2, width: "auto", height: 90 },
})) satisfies StyleFactory;
