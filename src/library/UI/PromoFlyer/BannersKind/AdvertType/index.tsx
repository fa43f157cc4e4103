import { useStyles } from "@/library/theme";
import { tint } from "../../../givenColors";
import { Image } from "../../../Image";
import { DOWNWARDS, LinearGradient } from "../../../LinearGradient";
import { View } from "../../../View";
import { Card } from "../../Card";
import { ThinCloseButton } from "../../CloseButton";
import { LinedMarkdown } from "../../LinedMarkdown";
import { Pill } from "../../Pill";
import type { BannerProps } from "../../types";
import { advertStyles } from "./styles";

export function AdvertType({ mainText, mainTextColor, btnText, image, colors, ...props }: BannerProps) {
  const styles = useStyles(advertStyles);
  return (
    <View accessibilityLabel={props.accessibilityLabel} style={styles.place}>
      <Card
        title=""
        mainText={mainText}
        btnText={btnText}
        advertisement={props.advertisement}
        onAction={props.onAction}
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
        <ThinCloseButton {...props} style={styles.close} />
      </Card>
    </View>
  );
}
