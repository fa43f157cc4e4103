import { useState } from "react";
import type { FlexStyle, ImageStyle, StyleProp } from "react-native";
import { connections } from "@/library/connections";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { Button } from "../Button";
import { ground, tint } from "../givenColors";
import { Image, type ImageSource } from "../Image";
import { Markdown, type MarkdownStyles } from "../Markdown";
import { PromoFlyer } from "../PromoFlyer";
import { Separator as Gap } from "../Separator";
import { Text } from "../Text";
import { ToolTip } from "../ToolTip";
import { useTimer } from "../useTimer";
import { View } from "../View";
import type { BlockButton, BlockInfo } from "./types";

const { ROUBLE } = forDensity({ ROUBLE: require("@/assets/source/blocks/rouble.png") });

const DRAWN_SYMBOLS = new Map<string, ImageSource | undefined>([
  ["✓", images.IC_CHECK_MARK],
  ["₽", ROUBLE],
]);

/** Editors of the texts type this emoji as ";)". */
const withSmiley = (text?: string | null): string => (text ?? "").replace(";)", "😉");

function Badge({ symbol }: { symbol: string }) {
  const styles = useStyles(createStyles);
  const picture = DRAWN_SYMBOLS.get(symbol);
  if (picture) {
    return (
      <View style={styles.badge}>
        <Image source={picture} resizeMode="contain" color={colors.ICON_OK} style={styles.badgePicture} />
      </View>
    );
  }
  return (
    <View style={[styles.badge, styles.filledBadge]}>
      <Text style={styles.badgeText}>{symbol}</Text>
    </View>
  );
}

export function INFO(props: BlockInfo) {
  const { icon, symbol, background, position, titleColor, textColor, containerStyle } = props;
  const styles = useStyles(createStyles);
  const title = withSmiley(props.title);
  const text = withSmiley(props.text);
  return (
    <View style={[styles.info, background ? [styles.infoCard, { backgroundColor: background }] : null, containerStyle]}>
      {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.infoIcon} /> : null}
      {symbol ? <Badge symbol={symbol} /> : null}
      <View style={styles.infoBody}>
        {title ? (
          <Markdown isInline style={markdownOf([styles.infoTitle, tint(titleColor)], position)}>
            {title}
          </Markdown>
        ) : null}
        {text ? (
          <View style={[styles.infoText, title ? styles.belowTitle : undefined]}>
            <Markdown style={markdownOf([styles.smallText, tint(textColor)], position)}>{text}</Markdown>
          </View>
        ) : null}
      </View>
    </View>
  );
}

const ALIGNMENTS = ["flex-start", "flex-end", "center", "space-between", "space-around", "space-evenly"] as const;

/** The value comes from the server, so unknown ones fall back to the default: a short title stands as a long one reads. */
const placeOf = (align?: string, position?: string): FlexStyle["justifyContent"] =>
  ALIGNMENTS.find((place) => place === align) ?? sideOf(position) ?? "flex-start";

type TitleProps = BlockInfo & { onToolTipAnalytics?(): void };

export function TITLE({ title, tooltip, align, position, onToolTipAnalytics }: TitleProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.title, { justifyContent: placeOf(align, position) }]}>
      <Markdown isInline style={markdownOf(styles.titleText, position)}>
        {title}
      </Markdown>
      {tooltip ? <ToolTip tooltip={tooltip} onOpenAnalytics={onToolTipAnalytics} /> : null}
    </View>
  );
}

export function Hint({ title, isCenter }: BlockInfo) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.hint, isCenter && styles.hintCenter]}>
      <Markdown style={{ ...markdownOf(styles.hintText, isCenter ? "center" : undefined), link: styles.hintLink }}>
        {title}
      </Markdown>
    </View>
  );
}

export function Banner({ title, text, icon, backgroundColor, backgroundImage }: BlockInfo) {
  const styles = useStyles(createStyles);
  return (
    <View>
      {backgroundImage ? <Image isFast isFade source={backgroundImage} style={styles.bannerBack} /> : null}
      <View style={[styles.banner, ground(backgroundColor)]}>
        {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.bannerIcon} /> : null}
        <View style={styles.bannerTexts}>
          <Markdown>{title}</Markdown>
          <Markdown>{text}</Markdown>
        </View>
      </View>
    </View>
  );
}

