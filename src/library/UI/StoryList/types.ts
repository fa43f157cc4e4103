import type { Advertisement } from "../AdsTag";

export interface StoryTile {
  id: string | number;
  alias?: string;
  /** The cover; without it the tile is a placeholder. */
  uri?: string | null;
  label?: string;
  viewed?: boolean;
  advertisement?: Advertisement | null;
}
