export {
  Markdown,
  type MarkdownNode,
  type MarkdownProps,
  type MarkdownRule,
  type MarkdownSettings,
  type MarkdownStyles,
} from "./Markdown";
