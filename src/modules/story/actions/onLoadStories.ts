import { type Id, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { isNotNullable } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { tryToFill } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import type { Action } from "@/store/types";
import { STORY_LOAD_STORY, type Story } from "../types";

async function loadStories() {
  const answer = await RestV2.request("getStoryList");
  const now = Date.now();
  const stories = answer.flatMap((entry, place): [Id, Story][] => {
    const { id, alias, label = "", image, revision = 0, sort, appShowOnStartup, advertisement } = entry;
    if (!entry.isActiveApp || !Config.checkFlag(entry.remoteConfig)) return [];
    const story = { id, alias, label, revision, sort, appShowOnStartup, advertisement };
    return [[id, { ...story, idTime: now + place, items: [], uri: image?.url, visibility: true }]];
  });
  return { stories: Object.fromEntries(stories) };
}

export const onLoadStories: Action = (_params, func) => async (dispatch, getState) => {
  const { storyId, storyList } = getState().story;
  // A new list would take the slides from the story that plays. Without any list there is nothing to play.
  if (isNotNullable(storyId) && !isEmpty(storyList)) return;
  if (await dispatch(ask(STORY_LOAD_STORY, loadStories, "_FAILED"))) return;
  const hasNone = () => isEmpty(getState().story.storyList);
  tryToFill("stories", hasNone, () => dispatch(onLoadStories({}, func)));
};
