export { Markdown, type MarkdownProps } from "./Markdown";
export { withoutMarks } from "./plain";
export type { MarkdownNode, MarkdownRule, MarkdownSettings, MarkdownStyles } from "./types";
