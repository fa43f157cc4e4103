import { images, useStyles } from "@/library/theme";
import { objectLen } from "@/library/Utils/objects";
import { tint } from "../../../givenColors";
import { Image } from "../../../Image";
import { Text } from "../../../Text";
import { ToolTip } from "../../../ToolTip";
import { View } from "../../../View";
import { Card } from "../../Card";
import { CloseButton, isClosable } from "../../CloseButton";
import { LinedMarkdown } from "../../LinedMarkdown";
import type { BannerProps } from "../../types";
import { type2Styles } from "./styles";

export function Type2(props: BannerProps) {
  const { title, mainText, btnText, image, isClose, toolTip } = props;
  const styles = useStyles(type2Styles);
  const hasToolTip = objectLen(toolTip) > 0;
  const lines = title ? 3 : 4;
  const mainTextStyle = [styles.mainText, tint(props.mainTextColor)];
  return (
    <Card {...props} style={[styles.card, props.style]}>
      {image ? <Image isFast source={image} resizeMode="contain" style={styles.picture} /> : null}
      <View style={styles.texts}>
        {title ? (
          <Text
            adjustsFontSizeToFit
            numberOfLines={mainText ? 1 : 3}
            ellipsizeMode="tail"
            style={[styles.title, tint(props.titleColor), props.advertisement?.text ? styles.besideTag : undefined]}
          >
            {title}
          </Text>
        ) : null}
        {mainText.includes("**") ? (
          <LinedMarkdown lines={lines} style={mainTextStyle}>
            {mainText}
          </LinedMarkdown>
        ) : null}
        {mainText && !mainText.includes("**") ? (
          <Text adjustsFontSizeToFit numberOfLines={lines} ellipsizeMode="tail" style={mainTextStyle}>
            {mainText}
          </Text>
        ) : null}
        {btnText ? (
          <Text numberOfLines={1} ellipsizeMode="tail" style={styles.link}>
            {btnText}
          </Text>
        ) : null}
      </View>
      {isClose || hasToolTip ? (
        <View style={styles.tools}>
          {isClosable(props) ? (
            <CloseButton {...props} icon={images.IC_FLYER_CLOSE} iconStyle={styles.slot} style={styles.close} />
          ) : (
            <View style={styles.slot} />
          )}
          {hasToolTip ? <ToolTip text={toolTip?.text} link={toolTip?.link} /> : <View style={styles.slot} />}
        </View>
      ) : null}
    </Card>
  );
}
