import { type ReactNode, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { connections } from "@/library/connections";
import { type StyleFactory, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { Button } from "./Button";
import { HtmlRender } from "./HtmlRender";
import { Image } from "./Image";
import { Markdown } from "./Markdown";
import { SimpleModal } from "./SimpleModal";
import { Text } from "./Text";

/** The explanation: the first of `renderInfo`, `tooltip`, `html` and `text` that is given is shown. */
interface ToolTipContent {
  /** Markdown. */
  text?: string | null;
  html?: string | null;
  tooltip?: { tooltipTitle?: string | null; tooltipDescription?: string | null } | null;
  renderInfo?(sheet: { handleHide(): void }): ReactNode;
}

export interface ToolTipProps extends ToolTipContent {
  /** A press opens this link instead of the sheet. */
  link?: string | null;
  /** Called on a press instead of everything else. */
  onAction?(): void;
  /** Called on every press. */
  onOpenAnalytics?(): void;
  /** The children are the button instead of the question mark. */
  customIsShow?: boolean;
  children?: ReactNode;
  /** Drawn in the button instead of the question mark. */
  renderBody?(): ReactNode;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** For screen readers. */
const NAME = "Подсказка";

/** The server's texts ask for a margin that they already have here. */
const NO_SECOND_MARGIN = { paddingHor: {} };

const isFilled = (text: unknown) => text !== undefined && text !== null && String(text).trim() !== "";

/** A small question mark that explains what it stands next to. */
export function ToolTip(props: ToolTipProps) {
  const { text, html, tooltip, renderInfo, link, onAction, onOpenAnalytics, customIsShow, children, style } = props;
  const styles = useStyles(createStyles);
  const [isShow, setShow] = useState(false);
  const handleHide = () => setShow(false);
  const handleShow = () => {
    if (onAction) onAction();
    else if (link) connections.onLinking?.(link);
    else setShow(true);
    onOpenAnalytics?.();
  };
  const sheet = (
    <SimpleModal aria-label={tooltip?.tooltipTitle || NAME} isShow={isShow} handleCloseModal={handleHide}>
      <View style={styles.content}>
        <Explanation {...props} handleHide={handleHide} />
      </View>
    </SimpleModal>
  );

  if (children && customIsShow) {
    return (
      <>
        <Button activeOpacity={0.6} onAction={handleShow}>
          {children}
        </Button>
        {sheet}
      </>
    );
  }

  const isTitled = Boolean(tooltip?.tooltipTitle || tooltip?.tooltipDescription);
  if (!isFilled(text) && !isFilled(html) && !link && !renderInfo && !onAction && !isTitled) return null;
  return (
    <>
      <Button
        aria-label={props.renderBody ? undefined : NAME}
        hitSlop={props.renderBody ? 0 : 8}
        style={[styles.button, style]}
        onAction={handleShow}
      >
        {props.renderBody ? (
          props.renderBody()
        ) : (
          <Image source={toolTipImages.QUESTION} color={props.iconColor} style={styles.question} />
        )}
      </Button>
      {text || html || renderInfo || tooltip ? sheet : null}
    </>
  );
}

function Explanation({ text, html, tooltip, renderInfo, handleHide }: ToolTipContent & { handleHide(): void }) {
  const styles = useStyles(createStyles);
  const markdown = useStyles(createExplanationStyles);
  if (renderInfo) return renderInfo({ handleHide });
  if (tooltip) {
    return (
      <View style={styles.titled}>
        <Text style={styles.title}>{tooltip.tooltipTitle}</Text>
        <Text style={styles.description}>{tooltip.tooltipDescription}</Text>
      </View>
    );
  }
  if (html) {
    return (
      <View style={styles.html}>
        <HtmlRender htmlContent={html} stylesContent={NO_SECOND_MARGIN} />
      </View>
    );
  }
  if (!text) return null;
  return (
    <Markdown style={markdown} onPress={handleHide}>
      {String(text)}
    </Markdown>
  );
}

const toolTipImages = forDensity({ QUESTION: require("@/assets/source/toolTip/question.png") });

const createStyles = (({ simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  // The touch area is larger than the space taken in the layout.
  button: { padding: indent.s, marginTop: -indent.s, marginBottom: -indent.s, marginRight: -indent.s },
  question: { width: 14, height: 14 },
  content: { marginHorizontal: indent.l, marginBottom: indent.l },
  // Markup brings the same margins itself.
  html: { marginHorizontal: -indent.l },
  titled: { marginTop: 10 },
  title: { fontWeight: fontWeight.semibold, fontSize: fontSize.big, lineHeight: lineHeight.l, marginBottom: 20 },
  description: {
    fontWeight: fontWeight.regular,
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    paddingBottom: 30,
  },
})) satisfies StyleFactory;

const createExplanationStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, indent } }) => {
  const row = { marginTop: indent.s, flexDirection: "row" } as const;
  return {
    heading1: {
      ...row,
      fontSize: fontSize.l,
      lineHeight: fontSize.l,
      fontFamily: fontFamily.RUVudoZezeZezizive,
    },
    heading2: { ...row, fontSize: fontSize.big, lineHeight: fontSize.big + 3 },
    heading6: {
      ...row,
      fontWeight: fontWeight.regular,
      fontSize: fontSize.xs,
      lineHeight: fontSize.xs + 3,
      color: color.TERTIARY_TEXT,
    },
    paragraph: {
      marginTop: indent.s,
      marginBottom: 0,
      flexWrap: "wrap",
      flexDirection: "row",
      alignItems: "flex-start",
      justifyContent: "flex-start",
      width: "100%",
      fontFamily: fontFamily.DOZaruDeduVudivod,
    },
  };
}) satisfies StyleFactory;
