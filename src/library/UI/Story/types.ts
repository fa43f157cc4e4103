import type { Advertisement } from "../AdsTag";

/** Where an iPhone draws the advertisers' notes: the host of the viewer places it above the viewer. */
export const STORY_PORTAL_NAME = "storyPortal";

/** One full-screen picture of a story. */
export interface StoryItem {
  id?: string | number;
  uri?: string | null;
  title?: string | null;
  description?: string | null;
  /** Where the button leads; without it there is no button. */
  urlDetailInfo?: string | null;
  btnText?: string | null;
  btnTarget?: string | null;
  analytics_event?: string | null;
  advertisement?: Advertisement | null;
}

export interface StoryRecord {
  id: string | number;
  alias?: string;
  /** Empty until they are loaded. */
  items?: readonly StoryItem[];
}

/** What a story's button opens. */
export interface StoryTarget {
  uri: string;
  btnTarget?: string | null;
  btnText?: string | null;
  analyticsEvent?: string | null;
  alias?: string;
}
