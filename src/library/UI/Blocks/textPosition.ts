import type { MarkdownStyles } from "../Markdown";

const PLACES = new Map<string | undefined, "center" | "flex-end">([
  ["center", "center"],
  ["right", "flex-end"],
]);

/** Where a text stands in its row or column; none at the start of it. */
export const sideOf = (position?: string) => PLACES.get(position);

/** A markdown text in one look, aligned by a block's word for it. */
export function markdownOf(text: MarkdownStyles[string], position?: string): MarkdownStyles {
  const justifyContent = sideOf(position);
  if (!justifyContent) return { text };
  const textAlign = position === "center" ? "center" : "right";
  return {
    text: [text, { textAlign }],
    // Short lines are narrower than their paragraph.
    paragraph: { flexDirection: "row", flexWrap: "wrap", width: "100%", justifyContent },
  };
}
