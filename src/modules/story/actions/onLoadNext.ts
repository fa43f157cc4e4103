import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { isNullable } from "@/library/Utils/guards";
import { preloadPictures } from "@/platform/pictures";
import type { Action } from "@/store/types";
import { STORY_LOAD_NEXT, type StoryItem, type StorySlice } from "../types";

/** Loads the slides of a story, of the open one when none is named. Answers whether the story has any. */
export const onLoadNext: Action<Pick<StorySlice, "storyId">, Promise<boolean>> =
  ({ storyId }) =>
  async (dispatch, getState) => {
    const { story } = getState();
    const key = String(storyId ?? story.storyId);
    const idStory = story.storyList[key]?.id;
    log("@func", "story.onLoadNext", key, idStory);
    if (isNullable(idStory)) return false;
    const slides = await RestV2.request("getStoryById", { idStory }).then(
      ({ items }) => items,
      () => undefined,
    );
    if (!slides) return Boolean(getState().story.storyList[key]?.items.length);

    const items = slides
      .filter(({ isApp }) => isApp !== false)
      .map(
        (slide): StoryItem => ({
          id: slide.id,
          storyId: key,
          title: slide.title,
          description: slide.description ?? "",
          urlDetailInfo: slide.url,
          uri: slide.background?.url,
          btnTarget: slide.btn_target,
          btnText: slide.btn_text,
          analytics_event: slide.analytics_event,
          advertisement: slide.advertisement,
        }),
      );
    // The list may have changed meanwhile, not least by the slides of a neighbour.
    const { storyList } = getState().story;
    const stories = { ...storyList, [key]: { ...storyList[key], items } };
    dispatch({ type: STORY_LOAD_NEXT, payload: { stories, storyId: key } });
    preloadPictures(slides.flatMap(({ background }) => background?.url ?? []));
    return items.length > 0;
  };
