import type { FlexStyle } from "react-native";
import type { MarkdownStyles } from "../Markdown";

const PLACES = new Map<string | undefined, FlexStyle["justifyContent"]>([
  ["center", "center"],
  ["right", "flex-end"],
]);

/** A markdown text in one look, aligned by a block's word for it. */
export function markdownOf(text: MarkdownStyles[string], position?: string): MarkdownStyles {
  const justifyContent = PLACES.get(position);
  if (!justifyContent) return { text };
  const textAlign = position === "center" ? "center" : "right";
  return {
    text: [text, { textAlign }],
    // Short lines are narrower than their paragraph.
    paragraph: { flexDirection: "row", flexWrap: "wrap", width: "100%", justifyContent },
  };
}
