import type { ImageSource } from "../Image";
import type { Gap } from "../Separator";

export const SellFlyerBlockType = {
  Button: "button",
  Title: "title",
  ListItem: "listItem",
  Caption: "caption",
  Separator: "separator",
} as const;

interface Line {
  text: string;
  color?: string;
}

/** One part of a flyer, from top to bottom. */
export type SellFlyerBlock =
  | { type: "button"; text: string; onAction?(): void }
  | ({ type: "title" | "caption" } & Line)
  | ({ type: "listItem"; image?: ImageSource } & Line)
  | { type: "separator"; height?: Gap };
