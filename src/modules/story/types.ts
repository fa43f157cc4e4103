import { Advertisement } from "@/api/records";
import { flag, id, list, number, type Of, record, text } from "@/library/Utils/shapes";
import type { WebPage } from "@/store/app/types";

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
const StoryItem = record(
  { storyId: text, description: text },
  {
    id,
    title: text,
    /** Where the button leads; without it there is no button. */
    urlDetailInfo: text,
    uri: text,
    btnTarget: text,
    btnText: text,
    analytics_event: text,
    advertisement: Advertisement,
  },
);
export type StoryItem = Of<typeof StoryItem>;

export const Story = record(
  {
    id,
    /** Empty until the story is about to be shown. */
    items: list(StoryItem),
  },
  {
    alias: text,
    /** When the list came, in milliseconds, plus the place in it. */
    idTime: number,
    label: text,
    /** The cover. */
    uri: text,
    visibility: flag,
    /** A higher one makes the story new again. */
    revision: number,
    /** The higher, the earlier in the row. */
    sort: number,
    /** It may open by itself when the app starts. */
    appShowOnStartup: flag,
    advertisement: Advertisement,
    viewed: flag,
    /** Was seen when the viewer last closed, and so stands behind the new ones. */
    isSortView: flag,
  },
);
export type Story = Of<typeof Story>;

/** By the text form of their ids. */
export type StoryMap = Record<string, Story>;

export interface StorySlice {
  storyList: StoryMap;
  /** The story that the viewer was opened on. */
  storyId?: number | string;
}
