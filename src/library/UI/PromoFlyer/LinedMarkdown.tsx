import { Text } from "react-native";
import { Markdown, type MarkdownRule, type MarkdownStyles } from "../Markdown";

interface LinedMarkdownProps {
  /** What is longer ends with dots. */
  lines: number;
  style: MarkdownStyles[string];
  children: string;
}

/** A marked text that keeps to its place on the card. */
export function LinedMarkdown({ lines, style, children }: LinedMarkdownProps) {
  const textgroup: MarkdownRule = (node, content, _parents, styles, inherited) => (
    <Text key={node.key} numberOfLines={lines} ellipsizeMode="tail" style={[styles.text, inherited, styles.textgroup]}>
      {content}
    </Text>
  );
  return (
    <Markdown style={{ text: style }} rules={{ textgroup }}>
      {children}
    </Markdown>
  );
}
