import type { Link } from "@/feature";
import { isEmpty } from "@/library/Utils/objects";
import { loadMissing } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import { slStoryList } from "@/store/selectors/story";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { STORY_CLOSE, STORY_INIT_DEEPLINK, STORY_LOAD_STORY } from "../types";
import { onLoadStories } from "./onLoadStories";

/** Opens the story that the link names, else the first one. */
export const onInitDeeplink: Action<Link> =
  ({ infoUrl }, func) =>
  async (dispatch, getState) => {
    const id = infoUrl.parameters.id || infoUrl.ending;
    const isWanted = watch(getState, { isPublic: true, screen: true });
    const hasNone = () => isEmpty(getState().story.storyList);
    const load = async () => dispatch(onLoadStories({}, func));
    if (!id) await loadMissing(hasNone, load, Config.config.constants.rest.default);
    // The start loads the list by itself; nobody else would after that has failed.
    else if (hasNone() && getState().loaded[STORY_LOAD_STORY] === false) void load();
    if (!isWanted()) return;
    const storyId = Number(id || slStoryList(getState())[0]?.id);
    // The viewer plays on from the story that it was opened for.
    if (Navigation.isOpen("story")) dispatch({ type: STORY_CLOSE });
    dispatch({ type: STORY_INIT_DEEPLINK, payload: { storyId } });
  };
