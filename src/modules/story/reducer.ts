import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { createReducer } from "@/store/createReducer";
import {
  STORY_CLOSE,
  STORY_INIT_DEEPLINK,
  STORY_LOAD_NEXT,
  STORY_LOAD_STORY_SUCCESS,
  STORY_MARK_STORY_AS_VIEWED,
  type Story,
  type StoryMap,
  type StorySlice,
} from "./types";

type WithStories = { stories: StoryMap };
type WithId = Pick<StorySlice, "storyId">;

const change = (stories: StoryMap, next: (story: Story, key: string) => Story): StoryMap =>
  Object.fromEntries(Object.entries(stories).map(([key, story]) => [key, next(story, key)]));

/** What the user has seen stays seen until the server gives the story a higher revision. */
const takeList = (state: StorySlice, { stories }: WithStories): StorySlice => ({
  ...state,
  storyList: change(stories, (story, key) => {
    const known = state.storyList[key];
    const isNew = (story.revision ?? 0) > (known ? (known.revision ?? 0) : -1);
    return isNew
      ? { ...story, viewed: false, isSortView: false }
      : { ...story, viewed: known?.viewed, isSortView: Boolean(known?.isSortView) };
  }),
});

const open = (state: StorySlice, { storyId }: WithId): StorySlice => ({ ...state, storyId });

export const story = createReducer<StorySlice>(
  { storyList: {} },
  {
    [STORY_LOAD_STORY_SUCCESS]: takeList,
    [STORY_LOAD_NEXT]: takeList,
    [SEARCH_OPEN_STORY]: open,
    [STORY_INIT_DEEPLINK]: open,
    [STORY_MARK_STORY_AS_VIEWED]: (state, { storyId }: WithId) => {
      const known = state.storyList[String(storyId)];
      if (!known) return state;
      return { ...state, storyList: { ...state.storyList, [String(storyId)]: { ...known, viewed: true } } };
    },
    // Only now do the seen ones move to the end: the row keeps its order while the viewer is open.
    [STORY_CLOSE]: ({ storyList }, { stories = storyList }: Partial<WithStories>) => ({
      storyList: change(stories, (seen) => (seen.viewed ? { ...seen, isSortView: true } : seen)),
    }),
  },
);
