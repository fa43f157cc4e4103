import { lazy, Suspense } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { objectLen } from "@/library/Utils/objects";
import { untilLoaded } from "@/library/Utils/timing";
import { tint } from "../givenColors";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { Card, CloseButton, isClosable, LinedMarkdown, PALE_GREEN } from "./Card";
import type { BannerProps } from "./PromoFlyer";

/** Few flyers explain something: the home screen comes without the code for it. */
const ToolTip = lazy(async () => ({ default: (await untilLoaded(() => import("../ToolTip"))).ToolTip }));

export function Type2(props: BannerProps) {
  const { title, mainText, btnText, image, isClose, toolTip } = props;
  const styles = useStyles(createStyles);
  const hasToolTip = objectLen(toolTip) > 0;
  const lines = title ? 3 : 4;
  const mainTextStyle = [styles.mainText, tint(props.mainTextColor)];
  const controls =
    isClose || hasToolTip ? (
      <View style={styles.tools}>
        {isClosable(props) ? (
          <CloseButton {...props} icon={images.IC_FLYER_CLOSE} iconStyle={styles.slot} style={styles.close} />
        ) : (
          <View style={styles.slot} />
        )}
        <Suspense fallback={<View style={styles.slot} />}>
          {hasToolTip ? <ToolTip text={toolTip?.text} link={toolTip?.link} /> : <View style={styles.slot} />}
        </Suspense>
      </View>
    ) : null;
  return (
    <Card {...props} controls={controls} style={[styles.card, props.style]}>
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
    </Card>
  );
}

const createStyles = (({ color, simple }, { screenSize }) => {
  const { fontSize, fontWeight, lineHeight, indent, borderRadius } = simple;
  const line = { fontSize: fontSize.medium, lineHeight: lineHeight.s };
  return {
    card: {
      flexDirection: "row",
      maxHeight: 124,
      marginHorizontal: indent.l,
      paddingVertical: indent.l,
      paddingLeft: screenSize < 5 ? indent.s : indent.l,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
      backgroundColor: PALE_GREEN,
    },
    picture: { width: 52, minHeight: 40, marginRight: indent.m },
    texts: { flex: 1, marginRight: 40, justifyContent: "center" },
    title: { ...line, fontWeight: fontWeight.semibold, color: color.TEXT },
    // The advertiser's tag reaches farther into the card than the tools.
    besideTag: { marginRight: 32 },
    mainText: { ...line, fontWeight: fontWeight.regular, color: color.SECONDARY_TEXT },
    link: { ...line, marginTop: indent.xxs, fontWeight: fontWeight.semibold, color: color.MAIN },
    tools: {
      position: "absolute",
      top: indent.l,
      right: indent.l,
      bottom: indent.l,
      alignItems: "flex-end",
      justifyContent: "space-between",
    },
    slot: { width: 12, height: 12 },
    // The touch area is larger than the space taken in the layout.
    close: { padding: indent.m, margin: -indent.m },
  };
}) satisfies StyleFactory;
