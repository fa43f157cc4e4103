import { useEffect, useState } from "react";
import { View, type ViewProps } from "react-native";
import { connections } from "@/library/connections";
import { useStyles } from "@/library/theme";
import { functionLast, untilLoaded } from "@/library/Utils/timing";
import { draw } from "./draw";
import { isPlain, paragraphs } from "./plain";
import { markdownStyles, plainStyles } from "./styles";
import type { MarkdownRule, MarkdownSettings, MarkdownStyles } from "./types";

/** A sheet that holds the text has time to go before the link opens. */
const OPEN_MS = 400;

const HOUSE_SETTINGS: MarkdownSettings = { typographer: true, linkify: true, html: true };

export interface MarkdownProps extends Omit<ViewProps, "children" | "style"> {
  children?: string | null;
  /** Looks by kind of element; each takes the place of the house style's whole. */
  style?: MarkdownStyles;
  rules?: Partial<Record<string, MarkdownRule>>;
  /** A link was pressed. */
  onPress?(): void;
  markdownit?: MarkdownSettings;
  /** Lays the look of an element over its plain one instead of replacing that. */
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
    // Until then the bare words are shown.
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
  onPress,
  markdownit = HOUSE_SETTINGS,
  mergeStyle = false,
  ...rest
}: MarkdownProps) {
  const house = useStyles(markdownStyles);
  const plain: MarkdownStyles = useStyles(plainStyles);
  const text = children ?? "";
  const isBare = isPlain(text);
  const parse = useMarkdownParser(!isBare && text !== "");

  const given: MarkdownStyles = { ...house, ...style };
  const styles: MarkdownStyles = { ...plain, ...given };
  if (mergeStyle) for (const type in given) styles[type] = [plain[type], given[type]];

  const open = (url: string) => {
    onPress?.();
    functionLast("markdownWrapper_close", () => connections.onLinking?.(url), OPEN_MS);
  };
  const nodes = isBare || !parse ? paragraphs(text) : parse(text, markdownit);
  return (
    <View {...rest} style={plain.body}>
      {draw(nodes, { styles, rules, onLink: open })}
    </View>
  );
}
