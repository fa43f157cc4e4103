export { Markdown, type MarkdownProps, useMarkdownParser } from "./Markdown";
export type { MarkdownNode, MarkdownRule, MarkdownSettings, MarkdownStyles } from "./types";
