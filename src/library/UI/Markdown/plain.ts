import type { MarkdownNode } from "./types";

/** Nothing in such a line can mean anything but itself. */
const PLAIN = /^[\p{L}\d](?:[\p{L}\d %₽№/\u00a0]|,(?!,)|-(?!-)|\.(?=\d))*$/u;
const MARKS = /<[^>]*>|\]\([^)]*\)|^[ \t]*(?:#{1,6}|>|[-+*])[ \t]+|[*_`~[\\]/gm;

export const isPlain = (text: string) => PLAIN.test(text);

/** The bare words of a text. */
export const withoutMarks = (text: string) => text.replace(MARKS, "").trim();

const node = (type: string, key: string, children: MarkdownNode[], content = ""): MarkdownNode => ({
  type,
  key,
  content,
  attributes: {},
  children,
});

/** Paragraphs of bare words: all that a plain text needs, and what others show while the parser is on its way. */
export const paragraphs = (text: string): MarkdownNode[] =>
  text
    .replace(MARKS, "")
    .split(/\n\s*\n/)
    .filter((part) => part.trim())
    .map((part, index) =>
      node("paragraph", `${index}`, [node("textgroup", "0", [node("text", "0", [], part.trim())])]),
    );
