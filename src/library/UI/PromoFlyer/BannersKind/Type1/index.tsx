import { connections } from "@/library/connections";
import { images, useStyles } from "@/library/theme";
import { tint } from "../../../givenColors";
import { HyperLink } from "../../../HyperLink";
import { Image } from "../../../Image";
import { Text } from "../../../Text";
import { View } from "../../../View";
import { Card } from "../../Card";
import { CloseButton } from "../../CloseButton";
import { Pill } from "../../Pill";
import type { BannerProps } from "../../types";
import { type1Styles } from "./styles";

/** Lines of the title that stand above what else there is. */
const MOST_LINES = 4;

export function Type1(props: BannerProps) {
  const { title, mainText, btnText, image, titleColor, mainTextColor } = props;
  const styles = useStyles(type1Styles);
  const lines = MOST_LINES - (mainText ? 1 : 0) - (btnText ? 1 : 0);
  return (
    <Card {...props} style={[styles.card, props.style]}>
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
      <CloseButton {...props} icon={images.IC_FLYER_CLOSE} iconStyle={styles.cross} style={styles.close} />
    </Card>
  );
}