/** What a press opens takes a moment to appear. */
const BUSY_MS = 2000;

interface ButtonBlockProps extends BlockInfo {
  onAction?(button: BlockButton): void;
  enabled?: boolean;
}

export function BUTTON(props: ButtonBlockProps) {
  const { title, onAction, link, isClosed, event, btnStyle, isLoadBar, onboardingId, enabled = true } = props;
  const styles = useStyles(createStyles);
  const [isBusy, setBusy] = useState(false);
  const rest = useTimer();

  const press = () => {
    setBusy(true);
    rest.start(() => setBusy(false), BUSY_MS);
    if (onAction) onAction({ link, event, onboardingId, isClosed });
    else if (link) connections.onLinking?.(link);
  };
  return (
    <Button
      full
      text={title ?? ""}
      color={colors.CAR_INFO_BTN_REQUEST}
      textStyle={styles.buttonText}
      style={[styles.button, btnStyle]}
      enable={enabled}
      isLoadBar={isLoadBar || isBusy}
      accessibilityLabel={props.accessibilityLabel}
      onAction={press}
    />
  );
}

export function Flyer({ flyer, id }: BlockInfo) {
  const styles = useStyles(createStyles);
  return flyer ? <PromoFlyer key={id} {...flyer} type={flyer.type ?? "v3"} style={styles.flyer} /> : null;
}

export function IMAGE({ uri }: BlockInfo) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.image, styles.remoteImage]}>
      {uri ? <Image isFast source={uri} resizeMode="contain" style={styles.picture} /> : null}
    </View>
  );
}

export function LocalAsset({ source, style }: { source?: ImageSource; style?: StyleProp<ImageStyle> }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.image}>
      {source ? <Image isFast source={source} resizeMode="contain" style={[styles.picture, style]} /> : null}
    </View>
  );
}

export function Separator({ height, typeSeparator, color, size, padding }: BlockInfo) {
  const styles = useStyles(createStyles);
  if (!typeSeparator) return height ? <Gap height={height} /> : null;
  return (
    <View
      style={[
        styles.separator,
        typeSeparator === "line" && styles.line,
        color ? { borderColor: color } : undefined,
        size ? { borderBottomWidth: size } : undefined,
        padding ? { paddingVertical: padding } : undefined,
      ]}
    />
  );
}

export function InfoDynamic(props: BlockInfo) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel={props.accessibilityLabel} style={styles.dynamic}>
      {props.styleTypeApp === "row" ? <RowPosition {...props} /> : <ColumnPosition {...props} />}
    </View>
  );
}

function RowPosition({ title, text, titleColor, textColor, tooltip, isLoading }: BlockInfo) {
  const styles = useStyles(createStyles);
  // An amount may be written as a heading, to stand out.
  const isHeading = text?.startsWith("#");
  return (
    <View style={styles.dynamicRow}>
      <View style={styles.dynamicLabel}>
        <Markdown isInline style={{ text: [styles.infoTitle, tint(titleColor)] }}>
          {title}
        </Markdown>
        <ToolTip text={tooltip?.text} link={tooltip?.link} />
      </View>
      <View wave={isLoading} horizontal>
        <Markdown isInline={!isHeading} style={{ text: [styles.smallText, tint(textColor)] }}>
          {text}
        </Markdown>
      </View>
    </View>
  );
}

function ColumnPosition({ title, text, titleColor, textColor, tooltip, alignment, isLoading }: BlockInfo) {
  const styles = useStyles(createStyles);
  const alignItems = sideOf(alignment) ?? "flex-start";
  return (
    <View style={{ alignItems }}>
      <View>
        <Markdown isInline style={{ text: [styles.smallText, tint(titleColor)] }}>
          {title}
        </Markdown>
      </View>
      <View wave={isLoading} horizontal style={styles.dynamicValue}>
        <Markdown isInline style={{ text: [styles.smallText, tint(textColor)] }}>
          {text}
        </Markdown>
        <ToolTip text={tooltip?.text} link={tooltip?.link} />
      </View>
    </View>
  );
}

