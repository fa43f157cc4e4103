import { AdsTag } from "../../../AdsTag";
import { Button } from "../../../Button";
import { tint } from "../../../givenColors";
import { Image } from "../../../Image";
import { LinearGradient } from "../../../LinearGradient";
import { useKitStyles } from "../../../useKitStyles";
import { View } from "../../../View";
import { nameOf } from "../../Card";
import { ThinCloseButton } from "../../CloseButton";
import { LinedMarkdown } from "../../LinedMarkdown";
import { Pill } from "../../Pill";
import type { BannerProps } from "../../types";
import { advertStyles } from "./styles";

const TOP = { x: 0, y: 0 };
const BOTTOM = { x: 0, y: 1 };

export function AdvertType(props: BannerProps) {
  const { mainText, mainTextColor, btnText, image, colors, onAction } = props;
  const styles = useKitStyles(advertStyles);
  const content = (
    <>
      <View style={styles.background}>
        {colors.length > 0 ? <LinearGradient colors={colors} start={TOP} end={BOTTOM} style={styles.fill} /> : null}
        {image ? <Image isFast source={image} style={styles.fill} /> : null}
      </View>
      <View style={styles.texts}>
        <LinedMarkdown lines={btnText ? 3 : 5} style={[styles.mainText, tint(mainTextColor)]}>
          {mainText}
        </LinedMarkdown>
        <Pill text={btnText} />
      </View>
      <ThinCloseButton {...props} style={styles.close} />
      <AdsTag text={props.advertisement?.text} />
    </>
  );
  return (
    <View accessibilityLabel={props.accessibilityLabel} style={styles.place}>
      {onAction ? (
        <Button scale aria-label={nameOf({ mainText, btnText })} style={styles.card} onAction={onAction}>
          {content}
        </Button>
      ) : (
        <View style={styles.card}>{content}</View>
      )}
    </View>
  );
}
