import { Children, Fragment, type ReactNode } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";

const MARK = "<TextBold>";

/** Every text in pieces; the first occurrence of each fragment in bold. */
export function getTextWithBold(
  content: ReactNode,
  style: StyleProp<TextStyle>,
  fragments: readonly string[],
): ReactNode[] {
  return Children.toArray(content).map((text, place) => {
    if (typeof text !== "string" && typeof text !== "number") return text;
    const marked = fragments.reduce(
      // A fragment may hold "$&" and the like, which a plain replacement text would obey.
      (sofar, fragment) => sofar.replace(fragment, () => `${MARK}[${fragment}${MARK}`),
      String(text),
    );
    const pieces = marked.split(MARK).map((piece, index) => {
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece is known by its place
      if (!piece.startsWith("[")) return <Fragment key={index}>{piece}</Fragment>;
      return (
        <Text key={`boldText:${piece}`} style={style}>
          {piece.slice(1)}
        </Text>
      );
    });
    // biome-ignore lint/suspicious/noArrayIndexKey: a text is known by its place
    return <Fragment key={place}>{pieces}</Fragment>;
  });
}
