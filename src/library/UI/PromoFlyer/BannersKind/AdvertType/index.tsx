import { images } from "@/library/theme";
import { AdsTag } from "../../../AdsTag";
import { Button } from "../../../Button";
import { tint } from "../../../givenColors";
import { Image } from "../../../Image";
import { LinearGradient } from "../../../LinearGradient";
import { Text } from "../../../Text";
import { useKitStyles } from "../../../useKitStyles";
import { View } from "../../../View";
import { nameOf } from "../../Card";
import { CloseButton } from "../../CloseButton";
import { LinedMarkdown } from "../../LinedMarkdown";
import type { BannerProps } from "../../types";
import { advertStyles } from "./styles";

const TOP = { x: 0, y: 0 };
const BOTTOM = { x: 0, y: 1 };

export function AdvertType(props: BannerProps) {
  const { mainText, mainTextColor, btnText, image, colors, onAction, closeColor = "#9da8b4" } = props;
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
        {btnText ? (
          <View style={styles.button}>
            <Text i18n adjustsFontSizeToFit numberOfLines={1} ellipsizeMode="tail" style={styles.buttonText}>
              {btnText}
            </Text>
          </View>
        ) : null}
      </View>
      <CloseButton
        {...props}
        closeColor={closeColor}
        icon={images.IC_FLYER_DARK_CLOSE}
        iconStyle={styles.cross}
        style={styles.close}
      />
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
