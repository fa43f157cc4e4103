import MarkdownIt, { type Token } from "markdown-it";
import type { MarkdownNode, MarkdownSettings } from "./Markdown";

/** Ends of web addresses that may stand without "https://", besides those that the parser knows. */
const MORE_ENDS = ["app", "online", "example"];

type Parser = InstanceType<typeof MarkdownIt>;

const parsers = new Map<string, Parser>();

function parserOf({ only, ...options }: MarkdownSettings): Parser {
  const key = JSON.stringify([options, only]);
  const known = parsers.get(key);
  if (known) return known;
  const settings = { ...options, quotes: "«»„“" };
  const parser = only ? new MarkdownIt("zero", settings).enable([...only]) : new MarkdownIt(settings);
  parser.linkify.set({ fuzzyLink: true }).tlds(MORE_ENDS, true);
  // Parses tags inline, so that the text between them is kept.
  parser.disable("html_block");
  parsers.set(key, parser);
  return parser;
}

/** The parser takes a bare address for one without encryption. */
const attributesOf = ({ markup, attrs }: Token) => {
  const attributes = Object.fromEntries((attrs ?? []).map(([name, value]) => [name, String(value)]));
  if (markup === "linkify") attributes.href = attributes.href?.replace(/^http:/, "https:");
  return attributes;
};

const nameOf = ({ type, tag }: Token) => {
  const name = type.replace(/_(open|close)$/, "");
  if (name === "heading") return `heading${tag.slice(1)}`;
  return name === "inline" ? "textgroup" : name;
};

/** Builds a tree from the parser's flat list of opening and closing tokens. */
function grow(tokens: Token[], path: string): MarkdownNode[] {
  const roots: MarkdownNode[] = [];
  const open: MarkdownNode[] = [];
  for (const [index, token] of tokens.entries()) {
    // Paragraphs of tight lists.
    if (token.hidden) continue;
    if (token.nesting < 0) {
      open.pop();
      continue;
    }
    const key = `${path}${index}`;
    const node: MarkdownNode = {
      type: nameOf(token),
      key,
      content: token.content,
      attributes: attributesOf(token),
      children: token.type === "inline" ? grow(token.children ?? [], `${key}.`) : [],
    };
    (open.at(-1)?.children ?? roots).push(node);
    if (token.nesting > 0) open.push(node);
  }
  return roots;
}

export function parse(text: string, { isInline, ...settings }: MarkdownSettings): MarkdownNode[] {
  const parser = parserOf(settings);
  return grow(isInline ? parser.parseInline(text, {}) : parser.parse(text, {}), "");
}
