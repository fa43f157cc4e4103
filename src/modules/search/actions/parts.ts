import { STORY_LOAD_STORY_SUCCESS } from "@/modules/story/types";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Dispatch, Operation } from "@/store/types";
import {
  type HomePart,
  SEARCH_DROP_PART,
  SEARCH_LOAD_BANNERS,
  SEARCH_LOAD_COMPILATIONS,
  SEARCH_LOAD_MAIN_BANNERS,
  SEARCH_LOAD_SHELF_SUCCESS,
  SEARCH_TRY_AGAIN,
} from "../types";
import { onGetBanners } from "./banners";
import { onLoadCompilations } from "./onLoadCompilations";
import { onLoadMainScreenBanners } from "./onLoadMainScreenBanners";
import { onRefreshShelf } from "./onLoadShelf";

interface Part {
  forget(dispatch: Dispatch): void;
  load(func: MethodRegistry): Operation<Promise<void>>;
}

const parts: Record<HomePart, Part> = {
  stories: {
    forget: (dispatch) => void dispatch({ type: STORY_LOAD_STORY_SUCCESS, payload: { stories: {} } }),
    load: (func) => func.story.onLoadStories({}, func),
  },
  cars: {
    forget: (dispatch) => void dispatch({ type: SEARCH_LOAD_COMPILATIONS, payload: { data: [] } }),
    load: (func) => onLoadCompilations({}, func),
  },
  shelf: {
    forget: (dispatch) => void dispatch({ type: SEARCH_LOAD_SHELF_SUCCESS, payload: { shelfItems: [] } }),
    load: (func) => onRefreshShelf({}, func),
  },
  flyers: {
    forget: (dispatch) => void dispatch({ type: SEARCH_LOAD_BANNERS, payload: { banners: [] } }),
    load: (func) => onGetBanners({}, func),
  },
  offers: {
    forget: (dispatch) => void dispatch({ type: SEARCH_LOAD_MAIN_BANNERS, payload: { data: [] } }),
    load: (func) => onLoadMainScreenBanners({}, func),
  },
};

/** The user asks for a part of the screen that could not be loaded. */
export const onTryAgain: Action<{ part: HomePart }> =
  ({ part }, func) =>
  async (dispatch) => {
    dispatch({ type: SEARCH_TRY_AGAIN, payload: { part } });
    await dispatch(parts[part].load(func));
  };

/** A part could not be drawn: what it was drawn from is forgotten, else it would fail again at every start. */
export const onDropPart: Action<{ part: HomePart }> =
  ({ part }) =>
  async (dispatch) => {
    parts[part].forget(dispatch);
    dispatch({ type: SEARCH_DROP_PART, payload: { part } });
  };
