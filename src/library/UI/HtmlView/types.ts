import type { ReactNode } from "react";
import type { StyleProp, TextStyle } from "react-native";

export type HtmlStyles = Record<string, TextStyle | undefined>;
export type Attributes = Record<string, string>;

export interface HtmlViewProps {
  html: string;
  imagesMaxWidth: number;
  baseFontStyle?: StyleProp<TextStyle>;
  /** Looks by tag, and by the names in `class`. */
  tagsStyles?: HtmlStyles;
  classesStyles?: HtmlStyles;
  /** Drawers of tags beyond those of HTML. */
  renderers?: Record<string, (attributes: Attributes, children: ReactNode, key: string) => ReactNode>;
  onLinkPress?(address: string, attributes: Attributes): void;
  onParsed?(): void;
  "aria-label"?: string;
}
