import { type Link, sends } from "../../later";
import { STORY_INIT_DEEPLINK, STORY_LOAD_STORY_FAILED } from "../types";

export const storyActions = {
  /** The start goes on only when the load of the stories has ended. */
  onLoadStories: sends(STORY_LOAD_STORY_FAILED),
  onInitDeeplink: sends<Link>(STORY_INIT_DEEPLINK, ({ infoUrl }) => ({
    storyId: infoUrl.parameters.id ?? infoUrl.ending,
  })),
};
