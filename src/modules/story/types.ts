export const STORY_LOAD_STORY = "Story/STORY_LOAD_STORY";
export const STORY_LOAD_STORY_SUCCESS = "Story/STORY_LOAD_STORY_SUCCESS";
export const STORY_LOAD_STORY_FAILED = "Story/STORY_LOAD_STORY_FAILED";
export const STORY_LOAD_NEXT = "Story/STORY_LOAD_NEXT";
export const STORY_INIT_DEEPLINK = "Story/STORY_INIT_DEEPLINK";
export const STORY_MARK_STORY_AS_VIEWED = "Story/STORY_MARK_STORY_AS_VIEWED";
export const STORY_NEXT_SLIDE = "Story/STORY_NEXT_SLIDE";
export const STORY_OPEN_WEB_VIEW = "Story/STORY_OPEN_WEB_VIEW";
export const STORY_CLOSE = "Story/STORY_CLOSE";

export interface Story {
  id: number | string;
  appShowOnStartup?: boolean;
  viewed?: boolean;
  [field: string]: unknown;
}

export interface StorySlice {
  storyList: Record<string, Story>;
  /** The story that the viewer was opened on. */
  storyId?: number | string;
}
