import { lazy, type ReactNode, Suspense } from "react";
import type { StyleProp, TextStyle } from "react-native";
import { untilLoaded } from "@/library/Utils/timing";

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

const Markup = lazy(async () => ({ default: (await untilLoaded(() => import("./Markup"))).Markup }));

/** Draws markup as texts and views. The parser is loaded when the first markup is shown. */
export function HtmlView(props: HtmlViewProps) {
  return (
    <Suspense fallback={null}>
      <Markup {...props} />
    </Suspense>
  );
}
