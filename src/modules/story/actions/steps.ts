import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { STORY_BTN_TYPE } from "@/library/constants/cars";
import { PlaceApp } from "@/library/constants/places";
import { log } from "@/library/log";
import type { StoryTarget } from "@/library/UI/Story";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import {
  STORY_CLOSE,
  STORY_MARK_STORY_AS_VIEWED,
  STORY_NEXT_SLIDE,
  STORY_OPEN_WEB_VIEW,
  type StorySlice,
} from "../types";

const { STORY_CLICKED_CTA, STORY_VIEW_EXIT, STORY_VIEW_NEXT_SLIDE, STORY_VIEW_NEXT_STORY } = ANALYTICS_EVENT_TYPE;

const typeOf = (alias?: string) => (alias ? { type: alias } : {});
const aliasOf = ({ storyList }: StorySlice, id?: StorySlice["storyId"]) => storyList[String(id)]?.alias;

export const onNextSlide: Action<{ number?: number; alias?: string }> =
  ({ number = 0, alias }) =>
  async (dispatch) => {
    dispatch({ type: STORY_NEXT_SLIDE, payload: { number } });
    Analytics.customEvent(STORY_VIEW_NEXT_SLIDE, { number: String(number), ...typeOf(alias) });
  };

export const markStoryAsViewed: Action<{ storyId: number | string }> =
  ({ storyId }) =>
  async (dispatch, getState) => {
    const alias = aliasOf(getState().story, storyId);
    dispatch({ type: STORY_MARK_STORY_AS_VIEWED, payload: { storyId } });
    Analytics.customEvent(STORY_VIEW_NEXT_STORY, { type: String(alias || storyId) });
  };

export const onClose: Action = () => async (dispatch, getState) => {
  log("onClose");
  const { story } = getState();
  dispatch({ type: STORY_CLOSE, payload: { stories: story.storyList } });
  Analytics.customEvent(STORY_VIEW_EXIT, typeOf(aliasOf(story, story.storyId)));
};

/** Follows the button of a slide. The viewer goes first: it would lie over what opens. */
export const onOpenWeb: Action<StoryTarget> = (target) => async (dispatch, getState) => {
  log("@func", "story.onOpenWeb", target);
  const { uri, btnTarget, analyticsEvent, alias } = target;
  dispatch({ type: STORY_CLOSE, payload: { stories: getState().story.storyList } });
  if (alias) {
    Analytics.customEvent(STORY_CLICKED_CTA, { type: alias });
    void clickstreamEvents.onSendLead({ point: alias, place: PlaceApp.story, info: analyticsEvent ?? undefined });
  }
  if (btnTarget === STORY_BTN_TYPE.DEEPLINK) void Deeplink.onLinking(uri, { from: PlaceApp.story });
  else if (btnTarget === STORY_BTN_TYPE.WEBVIEW) dispatch({ type: STORY_OPEN_WEB_VIEW, payload: target });
  else if (btnTarget === STORY_BTN_TYPE.BROWSER) dispatch(Deeplink.onBrowser(uri));
};
