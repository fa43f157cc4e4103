export {
  Markdown,
  type MarkdownProps,
  type MarkdownRule,
  type MarkdownStyles,
} from "./Markdown";
