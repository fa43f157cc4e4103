/*
 * Turns a tree of Markdown nodes into React elements, from the leaves up: draw renders a node's
 * children first and then hands them to the rule for its type. Views in React Native don't pass
 * text styles on to the texts inside, so draw gathers them on the way down as inherited. Block
 * rules then use only the box part of their style, and the text groups within apply the gathered
 * text part.
 */
import type { ReactNode } from "react";
import { Text, type TextStyle, View } from "react-native";
import { headingRole } from "@/platform/accessibility";
import { isScriptLink } from "@/platform/linkScheme";
import { Image } from "../Image";
import { linkProps } from "../linkProps";
import { splitStyle } from "../splitStyle";
import type { MarkdownNode, MarkdownRule, MarkdownStyles } from "./Markdown";

interface Look {
  styles: MarkdownStyles;
  rules: Partial<Record<string, MarkdownRule>>;
  onLink(url: string): void;
}

/**
 * Shows the node's content or, where that is empty as in a bold phrase, its children. It sets only
 * its own style, since a nested Text takes the rest from the Text around it.
 */
const inText =
  (type: string): MarkdownRule =>
  (node, children, _parents, styles) => (
    <Text key={node.key} style={styles[type]}>
      {node.content || children}
    </Text>
  );

const lineBreak: MarkdownRule = (node) => <Text key={node.key}>{"\n"}</Text>;

const block =
  (type: string): MarkdownRule =>
  (node, children, _parents, styles) => (
    <View key={node.key} style={splitStyle(styles[type]).box}>
      {children}
    </View>
  );

/** Below the title of the screen. */
const heading =
  (level: number): MarkdownRule =>
  (node, children, _parents, styles) => (
    <View key={node.key} {...headingRole(Math.min(level + 1, 6))} style={splitStyle(styles[`heading${level}`]).box}>
      {children}
    </View>
  );

/**
 * Code has no textgroup around its content, so it applies the base and inherited text styles
 * itself.
 */
const code =
  (type: string): MarkdownRule =>
  (node, _children, _parents, styles, inherited) => (
    <Text key={node.key} style={[styles.text, inherited, styles[type]]}>
      {node.content}
    </Text>
  );

/**
 * The item is found in its list by identity, so parents must hold the very same node objects. In
 * an ordered list that starts at 3, the second item has place 1 and gets "4."; without a start
 * attribute counting begins at 1.
 */
const listItem: MarkdownRule = (node, children, [list], styles, inherited) => {
  const place = list?.children.indexOf(node) ?? 0;
  const mark = list?.type === "ordered_list" ? `${Number(list.attributes.start ?? 1) + place}.` : "•";
  return (
    <View key={node.key} style={splitStyle(styles.list_item).box}>
      <Text style={[styles.text, inherited, styles.list_mark]}>{mark}</Text>
      <View style={styles.list_body}>{children}</View>
    </View>
  );
};

/** Render rules by node type. A node without a rule is left out, but its children are drawn. */
const drawers: Record<string, MarkdownRule> = {
  // Later styles win: a heading's inherited size of 24 replaces the base size of 17.
  textgroup: (node, children, _parents, styles, inherited) => (
    <Text key={node.key} style={[styles.text, inherited, styles.textgroup]}>
      {children}
    </Text>
  ),
  // A bare string, which React Native accepts only inside a Text, so a textgroup or another text
  // rule must enclose it.
  text: (node) => node.content,
  strong: inText("strong"),
  em: inText("em"),
  s: inText("s"),
  code_inline: inText("code_inline"),
  softbreak: lineBreak,
  hardbreak: lineBreak,
  // Reads the tag's name to keep line breaks and drop other tags: "<BR />" becomes "BR" and breaks
  // the line, while "<b>" gives null. Text between tags sits in nodes of its own and stays.
  html_inline: (node, ...rest) => {
    const name = node.content
      .replace(/\/>|[<>]/g, "")
      .trim()
      .split(/\s/)[0];
    return name.toLowerCase() === "br" ? lineBreak(node, ...rest) : null;
  },
  // Draws only http and https addresses; a relative, data or missing one shows nothing. An empty
  // alt falls back to the node's content.
  image: ({ key, attributes: { src = "", alt }, content }, _children, _parents, styles) =>
    /^https?:/i.test(src) ? (
      <Image key={key} source={src} aria-label={alt || content} style={splitStyle(styles.image).box} />
    ) : null,
  hr: block("hr"),
  list_item: listItem,
  fence: code("fence"),
  code_block: code("code_block"),
  ...Object.fromEntries(
    ["paragraph", "blockquote", "bullet_list", "ordered_list", "table", "thead", "tbody", "tr", "th", "td"].map(
      (type) => [type, block(type)],
    ),
  ),
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((level) => [`heading${level}`, heading(level)])),
};

function link(node: MarkdownNode, children: ReactNode[], { styles, onLink }: Look): ReactNode {
  const { href = "" } = node.attributes;
  // With no address, or one that isScriptLink catches, the words stay as ordinary text that can't
  // be pressed.
  if (!href || isScriptLink(href)) return children;
  return (
    <Text key={node.key} {...linkProps(href, () => onLink(href))} style={styles.link}>
      {children}
    </Text>
  );
}

export function draw(nodes: MarkdownNode[], look: Look, parents: MarkdownNode[] = [], inherited: TextStyle = {}) {
  return nodes.map((node): ReactNode => {
    const { type } = node;
    // A textgroup's own style is skipped because its rule adds it directly. The other types pass
    // their text part down to their children, over what they inherited.
    const own = type in look.styles && type !== "textgroup" ? splitStyle(look.styles[type]).text : undefined;
    const children = draw(node.children, look, [node, ...parents], { ...inherited, ...own });
    // Comes before the lookup of rules, so a caller's rule for links can't bypass the address
    // check.
    if (type === "link") return link(node, children, look);
    // The caller's rule wins over the default one, except for inline HTML, which always goes
    // through the filter above.
    const rule = type === "html_inline" ? drawers[type] : (look.rules[type] ?? drawers[type]);
    return rule ? rule(node, children, parents, look.styles, { ...inherited, ...own }) : children;
  });
}
