import type { Link } from "@/feature";
import { log } from "@/library/log";
import { isEmpty } from "@/library/Utils/objects";
import { slStoryList } from "@/store/selectors";
import type { Action } from "@/store/types";
import { STORY_INIT_DEEPLINK, STORY_LOAD_STORY } from "../types";
import { onLoadStories } from "./onLoadStories";

interface StoryLink extends Link {
  /** How often the list was loaded for this link. */
  amount?: number;
}

const LAST_ROUND = 4;

/** Opens the story that the link names, else the first one. */
export const onInitDeeplink: Action<StoryLink> =
  ({ infoUrl, amount = 0 }, func) =>
  async (dispatch, getState) => {
    log("@func", "search.onInitDeeplinkStory");
    if (amount > LAST_ROUND) return;
    const { story, loaded } = getState();
    const id = infoUrl.parameters.id || infoUrl.ending;
    if (isEmpty(story.storyList)) {
      if (!id) {
        await dispatch(onLoadStories({}, func));
        await dispatch(onInitDeeplink({ infoUrl, amount: amount + 1 }, func));
        return;
      }
      // The start loads the list by itself; nobody else would after that has failed.
      if (loaded[STORY_LOAD_STORY] === false) void dispatch(onLoadStories({}, func));
    }
    const storyId = Number(id || slStoryList(getState())[0]?.id);
    dispatch({ type: STORY_INIT_DEEPLINK, payload: { storyId } });
  };
