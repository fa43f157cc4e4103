import { lazyScreen } from "@/library/screens";
import { isEmpty } from "@/library/Utils/objects";
import { type BoundProps, bind } from "@/store/bind";
import { slStoryList } from "@/store/selectors";
import type { RootState } from "@/store/types";
import { storyActions } from "./actions";
import { STORY_LOAD_STORY } from "./types";

declare module "@/store/methods" {
  interface MethodRegistry {
    story: typeof storyActions;
  }
}

export type StoryScreenProps = BoundProps<ReturnType<typeof select>, typeof storyActions>;

const select = (state: RootState) => ({
  story: slStoryList(state),
  storyId: state.story.storyId,
  /** There are no stories, and none are on their way. */
  hasNothing: isEmpty(state.story.storyList) && state.loaded[STORY_LOAD_STORY] === false,
});

export const StoryScreen = bind(select, storyActions, "story")(lazyScreen(() => import("./Screen"), { isClear: true }));
