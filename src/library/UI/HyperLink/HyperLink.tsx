import { cloneElement, createElement, Fragment, isValidElement, type ReactNode } from "react";
import { type StyleProp, Text, type TextProps, type TextStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { linkProps } from "../linkProps";
import { findLinks } from "./findLinks";
import { readLabels } from "./labels";

export interface HyperLinkProps {
  /** May hold links with labels: "[label|address]". */
  text?: string | null;
  /** Shown in place of `text`; addresses in its texts become links, too. */
  children?: ReactNode;
  /** What to show for an address. */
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

/** A text whose web addresses can be pressed. */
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
  const styles = useStyles(linkStyles);
  const shown = linkText ? { text: text ?? "", labels: new Map<string, string>() } : readLabels(text ?? "");

  const withLinks = (content: ReactNode): ReactNode => {
    if (typeof content === "string") {
      return findLinks(content).map(({ text: words, address }, index) => {
        if (!address) return words;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place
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
      aria-label={accessibilityLabel}
      numberOfLines={numberOfLines}
      ellipsizeMode={ellipsizeMode}
      adjustsFontSizeToFit={adjustsFontSizeToFit}
      style={[styles.text, style]}
    >
      {withLinks(shown.text)}
    </Text>
  );
}

const linkStyles = (({ color, simple: { fontFamily } }) => ({
  text: { color: color.TEXT, fontFamily: fontFamily.DOZaruDeduVudivod },
  link: { textDecorationLine: "underline" },
})) satisfies StyleFactory;
