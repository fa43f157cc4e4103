import { type ChildNode, type Element, isTag, isText } from "domhandler";
import { parseDocument } from "htmlparser2";
import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, Text, type TextStyle, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { isScriptLink } from "@/platform/linkScheme";
import { linkProps } from "../linkProps";
import { splitStyle } from "../splitStyle";
import { HtmlImage } from "./HtmlImage";
import { HIDDEN, INLINE, tagLooks } from "./tags";
import type { HtmlViewProps } from "./types";

class Drawing {
  private looks = tagLooks();
  /** Browsers show one space for many, and none at the beginning of a line. */
  private isAfterSpace = true;

  constructor(
    private props: HtmlViewProps,
    private styles: ReturnType<typeof createStyles>,
  ) {}

  blocks(nodes: ChildNode[], text: TextStyle, path: string): ReactNode[] {
    const drawn: ReactNode[] = [];
    let line: ChildNode[] = [];
    const endLine = () => {
      this.isAfterSpace = true;
      const key = `${path}.${drawn.length}`;
      if (line.some((node) => this.isVisible(node))) {
        drawn.push(
          <Text key={key} style={text}>
            {this.inline(line, key)}
          </Text>,
        );
      }
      line = [];
    };
    for (const node of nodes) {
      if (this.isInline(node)) {
        line.push(node);
      } else if (isTag(node)) {
        endLine();
        drawn.push(this.block(node, text, `${path}.${drawn.length}`));
      }
    }
    endLine();
    return drawn;
  }

  private block(element: Element, inherited: TextStyle, key: string): ReactNode {
    const { name, attribs, children } = element;
    if (HIDDEN.has(name)) return null;
    if (name === "img") return this.image(element, key);
    const { text: own, box } = splitStyle(this.lookOf(element));
    const text = { ...inherited, ...own };
    const content = this.blocks(children, text, key);
    const draw = this.props.renderers?.[name];
    if (draw) return draw(attribs, content, key);
    if (name !== "li") {
      return (
        <View key={key} style={box}>
          {content}
        </View>
      );
    }
    return (
      <View key={key} style={[this.styles.item, box]}>
        <Text style={[text, this.styles.mark]}>{markOf(element)}</Text>
        <View style={this.styles.itemBody}>{content}</View>
      </View>
    );
  }

  private inline(nodes: ChildNode[], path: string): ReactNode[] {
    return nodes.map((node, index) => {
      if (isText(node)) return this.words(node.data);
      if (!isTag(node) || HIDDEN.has(node.name)) return null;
      if (node.name === "br") {
        this.isAfterSpace = true;
        return "\n";
      }
      const key = `${path}.${index}`;
      const { href } = node.attribs;
      const isLink = node.name === "a" && href && !isScriptLink(href);
      const link = isLink ? linkProps(href, () => this.props.onLinkPress?.(href, node.attribs)) : undefined;
      return (
        <Text key={key} style={this.lookOf(node)} {...link}>
          {this.inline(node.children, key)}
        </Text>
      );
    });
  }

  private image({ attribs: { src = "", width, height } }: Element, key: string): ReactNode {
    if (!/^https?:/i.test(src)) return null;
    const given = { width: Number.parseInt(width, 10) || 0, height: Number.parseInt(height, 10) || 0 };
    return <HtmlImage key={key} uri={src} given={given} maxWidth={this.props.imagesMaxWidth} />;
  }

  private words(data: string): string {
    const words = data.replace(/[ \t\r\n\f]+/g, " ");
    const shown = this.isAfterSpace ? words.replace(/^ /, "") : words;
    if (shown) this.isAfterSpace = shown.endsWith(" ");
    return shown;
  }

  private lookOf({ name, attribs }: Element): TextStyle {
    const { tagsStyles, classesStyles } = this.props;
    const classes = attribs.class?.split(/\s+/).map((each) => classesStyles?.[each]) ?? [];
    return StyleSheet.flatten([this.looks[name], tagsStyles?.[name], ...classes]) ?? {};
  }

  private isInline = (node: ChildNode): boolean =>
    !isTag(node) || (INLINE.has(node.name) && !this.props.renderers?.[node.name] && node.children.every(this.isInline));

  private isVisible = (node: ChildNode): boolean =>
    isText(node)
      ? /[^ \t\r\n\f]/.test(node.data)
      : isTag(node) && (node.name === "br" || node.children.some(this.isVisible));
}

function markOf(item: Element): string {
  const list = item.parent;
  if (!list || !isTag(list) || list.name !== "ol") return "•";
  return `${list.children.filter((node) => isTag(node) && node.name === "li").indexOf(item) + 1}.`;
}

export function Markup(props: HtmlViewProps) {
  const { html, baseFontStyle, onParsed } = props;
  const [parsed, setParsed] = useState(() => ({ html, nodes: parseDocument(html).children }));
  if (parsed.html !== html) setParsed({ html, nodes: parseDocument(html).children });
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once for each text
  useEffect(() => onParsed?.(), [parsed]);
  const styles = useStyles(createStyles);
  const { text, box } = splitStyle(baseFontStyle);
  return (
    <View aria-label={props["aria-label"]} style={box}>
      {new Drawing(props, styles).blocks(parsed.nodes, text, "")}
    </View>
  );
}

const createStyles = (() => ({
  item: { flexDirection: "row" },
  mark: { minWidth: 20 },
  itemBody: { flex: 1 },
})) satisfies StyleFactory;
