import { useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { Image } from "../../../Image";
import { Card } from "../../Card";
import { ThinCloseButton } from "../../CloseButton";
import { MarkedTexts } from "../../MarkedTexts";
import type { BannerProps } from "../../types";
import { type5Styles } from "./styles";

const { right } = forDensity({ right: require("@/assets/source/promoFlyer/right.png") });

export function Type5(props: BannerProps) {
  const { image } = props;
  const styles = useStyles(type5Styles);
  return (
    <Card {...props} style={[styles.card, props.style]} tagStyle={styles.adsTag}>
      {image ? <Image isFast source={image} style={styles.picture} /> : null}
      <MarkedTexts {...props} />
      <Image source={right} resizeMode="contain" style={styles.arrow} />
      <ThinCloseButton {...props} style={styles.close} />
    </Card>
  );
}
