import type { WebPage } from "@/store/app/types";
import type { Advertisement } from "@/store/slices";

export const STORY_LOAD_STORY = "Story/STORY_LOAD_STORY";
export const STORY_LOAD_STORY_SUCCESS = "Story/STORY_LOAD_STORY_SUCCESS";
export const STORY_LOAD_STORY_FAILED = "Story/STORY_LOAD_STORY_FAILED";
export const STORY_LOAD_NEXT = "Story/STORY_LOAD_NEXT";
export const STORY_INIT_DEEPLINK = "Story/STORY_INIT_DEEPLINK";
export const STORY_MARK_STORY_AS_VIEWED = "Story/STORY_MARK_STORY_AS_VIEWED";
export const STORY_NEXT_SLIDE = "Story/STORY_NEXT_SLIDE";
export const STORY_OPEN_WEB_VIEW = "Story/STORY_OPEN_WEB_VIEW";
export const STORY_CLOSE = "Story/STORY_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [STORY_LOAD_STORY]: undefined;
    [STORY_LOAD_STORY_SUCCESS]: { stories: StoryMap };
    [STORY_LOAD_STORY_FAILED]: undefined;
    [STORY_LOAD_NEXT]: { stories: StoryMap; storyId: string };
    [STORY_INIT_DEEPLINK]: { storyId: number };
    [STORY_MARK_STORY_AS_VIEWED]: { storyId: number | string };
    [STORY_NEXT_SLIDE]: { number: number };
    [STORY_OPEN_WEB_VIEW]: WebPage;
    [STORY_CLOSE]: { stories: StoryMap } | undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    story: StorySlice;
  }
}

/** One full-screen picture of a story. */
export interface StoryItem {
  id?: number | string;
  storyId: string;
  title?: string;
  description: string;
  /** Where the button leads; without it there is no button. */
  urlDetailInfo?: string;
  uri?: string;
  btnTarget?: string;
  btnText?: string;
  analytics_event?: string;
  advertisement?: Advertisement | null;
}

export interface Story {
  id: number | string;
  alias?: string;
  /** When the list came, in milliseconds, plus the place in it. */
  idTime?: number;
  /** Empty until the story is about to be shown. */
  items: StoryItem[];
  label?: string;
  /** The cover. */
  uri?: string;
  visibility?: boolean;
  /** A higher one makes the story new again. */
  revision?: number;
  /** The higher, the earlier in the row. */
  sort?: number;
  /** It may open by itself when the app starts. */
  appShowOnStartup?: boolean;
  advertisement?: Advertisement | null;
  viewed?: boolean;
  /** Was seen when the viewer last closed, and so stands behind the new ones. */
  isSortView?: boolean;
}

/** By the text form of their ids. */
export type StoryMap = Record<string, Story>;

export interface StorySlice {
  storyList: StoryMap;
  /** The story that the viewer was opened on. */
  storyId?: number | string;
}
