import { images } from "@/library/theme";
import { forThisScreen } from "@/platform/pictures";
import { Image } from "../../../Image";
import { useKitStyles } from "../../../useKitStyles";
import { Card } from "../../Card";
import { CloseButton } from "../../CloseButton";
import { MarkedTexts } from "../../MarkedTexts";
import type { BannerProps } from "../../types";
import { type5Styles } from "./styles";

const { right } = forThisScreen({ right: require("@/assets/source/promoFlyer/right.png") });

export function Type5(props: BannerProps) {
  const { image, closeColor = "#9da8b4" } = props;
  const styles = useKitStyles(type5Styles);
  return (
    <Card {...props} style={[styles.card, props.style]} tagStyle={styles.adsTag}>
      {image ? <Image isFast source={image} style={styles.picture} /> : null}
      <MarkedTexts {...props} />
      <Image source={right} resizeMode="contain" style={styles.arrow} />
      <CloseButton
        {...props}
        closeColor={closeColor}
        icon={images.IC_FLYER_DARK_CLOSE}
        iconStyle={styles.cross}
        style={styles.close}
      />
    </Card>
  );
}
