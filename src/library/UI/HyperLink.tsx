import { cloneElement, createElement, Fragment, isValidElement, type ReactNode } from "react";
import { type StyleProp, Text, type TextProps, type TextStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { linkProps } from "./linkProps";
import { testLabel } from "./testLabel";

export interface HyperLinkProps {
  /** May contain links with labels: "[label|address]". */
  text?: string | null;
  /** Shown instead of `text`; URLs in its texts become links, too. */
  children?: ReactNode;
  /** The text to show for a URL. */
  linkText?(address: string): string;
  onPress?(address: string): void;
  style?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  ellipsizeMode?: TextProps["ellipsizeMode"];
  adjustsFontSizeToFit?: boolean;
  accessibilityLabel?: string;
}

const hasChildren = (props: unknown): props is { children?: ReactNode } =>
  typeof props === "object" && props !== null && "children" in props;

/** A text whose URLs can be pressed. */
export function HyperLink({
  text,
  children,
  linkText,
  onPress,
  style,
  linkStyle,
  numberOfLines,
  ellipsizeMode,
  adjustsFontSizeToFit,
  accessibilityLabel,
}: HyperLinkProps) {
  const styles = useStyles(createStyles);
  const shown = linkText ? { text: text ?? "", labels: new Map<string, string>() } : readLabels(text ?? "");

  const withLinks = (content: ReactNode): ReactNode => {
    if (typeof content === "string") {
      return findLinks(content).map(({ text: words, address }, index) => {
        if (!address) return words;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          <Text key={index} {...linkProps(address, () => onPress?.(address))} style={[styles.link, linkStyle]}>
            {linkText ? linkText(address) : (shown.labels.get(words) ?? words)}
          </Text>
        );
      });
    }
    if (Array.isArray(content)) return createElement(Fragment, undefined, ...content.map(withLinks));
    if (!isValidElement(content) || !hasChildren(content.props)) return content;
    return cloneElement(content, undefined, withLinks(content.props.children));
  };

  if (children) return withLinks(children);
  return (
    <Text
      {...testLabel(accessibilityLabel)}
      numberOfLines={numberOfLines}
      ellipsizeMode={ellipsizeMode}
      adjustsFontSizeToFit={adjustsFontSizeToFit}
      style={[styles.text, style]}
    >
      {withLinks(shown.text)}
    </Text>
  );
}

interface Piece {
  text: string;
  /** The URL to open; undefined for plain text. */
  address?: string;
}

/** Bare hosts need a known top-level domain: "end.Next" is only a missing space. */
const ADDRESS =
  /(^|[^\p{L}\d@./_-])((?:https?|velora|vlora):\/\/(?:(?![,;]https?:\/\/)[^\s<>"«»])+|(?:[\p{L}\d-]{1,63}\.){1,8}(?:ru|рф|com|net|org|su|info|online|app|example)(?![\p{L}\d-])(?:[/?#][^\s<>"«»]*)?)/giu;
const BRACKETS = ["()", "[]", "{}"];

/** Punctuation after a URL belongs to the sentence, unless it closes a bracket within the URL. */
function trimmed(address: string): string {
  const count = (sign: string) => address.split(sign).length;
  const unopened = new Map(BRACKETS.map(([opening, closing]) => [closing, count(closing) - count(opening)]));
  let end = address.length;
  for (; end > 0; end -= 1) {
    const last = address[end - 1];
    const extra = unopened.get(last);
    if (extra === undefined ? !/[.,:;!?'*]/.test(last) : extra <= 0) break;
    if (extra !== undefined) unopened.set(last, extra - 1);
  }
  return address.slice(0, end);
}

/** Splits a text into URLs and the text between them. */
function findLinks(text: string): Piece[] {
  const pieces: Piece[] = [];
  let done = 0;
  for (const { index, 1: before, 2: found } of text.matchAll(ADDRESS)) {
    const start = index + before.length;
    const address = trimmed(found);
    if (start > done) pieces.push({ text: text.slice(done, start) });
    pieces.push({ text: address, address: address.includes("://") ? address : `https://${address}` });
    done = start + address.length;
  }
  if (done < text.length) pieces.push({ text: text.slice(done) });
  return pieces;
}

interface Labelled {
  text: string;
  /** The text to show for a URL. */
  labels: Map<string, string>;
}

/** Replaces every "[label|address]" by its address and collects the labels. */
function readLabels(given: string): Labelled {
  const labels = new Map<string, string>();
  const text = given.replace(/\[([^[\]]*)\]/g, (token: string, segment: string) => {
    const [label, address] = segment.split("|");
    if (address === undefined) return token;
    if (label && address) labels.set(address, label);
    return address;
  });
  return { text, labels };
}

const createStyles = (({ color, simple: { fontFamily } }) => ({
  text: { color: color.TEXT, fontFamily: fontFamily.DOZaruDeduVudivod },
  link: { textDecorationLine: "underline" },
})) satisfies StyleFactory;
