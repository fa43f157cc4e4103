import { type ReactNode, useEffect, useState } from "react";
import { type StyleProp, type TextStyle, View, type ViewProps } from "react-native";
import { connections } from "@/library/connections";
import { type StyleFactory, useStyles } from "@/library/theme";
import { functionLast, untilLoaded } from "@/library/Utils/timing";
import { draw } from "./draw";

/** A node of the text: a paragraph, a bold word, a link. */
export interface MarkdownNode {
  type: string;
  key: string;
  content: string;
  attributes: Record<string, string>;
  children: MarkdownNode[];
}

export type MarkdownStyles = Record<string, StyleProp<TextStyle>>;

export type MarkdownRule = (
  node: MarkdownNode,
  children: ReactNode[],
  /** Nearest first. */
  parents: MarkdownNode[],
  styles: MarkdownStyles,
  /** Text styles inherited from the parents. */
  inherited: TextStyle,
) => ReactNode;

export interface MarkdownSettings {
  /** Typographic dashes and quotes. */
  typographer?: boolean;
  /** Turns bare URLs into links. */
  linkify?: boolean;
  html?: boolean;
  /** Enables only these rules of the parser, such as "emphasis". */
  only?: readonly string[];
  isInline?: boolean;
}

/** Lets a sheet around the text close before the link opens. */
const OPEN_MS = 400;

const HOUSE_SETTINGS: MarkdownSettings = { typographer: true, linkify: true, html: true };

export interface MarkdownProps extends Omit<ViewProps, "children" | "style"> {
  children?: string | null;
  /** Styles by node type; each replaces the default one as a whole. */
  style?: MarkdownStyles;
  rules?: Partial<Record<string, MarkdownRule>>;
  /** A label or title: "- 100 000 ₽" is a discount in it, not a list. */
  isInline?: boolean;
  /** A link was pressed. */
  onPress?(): void;
  markdownit?: MarkdownSettings;
  /** Merges styles with the plain ones instead of replacing them. */
  mergeStyle?: boolean;
}

type Parse = typeof import("./parse").parse;
let loaded: Parse | undefined;

/** The parser, loaded when the first text asks for it. */
function useMarkdownParser(isNeeded: boolean): Parse | undefined {
  const [parse, setParse] = useState(() => loaded);
  useEffect(() => {
    if (!isNeeded || parse) return;
    let isGone = false;
    // Until then the plain text is shown.
    void untilLoaded(() => import("./parse")).then((parser) => {
      loaded = parser.parse;
      if (!isGone) setParse(() => parser.parse);
    });
    return () => {
      isGone = true;
    };
  }, [isNeeded, parse]);
  return parse;
}

export function Markdown({
  children,
  style,
  rules = {},
  isInline = false,
  onPress,
  markdownit = HOUSE_SETTINGS,
  mergeStyle = false,
  ...rest
}: MarkdownProps) {
  const house = useStyles(createStyles);
  const plain: MarkdownStyles = useStyles(createPlainStyles);
  const given = children ?? "";
  const text = isInline ? given.replace(HEADING, "") : given;
  const isBare = (isInline ? PLAIN_LABEL : PLAIN).test(text);
  const parse = useMarkdownParser(!isBare && text !== "");

  const chosen: MarkdownStyles = { ...house, ...style };
  const styles: MarkdownStyles = { ...plain, ...chosen, text: [plain.text, chosen.text] };
  if (mergeStyle) for (const type in chosen) styles[type] = [plain[type], chosen[type]];

  const open = (url: string) => {
    onPress?.();
    functionLast("markdownWrapper_close", () => connections.onLinking?.(url), OPEN_MS);
  };
  const read = isInline ? words : paragraphs;
  const nodes = isBare || !parse ? read(text) : parse(text, { ...markdownit, isInline });
  return (
    <View {...rest} style={plain.body}>
      {draw(nodes, { styles, rules, onLink: open })}
    </View>
  );
}

