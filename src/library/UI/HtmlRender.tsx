import { type ReactNode, useRef } from "react";
import { type LayoutChangeEvent, useWindowDimensions, View } from "react-native";
import { connections } from "@/library/connections";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ownValue } from "@/library/Utils/objects";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { Button, type ButtonProps } from "./Button";
import { type Attributes, type HtmlStyles, HtmlView } from "./HtmlView";
import { Image } from "./Image";

const OPEN_MS = 160;

interface HtmlRenderProps {
  htmlContent: string;
  /** Styles by class name, and of the buttons. With `null` nothing is drawn. */
  stylesContent?: HtmlStyles | null;
  /** A link or button was pressed. */
  onLink?(): void;
  /** Called once the HTML has been rendered. */
  onLayout?(event: LayoutChangeEvent): void;
}

const NO_STYLES: HtmlStyles = {};
/** The attributes allowed on a button: others could reach into the app. Parsers lowercase the names. */
const TEXTS = ["text", "subText", "color", "iconColor", "disabledColor"] as const;
const KINDS = ["fullG", "simple", "full", "fullAndroid", "around", "scale", "fullScale", "highlight"] as const;

function buttonProps(attributes: Attributes): ButtonProps {
  const props: ButtonProps = {};
  for (const name of TEXTS) props[name] = attributes[name.toLowerCase()] || undefined;
  for (const name of KINDS) props[name] = Boolean(attributes[name.toLowerCase()]);
  return props;
}

/** Draws HTML in the app's style. */
export function HtmlRender({ htmlContent, stylesContent = NO_STYLES, onLink, onLayout }: HtmlRenderProps) {
  const { width } = useWindowDimensions();
  const tags = useStyles(createTagStyles);
  const classes = useStyles(createClassStyles);
  const styles = useStyles(createStyles);
  const isParsed = useRef(false);

  const open = (link: string | undefined, { event_name: event }: Attributes) => {
    onLink?.();
    if (event) Analytics.namedEvent(event);
    if (link) functionLast("jsxLinkDelay", () => connections.onLinking?.(link), OPEN_MS);
  };
  const drawButton = (attributes: Attributes, _content: ReactNode, key: string) => (
    <Button
      key={key}
      {...buttonProps(attributes)}
      style={ownValue(stylesContent, attributes.style)}
      textStyle={ownValue(stylesContent, attributes.textstyle)}
      onAction={() => open(attributes.link, attributes)}
    />
  );
  const drawRow = (_attributes: Attributes, content: ReactNode, key: string) => (
    <View key={key} style={styles.row}>
      <Image source={images.IC_CIRCLE_OK} style={styles.check} />
      <View style={styles.rowContent}>{content}</View>
    </View>
  );

  return (
    <View onLayout={(event) => (isParsed.current ? onLayout?.(event) : undefined)}>
      {stylesContent ? (
        <HtmlView
          html={htmlContent}
          imagesMaxWidth={width}
          baseFontStyle={tags.rawtext}
          tagsStyles={tags}
          classesStyles={{ ...classes, ...stylesContent }}
          renderers={{ rbutton: drawButton, row: drawRow }}
          onLinkPress={open}
          onParsed={() => {
            isParsed.current = true;
          }}
        />
      ) : null}
    </View>
  );
}

const flush = { marginTop: 0, marginBottom: 0 };

const createTagStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, lineHeight, margin } }) => ({
  div: flush,
  span: flush,
  img: flush,
  h1: { ...flush, marginVertical: 0, fontSize: 20, color: color.TEXT, fontWeight: fontWeight.semibold },
  h2: { ...flush, marginVertical: 0, fontSize: 17, color: color.TEXT, fontWeight: fontWeight.semibold },
  b: { fontWeight: fontWeight.bold, opacity: 1 },
  small: {
    fontSize: fontSize.mini,
    lineHeight: fontSize.mini + (Platform.PlatformType.isAndroid ? 6 : 2),
    color: color.TERTIARY_TEXT,
  },
  a: { ...flush, textDecorationLine: "underline" },
  rawtext: {
    marginHorizontal: margin.normal,
    color: color.TEXT,
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    fontFamily: fontFamily.DOZaruDeduVudivod,
  },
})) satisfies StyleFactory;

const createClassStyles = (({ simple: { margin, padding } }) => ({
  paddingHor: { paddingHorizontal: padding.normal },
  marginTopNormal: { marginTop: margin.normal },
  marginTopMini: { marginTop: margin.mini },
  marginBottomMini: { marginBottom: margin.mini },
  opacity: { opacity: 0.8 },
})) satisfies StyleFactory;

const createStyles = (({ simple: { indent } }) => ({
  row: { flexDirection: "row", alignItems: "center" },
  rowContent: { flexShrink: 1 },
  check: { width: 20, height: 20, marginRight: indent.s },
})) satisfies StyleFactory;
