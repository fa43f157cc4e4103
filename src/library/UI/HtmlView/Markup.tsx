import { type ChildNode, type Element, isTag, isText } from "domhandler";
import { parseDocument } from "htmlparser2";
import { type ReactNode, useEffect, useState } from "react";
import { Pressable, StyleSheet, Text, type TextStyle, View } from "react-native";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { ownValue } from "@/library/Utils/objects";
import { headingRole } from "@/platform/accessibility";
import { isScriptLink } from "@/platform/linkScheme";
import { PictureView } from "@/platform/PictureView";
import { linkProps } from "../linkProps";
import { splitStyle } from "../splitStyle";
import type { HtmlStyles, HtmlViewProps } from "./HtmlView";

class Drawing {
  private looks = tagLooks();
  /** Collapses white space as browsers do: none at the start of a line. */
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
    const draw = ownValue(this.props.renderers, name);
    if (draw) return draw(attribs, content, key);
    const link = this.linkOf(element);
    if (link) {
      return (
        <Pressable key={key} {...link} style={box}>
          {content}
        </Pressable>
      );
    }
    if (name !== "li") {
      const level = /^h[1-6]$/.test(name) ? Number(name[1]) : 0;
      return (
        // The title of the screen stands above all headings of the text.
        <View key={key} {...(level > 0 && headingRole(Math.min(level + 1, 6)))} style={box}>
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
      return (
        <Text key={key} style={this.lookOf(node)} {...this.linkOf(node)}>
          {this.inline(node.children, key)}
        </Text>
      );
    });
  }

  private linkOf({ name, attribs }: Element) {
    const { href } = attribs;
    if (name !== "a" || !href || isScriptLink(href)) return undefined;
    return linkProps(href, () => this.props.onLinkPress?.(href, attribs));
  }

  private image({ attribs: { src = "", alt, width, height } }: Element, key: string): ReactNode {
    if (!/^https?:/i.test(src)) return null;
    const given = { width: Number.parseInt(width, 10) || 0, height: Number.parseInt(height, 10) || 0 };
    return <HtmlImage key={key} uri={src} name={alt} given={given} maxWidth={this.props.imagesMaxWidth} />;
  }

  private words(data: string): string {
    const words = data.replace(/[ \t\r\n\f]+/g, " ");
    const shown = this.isAfterSpace ? words.replace(/^ /, "") : words;
    if (shown) this.isAfterSpace = shown.endsWith(" ");
    return shown;
  }

  private lookOf({ name, attribs }: Element): TextStyle {
    const { tagsStyles, classesStyles } = this.props;
    const classes = attribs.class?.split(/\s+/).map((each) => ownValue(classesStyles, each)) ?? [];
    return StyleSheet.flatten([ownValue(this.looks, name), ownValue(tagsStyles, name), ...classes]) ?? {};
  }

  private isInline = (node: ChildNode): boolean =>
    !isTag(node) ||
    (INLINE.has(node.name) && !ownValue(this.props.renderers, node.name) && node.children.every(this.isInline));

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
  // biome-ignore lint/correctness/useExhaustiveDependencies: called once per text
  useEffect(() => onParsed?.(), [parsed]);
  const styles = useStyles(createStyles);
  const { text, box } = splitStyle(baseFontStyle);
  return (
    <View aria-label={props["aria-label"]} style={box}>
      {new Drawing(props, styles).blocks(parsed.nodes, text, "")}
    </View>
  );
}

interface Size {
  width: number;
  height: number;
}

/** Android loads no SVG into a place without a size, and iOS of other pictures no more than their place can show. */
const unknownSize = (uri: string): Size =>
  /\.svg(?:$|[?#])/i.test(uri) ? { width: 1, height: 1 } : { width: 0, height: 0 };

interface HtmlImageProps {
  uri: string;
  name?: string;
  given: Size;
  maxWidth: number;
}

/** As wide as the picture, but never wider than `maxWidth` or the place that it stands in. */
function HtmlImage({ uri, name, given, maxWidth }: HtmlImageProps) {
  const [loaded, setLoaded] = useState<Size>();
  const { width, height } = given.width && given.height ? given : (loaded ?? unknownSize(uri));
  const shown = Math.min(width, maxWidth);
  const style = { width: shown, maxWidth: "100%", aspectRatio: width && height ? width / height : undefined } as const;
  return <PictureView aria-label={name} source={{ uri }} onLoad={setLoaded} style={style} />;
}

/** Dropped with their content; other unknown tags keep theirs. */
const HIDDEN = new Set(["script", "style", "head", "title", "iframe", "object", "embed", "template", "noscript"]);

const INLINE = new Set(
  "a abbr b br cite code del em font i ins mark q s small span strike strong sub sup u".split(" "),
);

const looks = (({ simple: { fontWeight, fontSize, margin } }) => {
  const bold = { fontWeight: fontWeight.bold };
  const heading = (size: number) => ({ ...bold, fontSize: size, marginVertical: margin.mini });
  const underlined = { textDecorationLine: "underline" } as const;
  const struck = { textDecorationLine: "line-through" } as const;
  return {
    b: bold,
    strong: bold,
    th: bold,
    i: { fontStyle: "italic" },
    em: { fontStyle: "italic" },
    u: underlined,
    ins: underlined,
    a: underlined,
    s: struck,
    del: struck,
    strike: struck,
    small: { fontSize: fontSize.medium },
    p: { marginVertical: margin.mini },
    ul: { marginVertical: margin.mini },
    ol: { marginVertical: margin.mini },
    h1: heading(fontSize.xxl),
    h2: heading(fontSize.xl),
    h3: heading(fontSize.l),
    h4: heading(fontSize.m),
    h5: heading(fontSize.s),
    h6: heading(fontSize.xs),
  };
}) satisfies StyleFactory;

const tagLooks = (): HtmlStyles => Theme.creator(looks);

const createStyles = (() => ({
  item: { flexDirection: "row" },
  mark: { minWidth: 20 },
  itemBody: { flex: 1 },
})) satisfies StyleFactory;
