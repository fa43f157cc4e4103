import { lazy, type ReactNode, Suspense } from "react";
import type { StyleProp, TextStyle } from "react-native";
import { untilLoaded } from "@/library/Utils/timing";

export type HtmlStyles = Record<string, TextStyle | undefined>;
export type Attributes = Record<string, string>;

export interface HtmlViewProps {
  html: string;
  imagesMaxWidth: number;
  baseFontStyle?: StyleProp<TextStyle>;
  /** Styles by tag and by class name. */
  tagsStyles?: HtmlStyles;
  classesStyles?: HtmlStyles;
  /** Render functions for custom tags. */
  renderers?: Record<string, (attributes: Attributes, children: ReactNode, key: string) => ReactNode>;
  onLinkPress?(address: string, attributes: Attributes): void;
  onParsed?(): void;
  "aria-label"?: string;
}

const Markup = lazy(async () => ({ default: (await untilLoaded(() => import("./Markup"))).Markup }));

/** Draws HTML as texts and views. The parser is loaded with the first one. */
export function HtmlView(props: HtmlViewProps) {
  return (
    <Suspense fallback={null}>
      <Markup {...props} />
    </Suspense>
  );
}
