import { useState } from "react";
import { type StyleFactory, Theme, type ThemeRecord, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { ground, tint } from "../givenColors";
import { Image } from "../Image";
import { View } from "../View";
import { Card, LinedMarkdown, PALE_GREEN, ThinCloseButton } from "./Card";
import type { BannerProps } from "./PromoFlyer";

export function Type4(props: BannerProps) {
  const { image } = props;
  const styles = useStyles(createType4Styles);
  const [pictureWidth, setPictureWidth] = useState(() => Math.min(FLYER_HEIGHT, Theme.params.width / 3));
  return (
    <Card
      {...props}
      controls={<ThinCloseButton {...props} style={styles.close} />}
      style={[styles.card, props.style]}
      tagStyle={styles.adsTag}
    >
      <MarkedTexts {...props} />
      {image ? (
        <Image
          isFast
          source={image}
          style={[styles.picture, { width: pictureWidth }]}
          onLoad={({ width, height }) => {
            if (width === 0 || height === 0) return;
            const next = (FLYER_HEIGHT / height) * width;
            // Android measures the picture as cut for its place, and loads it anew for each new width.
            setPictureWidth((now) => (Math.abs(next - now) > 1 ? next : now));
          }}
        />
      ) : null}
    </Card>
  );
}

const { right } = forDensity({ right: require("@/assets/source/promoFlyer/right.png") });

export function Type5(props: BannerProps) {
  const { image } = props;
  const styles = useStyles(createType5Styles);
  return (
    <Card
      {...props}
      controls={<ThinCloseButton {...props} style={styles.close} />}
      style={[styles.card, props.style]}
      tagStyle={styles.adsTag}
    >
      {image ? <Image isFast source={image} style={styles.picture} /> : null}
      <MarkedTexts {...props} />
      <Image source={right} resizeMode="contain" style={styles.arrow} />
    </Card>
  );
}

export function DummyBanner() {
  const styles = useStyles(createDummyStyles);
  return <View wave horizontal style={styles.card} />;
}

type MarkedTextsProps = Pick<
  BannerProps,
  "title" | "mainText" | "btnText" | "titleColor" | "mainTextColor" | "btnColor" | "btnTextColor" | "advertisement"
>;

/** The text column of the layouts with markdown texts. The main text gets the lines that the title leaves. */
function MarkedTexts({ title, mainText, btnText, advertisement, ...colors }: MarkedTextsProps) {
  const styles = useStyles(createMarkedTextStyles);
  const isTagged = Boolean(advertisement?.text);
  const lines = (btnText ? 3 : 5) - (isTagged ? 1 : 0);
  const mostTitleLines = mainText ? Math.min(lines - 1, 2) : lines;
  const [titleLines, setTitleLines] = useState(1);
  return (
    <View style={[styles.column, isTagged && styles.underTag]}>
      <View style={{ maxHeight: lines * styles.mainText.lineHeight }}>
        {title ? (
          <View
            style={styles.whole}
            onLayout={({ nativeEvent: { layout } }) =>
              setTitleLines(Math.max(1, Math.round(layout.height / styles.title.lineHeight)))
            }
          >
            <LinedMarkdown isInline lines={mostTitleLines} style={[styles.title, tint(colors.titleColor)]}>
              {title}
            </LinedMarkdown>
          </View>
        ) : null}
        {mainText ? (
          <View style={styles.rest}>
            <LinedMarkdown
              lines={lines - (title ? titleLines : 0)}
              style={[styles.mainText, tint(colors.mainTextColor)]}
            >
              {mainText}
            </LinedMarkdown>
          </View>
        ) : null}
      </View>
      {btnText ? (
        <View style={[styles.button, ground(colors.btnColor)]}>
          <LinedMarkdown isInline lines={1} style={[styles.buttonText, tint(colors.btnTextColor)]}>
            {btnText}
          </LinedMarkdown>
        </View>
      ) : null}
    </View>
  );
}

const FLYER_HEIGHT = 98;

/** The card of the low layouts, and the position of the advertiser's tag on it. */
const lowCard = ({ simple: { borderRadius, indent } }: ThemeRecord) =>
  ({
    card: {
      flexDirection: "row",
      justifyContent: "space-between",
      height: FLYER_HEIGHT,
      paddingLeft: indent.l,
      borderRadius: borderRadius.xl,
      overflow: "hidden",
      backgroundColor: PALE_GREEN,
    },
    adsTag: { right: indent.s },
  }) as const;

const createMarkedTextStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, indent } }) => {
  const line = {
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.regular,
    color: color.TEXT,
  };
  return {
    column: { flex: 1, justifyContent: "center" },
    underTag: { paddingTop: indent.m },
    whole: { flexShrink: 0 },
    rest: { flexShrink: 1, overflow: "hidden" },
    title: { ...line, fontWeight: fontWeight.semibold },
    mainText: line,
    button: {
      minWidth: 104,
      maxWidth: "100%",
      height: 24,
      marginTop: indent.xs,
      paddingHorizontal: indent.m,
      borderRadius: 12,
      alignSelf: "flex-start",
      justifyContent: "center",
      overflow: "hidden",
      backgroundColor: color.MAIN,
    },
    buttonText: { ...line, textAlign: "center", width: "100%", color: color.WHITE },
  };
}) satisfies StyleFactory;

const createType4Styles = ((theme) => {
  const { indent } = theme.simple;
  return {
    ...lowCard(theme),
    // Leaves some room for the texts, however wide the picture is.
    picture: { height: FLYER_HEIGHT, maxWidth: "70%", marginLeft: indent.s },
    close: { position: "absolute", top: 0, right: 0, padding: indent.xs },
  };
}) satisfies StyleFactory;

const createType5Styles = ((theme) => {
  const { indent } = theme.simple;
  const { card, adsTag } = lowCard(theme);
  return {
    card: { ...card, alignItems: "center" },
    adsTag,
    picture: { width: 40, height: 40, marginRight: indent.l },
    arrow: { width: 24, height: 24, marginLeft: indent.s, marginRight: indent.l },
    close: { position: "absolute", top: 0, right: indent.l, padding: indent.xs },
  };
}) satisfies StyleFactory;

const createDummyStyles = (({ color, simple: { indent, borderRadius } }) => ({
  card: {
    height: FLYER_HEIGHT,
    marginHorizontal: indent.l,
    marginBottom: indent.xl,
    borderRadius: borderRadius.normal,
    backgroundColor: color.DUMMY,
  },
})) satisfies StyleFactory;
