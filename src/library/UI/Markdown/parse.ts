import MarkdownIt, { type Token } from "markdown-it";
import type { MarkdownNode, MarkdownSettings } from "./Markdown";

type Parser = InstanceType<typeof MarkdownIt>;

const parsers = new Map<string, Parser>();

function parserOf({ only, ...options }: MarkdownSettings): Parser {
  const key = JSON.stringify([options, only]);
  const known = parsers.get(key);
  if (known) return known;
  const parser = only ? new MarkdownIt("zero", options).enable([...only]) : new MarkdownIt(options);
  // Parses tags inline, so that the text between them is kept.
  parser.disable("html_block");
  parsers.set(key, parser);
  return parser;
}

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
      attributes: Object.fromEntries((token.attrs ?? []).map(([name, value]) => [name, String(value)])),
      children: token.type === "inline" ? grow(token.children ?? [], `${key}.`) : [],
    };
    (open.at(-1)?.children ?? roots).push(node);
    if (token.nesting > 0) open.push(node);
  }
  return roots;
}

export const parse = (text: string, settings: MarkdownSettings): MarkdownNode[] =>
  grow(parserOf(settings).parse(text, {}), "");
