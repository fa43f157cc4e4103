import type { ReactNode } from "react";
import { type ImageStyle, Text as PlainText, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AdsTag } from "../AdsTag";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { LinearGradient, RIGHTWARDS } from "../LinearGradient";
import { Markdown, type MarkdownRule, type MarkdownStyles } from "../Markdown";
import { Text } from "../Text";
import { View } from "../View";
import type { BannerProps } from "./PromoFlyer";

type Words = Pick<BannerProps, "title" | "mainText" | "btnText">;

type CardProps = Words &
  Pick<BannerProps, "onAction" | "advertisement" | "accessibilityLabel"> & {
    /** Colours of the background gradient. */
    colors?: readonly string[];
    children: ReactNode;
    /** Buttons over the card. They lie beside it, not in it, so that screen readers find them. */
    controls?: ReactNode;
    style: StyleProp<ViewStyle>;
    tagStyle?: StyleProp<ViewStyle>;
  };

/** Screen readers read the texts of the card; one with a picture alone has none. */
const nameOf = ({ title, mainText, btnText }: Words) => (title || mainText || btnText ? undefined : "Предложение");

const OF_PLACE = /^(margin\w*|flex|flexGrow|flexShrink|flexBasis|alignSelf|width|maxWidth)$/;

/** What places the card among its neighbours, and what draws it. */
function splitPlace(style: StyleProp<ViewStyle>) {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  const pick = (isPlace: boolean): ViewStyle =>
    Object.fromEntries(entries.filter(([name]) => OF_PLACE.test(name) === isPlace));
  return { place: pick(true), look: pick(false) };
}

/** The card that the layouts share. It scales down while pressed if it has an action. */
export function Card(props: CardProps) {
  const { onAction, colors, advertisement, accessibilityLabel, children, controls, style, tagStyle } = props;
  const content = (
    <>
      {colors?.length ? (
        <LinearGradient colors={colors} {...RIGHTWARDS} pointerEvents="none" style={StyleSheet.absoluteFill} />
      ) : null}
      {children}
    </>
  );
  const over = (
    <>
      {controls}
      <AdsTag text={advertisement?.text} style={tagStyle} />
    </>
  );
  if (!onAction) {
    return (
      <View accessibilityLabel={accessibilityLabel} style={style}>
        {content}
        {over}
      </View>
    );
  }
  const { place, look } = splitPlace(style);
  return (
    <View style={place}>
      <Button scale accessibilityLabel={accessibilityLabel} aria-label={nameOf(props)} style={look} onAction={onAction}>
        {content}
      </Button>
      {over}
    </View>
  );
}

type CloseButtonProps = Pick<BannerProps, "isClose" | "advertisement" | "closeColor" | "onClose"> & {
  icon: ImageSource;
  iconStyle: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
};

/** On advertising the advertiser's tag takes the place of this button. */
export const isClosable = ({ isClose, advertisement }: Pick<BannerProps, "isClose" | "advertisement">) =>
  Boolean(isClose) && !advertisement?.text;

export function CloseButton({ icon, iconStyle, closeColor, style, onClose, ...banner }: CloseButtonProps) {
  if (!isClosable(banner)) return null;
  return (
    <Button aria-label="Закрыть" style={style} onAction={onClose}>
      <Image source={icon} color={closeColor} style={iconStyle} />
    </Button>
  );
}

/** The thin cross of the layouts with markdown texts. */
export const ThinCloseButton = ({ closeColor = "#9da8b4", ...rest }: Omit<CloseButtonProps, "icon" | "iconStyle">) => {
  const styles = useStyles(createStyles);
  return <CloseButton {...rest} closeColor={closeColor} icon={images.IC_FLYER_DARK_CLOSE} iconStyle={styles.thin} />;
};

/** Only looks like a button: the whole card is pressed. */
export function Pill({ text }: { text?: string }) {
  const styles = useStyles(createStyles);
  if (!text) return null;
  return (
    <View style={styles.pill}>
      <Text i18n adjustsFontSizeToFit numberOfLines={1} ellipsizeMode="tail" style={styles.pillText}>
        {text}
      </Text>
    </View>
  );
}

interface LinedMarkdownProps {
  /** A title or label, not a text of paragraphs. */
  isInline?: boolean;
  /** Longer texts end with an ellipsis. */
  lines: number;
  style: MarkdownStyles[string];
  children: string;
}

/** Markdown with a limited number of lines. */
export function LinedMarkdown({ isInline, lines, style, children }: LinedMarkdownProps) {
  const textgroup: MarkdownRule = (node, content, _parents, styles, inherited) => (
    <PlainText
      key={node.key}
      numberOfLines={lines}
      ellipsizeMode="tail"
      style={[styles.text, inherited, styles.textgroup]}
    >
      {content}
    </PlainText>
  );
  return (
    <Markdown isInline={isInline} style={{ text: style }} rules={{ textgroup }}>
      {children}
    </Markdown>
  );
}

/** The default background of most layouts. */
export const PALE_GREEN = "#edfcf5";

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent } }) => ({
  thin: { width: 24, height: 24 },
  pill: {
    maxWidth: "100%",
    marginTop: indent.s,
    paddingVertical: indent.xs,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    backgroundColor: color.MAIN,
  },
  pillText: { fontSize: fontSize.medium, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
