import type { ReactNode } from "react";
import type { StyleProp, TextStyle } from "react-native";

/** A piece of the text: a paragraph, a word in bold, a link. */
export interface MarkdownNode {
  type: string;
  key: string;
  content: string;
  attributes: Record<string, string>;
  children: MarkdownNode[];
}

export type MarkdownStyles = Record<string, StyleProp<TextStyle>>;

export type MarkdownRule = (
  node: MarkdownNode,
  children: ReactNode[],
  /** The nearest first. */
  parents: MarkdownNode[],
  styles: MarkdownStyles,
  /** What the parents say of texts. */
  inherited: TextStyle,
) => ReactNode;

export interface MarkdownSettings {
  /** Dashes and quotes as in print. */
  typographer?: boolean;
  /** Makes links of bare addresses. */
  linkify?: boolean;
  html?: boolean;
  /** Knows only these rules of the parser, such as "emphasis". */
  only?: readonly string[];
}
