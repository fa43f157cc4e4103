import { STORY_LOAD_STORY_FAILED, STORY_LOAD_STORY_SUCCESS } from "@/modules/story/types";
import { createReducer } from "@/store/createReducer";
import {
  type HomePart,
  type HomeSlice,
  SEARCH_DROP_PART,
  SEARCH_LOAD_COMPILATIONS,
  SEARCH_LOAD_COMPILATIONS_FAILED,
  SEARCH_LOAD_SHELF_FAILED,
  SEARCH_LOAD_SHELF_SUCCESS,
  SEARCH_TRY_AGAIN,
} from "./types";

type WithPart = { part: HomePart };

const came = (part: HomePart) => (state: HomeSlice) => (state[part] === "came" ? state : { ...state, [part]: "came" });
/** What came once is there, or is known to be empty: a later failure changes nothing for the user. */
const failed = (part: HomePart) => (state: HomeSlice) => (state[part] ? state : { ...state, [part]: "failed" });

export const home = createReducer<HomeSlice>(
  {},
  {
    [STORY_LOAD_STORY_SUCCESS]: came("stories"),
    [STORY_LOAD_STORY_FAILED]: failed("stories"),
    [SEARCH_LOAD_COMPILATIONS]: came("cars"),
    [SEARCH_LOAD_COMPILATIONS_FAILED]: failed("cars"),
    [SEARCH_LOAD_SHELF_SUCCESS]: came("shelf"),
    [SEARCH_LOAD_SHELF_FAILED]: failed("shelf"),
    [SEARCH_DROP_PART]: (state, { part }: WithPart) => ({ ...state, [part]: "failed" }),
    [SEARCH_TRY_AGAIN]: (state, { part }: WithPart) => ({ ...state, [part]: undefined }),
  },
);