/** Whatever stands in a title is one already. */
const HEADING = /^#{1,6}[ \t]+/;
/** Text without any markdown syntax. */
const PLAIN = /^[\p{L}\d](?:[\p{L}\d %₽№/\u00a0]|,(?!,)|-(?!-)|\.(?=\d))*$/u;
const PLAIN_LABEL = /^(?:[-+] ?)?[\p{L}\d](?:[\p{L}\d %₽№/\u00a0]|,(?!,)|-(?!-)|\.(?=\d))*$/u;
const INLINE_MARKS = /<[^>]*>|\]\([^)]*\)|[*_`~[\\]/g;
const MARKS = /<[^>]*>|\]\([^)]*\)|^[ \t]*(?:#{1,6}|>|[-+*])[ \t]+|[*_`~[\\]/gm;

const node = (type: string, key: string, children: MarkdownNode[], content = ""): MarkdownNode => ({
  type,
  key,
  content,
  attributes: {},
  children,
});

const words = (text: string): MarkdownNode[] => [
  node("textgroup", "0", [node("text", "0", [], text.replace(INLINE_MARKS, ""))]),
];

/** Paragraphs of plain text: enough for texts without markdown, and shown for others while the parser loads. */
const paragraphs = (text: string): MarkdownNode[] =>
  text
    .replace(MARKS, "")
    .split(/\n\s*\n/)
    .filter((part) => part.trim())
    .map((part, index) =>
      node("paragraph", `${index}`, [node("textgroup", "0", [node("text", "0", [], part.trim())])]),
    );

const createStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, indent, lineHeight } }) => {
  const note = { fontSize: fontSize.mini, lineHeight: fontSize.mini + 3 };
  return {
    text: { fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT },
    heading1: { flexDirection: "row", fontSize: 24, lineHeight: 27 },
    heading2: { flexDirection: "row", fontSize: fontSize.big, lineHeight: fontSize.big + 3 },
    heading3: { flexDirection: "row", fontSize: fontSize.normal, lineHeight: lineHeight.l },
    heading4: { flexDirection: "row", fontSize: fontSize.medium, lineHeight: fontSize.medium + 2 },
    heading5: { flexDirection: "row", ...note },
    heading6: { flexDirection: "row", ...note, color: color.TERTIARY_TEXT, marginTop: indent.xs },
    link: { color: color.TEXT_LINK, textDecorationLine: "none", opacity: 1, fontWeight: fontWeight.semibold },
    strong: { fontFamily: fontFamily.RUVudoZezeZezizive },
    paragraph: {
      marginTop: 0,
      marginBottom: 0,
      flexDirection: "row",
      flexWrap: "wrap",
      alignItems: "flex-start",
      justifyContent: "flex-start",
      width: "100%",
    },
    image: { flex: 1, width: "100%", height: 100, maxHeight: 100, resizeMode: "contain" },
    blockquote: {
      backgroundColor: "transparent",
      borderLeftWidth: 0,
      marginLeft: 0,
      paddingHorizontal: 0,
      flexDirection: "row",
      ...note,
      color: color.TERTIARY_TEXT,
      marginTop: indent.xs,
    },
  };
}) satisfies StyleFactory;

/** Styles of node types that have no default above, and the typeface, which every text has. */
const createPlainStyles = (({ color, simple: { border, fontFamily, indent } }) => ({
  text: { fontFamily: fontFamily.DOZaruDeduVudivod },
  body: { flexShrink: 1 },
  em: { fontStyle: "italic" },
  s: { textDecorationLine: "line-through" },
  code_inline: { fontFamily: "monospace" },
  code_block: { fontFamily: "monospace" },
  fence: { fontFamily: "monospace" },
  list_item: { flexDirection: "row", marginTop: indent.xs },
  list_mark: { minWidth: 20 },
  list_body: { flex: 1 },
  hr: { height: border.normal, width: "100%", marginVertical: indent.s, backgroundColor: color.DUMMY },
  tr: { flexDirection: "row" },
  th: { flex: 1, padding: indent.xs, fontWeight: "600" },
  td: { flex: 1, padding: indent.xs },
  textgroup: { flexShrink: 1 },
})) satisfies StyleFactory;
