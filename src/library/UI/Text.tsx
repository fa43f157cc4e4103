import { Children, Fragment, isValidElement, type ReactNode, type Ref } from "react";
import { Text as PlainText, type StyleProp, StyleSheet, type TextProps, type TextStyle } from "react-native";
import { connections } from "@/library/connections";
import { I } from "@/library/I";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { headingRole } from "@/platform/accessibility";
import { HtmlView } from "./HtmlView";
import { Skeleton } from "./Skeleton";
import { Told } from "./Told";
import { testLabel } from "./testLabel";

export interface KitTextProps extends Omit<TextProps, "accessibilityLabel"> {
  ref?: Ref<PlainText>;
  children?: ReactNode;
  /** Makes it a heading of this level for screen readers: 1 is the title of the screen, 2 that of a section. */
  heading?: 1 | 2 | 3 | 4;
  /** Translates the text. */
  i18n?: boolean;
  /** Fragments to show in bold. */
  boldText?: readonly string[];
  styleBold?: StyleProp<TextStyle>;
  /** False: one line only. */
  multiline?: boolean;
  /** Shows a bar instead of the text. */
  isDummy?: boolean;
  dummyStyle?: StyleProp<TextStyle>;
  /** Shows a placeholder box of the text's size. */
  skeleton?: boolean;
  /** The text is HTML. */
  html?: boolean;
  /** Told to those who can't see the screen, when it appears and when it changes. */
  isTold?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string | number | null;
}

/** Keeps a last line from holding a single word. The web page does it by its own style. */
function lineBreaks(style: StyleProp<TextStyle>): TextProps | undefined {
  if (process.env.EXPO_OS === "ios") return { lineBreakStrategyIOS: "standard" };
  const isCentred = process.env.EXPO_OS === "android" && StyleSheet.flatten(style)?.textAlign === "center";
  return isCentred ? { textBreakStrategy: "balanced" } : undefined;
}

/** A figure stays in one line with the word behind it. */
const joinFigures = (text: string): string => text.replace(/(\d) (?=[а-яё])/g, `$1${NO_BREAK_SPACE}`);

const textOf = (children: ReactNode): string => (Array.isArray(children) ? children.join("") : String(children || ""));

/** As it is read aloud, with the links in it. */
const wordsOf = (content: ReactNode): string =>
  Children.toArray(content)
    .map((part) => (isValidElement<{ children?: ReactNode }>(part) ? wordsOf(part.props.children) : part))
    .join("");

export function Text({
  children,
  style,
  heading,
  i18n,
  boldText,
  styleBold,
  multiline = true,
  isDummy,
  dummyStyle,
  skeleton,
  html,
  accessibilityLabel,
  isTold,
  pointerEvents,
  ...rest
}: KitTextProps) {
  const styles = useStyles(createStyles);
  const look = [styles.text, style, pointerEvents && { pointerEvents }];
  const label = { ...(heading && !isDummy && headingRole(heading)), ...testLabel(accessibilityLabel) };

  if (skeleton) {
    return (
      <Skeleton.Text {...rest} {...label} style={look}>
        {children}
      </Skeleton.Text>
    );
  }
  if (isDummy) {
    return (
      <PlainText {...rest} {...label} style={[look, styles.dummy, dummyStyle]}>
        {NO_BREAK_SPACE}
      </PlainText>
    );
  }

  const content = i18n ? joinFigures(I.text(textOf(children))) : children || null;
  if (html) {
    return (
      <HtmlView
        imagesMaxWidth={Theme.theme.simple.screenSize.width}
        onLinkPress={(address) => void connections.onLinking?.(address)}
        {...rest}
        {...label}
        html={textOf(content)}
        baseFontStyle={look}
      />
    );
  }
  const text = (
    <PlainText
      // Android leaves out the dots in the middle of several lines.
      ellipsizeMode={Number(rest.numberOfLines) > 1 ? "tail" : "middle"}
      numberOfLines={multiline ? undefined : 1}
      {...lineBreaks(style)}
      {...label}
      {...rest}
      style={look}
    >
      {boldText?.length ? getTextWithBold(content, styleBold, boldText) : content}
    </PlainText>
  );
  const told = isTold && wordsOf(content).trim();
  if (!told) return text;
  return (
    <>
      {text}
      <Told text={told} />
    </>
  );
}

interface Piece {
  text: string;
  isBold?: boolean;
}

/** Splits off the first place of the fragment that isn't bold yet. */
function withBold(pieces: Piece[], fragment: string): Piece[] {
  const index = fragment ? pieces.findIndex(({ text, isBold }) => !isBold && text.includes(fragment)) : -1;
  if (index < 0) return pieces;
  const { text } = pieces[index];
  const start = text.indexOf(fragment);
  const split = [
    { text: text.slice(0, start) },
    { text: fragment, isBold: true },
    { text: text.slice(start + fragment.length) },
  ];
  return [...pieces.slice(0, index), ...split, ...pieces.slice(index + 1)];
}

/** Puts the first occurrence of each fragment in bold, and pieces that begin with a bracket, which isn't shown. */
export function getTextWithBold(
  content: ReactNode,
  style: StyleProp<TextStyle>,
  fragments: readonly string[],
): ReactNode[] {
  return Children.toArray(content).map((text, place) => {
    if (typeof text !== "string" && typeof text !== "number") return text;
    const pieces = fragments.reduce(withBold, [{ text: String(text) }]).map((piece, index) => {
      const isMarked = !piece.isBold && piece.text.startsWith("[");
      const shown = isMarked ? piece.text.slice(1) : piece.text;
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
        <Fragment key={index}>
          {piece.isBold || isMarked ? <PlainText style={style}>{shown}</PlainText> : shown}
        </Fragment>
      );
    });
    // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
    return <Fragment key={place}>{pieces}</Fragment>;
  });
}

const createStyles = (({ simple, color }) => ({
  text: {
    fontSize: simple.fontSize.normal,
    color: color.TEXT,
    fontFamily: simple.fontFamily.DOZaruDeduVudivod,
  },
  dummy: { backgroundColor: color.DUMMY, color: color.DUMMY, borderRadius: simple.borderRadius.xs },
})) satisfies StyleFactory;