const SIDES = new Map<string | undefined, "center" | "flex-end">([
  ["center", "center"],
  ["right", "flex-end"],
]);

/** Alignment of a text in its row or column; undefined for the start. */
const sideOf = (position?: string) => SIDES.get(position);

/** Styles of a markdown text with the block's alignment. */
function markdownOf(text: MarkdownStyles[string], position?: string): MarkdownStyles {
  const justifyContent = sideOf(position);
  if (!justifyContent) return { text };
  const textAlign = position === "center" ? "center" : "right";
  return {
    text: [text, { textAlign }],
    // Short lines are narrower than their paragraph, so that has to be aligned, too.
    paragraph: { flexDirection: "row", flexWrap: "wrap", width: "100%", justifyContent },
  };
}

const createStyles = (({ color, simple }, { screenSize }) => {
  const { border, borderRadius, fontSize, fontWeight, indent, itemHeight } = simple;
  const isRoomy = screenSize >= 5;
  const icon = isRoomy ? 20 : 16;
  return {
    flyer: { marginTop: indent.l, marginHorizontal: indent.l, marginBottom: 0 },

    info: { flexDirection: "row", marginTop: indent.l, marginHorizontal: indent.l },
    infoCard: {
      marginTop: indent.s,
      alignItems: "center",
      borderRadius: borderRadius.normal,
      paddingLeft: isRoomy ? indent.l : indent.s,
      paddingRight: isRoomy ? indent.l : indent.m,
      paddingVertical: isRoomy ? indent.m : indent.s,
    },
    infoIcon: { width: icon, height: icon, marginRight: indent.s },
    infoBody: { flex: 1 },
    infoTitle: { fontSize: fontSize.normal, lineHeight: 19, fontWeight: fontWeight.regular, color: color.TEXT },
    infoText: { opacity: 0.8 },
    smallText: { fontSize: fontSize.medium, lineHeight: 17, fontWeight: fontWeight.regular, color: color.TEXT },
    belowTitle: { marginTop: indent.xs },
    badge: {
      width: 20,
      height: 20,
      marginRight: indent.s,
      borderRadius: 10,
      alignItems: "center",
      justifyContent: "center",
    },
    badgePicture: { width: 20, height: 20 },
    filledBadge: { backgroundColor: color.MAIN },
    badgeText: { fontSize: fontSize.medium, fontWeight: fontWeight.semibold, color: color.WHITE },

    title: { flexDirection: "row", marginTop: indent.l, marginHorizontal: indent.l },
    titleText: { fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT },

    hint: { marginHorizontal: indent.l, marginTop: indent.s },
    hintCenter: { alignItems: "center", paddingHorizontal: indent.l },
    hintText: { fontSize: fontSize.mini, fontWeight: fontWeight.regular, color: color.TERTIARY_TEXT },
    hintLink: { color: color.TEXT_LINK, fontWeight: fontWeight.semibold, textDecorationLine: "none" },

    bannerBack: { position: "absolute", top: 0, bottom: 0, right: 0, width: 63, height: 66 },
    banner: {
      flexDirection: "row",
      alignItems: "center",
      paddingHorizontal: indent.l,
      marginVertical: indent.s,
    },
    bannerIcon: { width: 24, height: 24, marginRight: indent.s },
    bannerTexts: { flex: 1 },

    button: { height: itemHeight.m, minHeight: itemHeight.m, justifyContent: "center", marginTop: indent.l },
    buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.regular },

    image: { alignItems: "center", justifyContent: "center" },
    remoteImage: { marginTop: indent.l },
    picture: { width: "100%", height: 88 },

    separator: { marginHorizontal: indent.l, marginTop: indent.s },
    line: { borderBottomWidth: border.normal, borderColor: color.DIVIDER },

    dynamic: { marginTop: indent.l, marginHorizontal: indent.l },
    dynamicRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
    dynamicLabel: { flexDirection: "row", alignItems: "center", flexShrink: 1, marginRight: indent.s },
    dynamicValue: { flexDirection: "row", alignItems: "center" },
  };
}) satisfies StyleFactory;
