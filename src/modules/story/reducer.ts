import { createReducer } from "@/store/createReducer";
import type { StorySlice } from "./types";

export const story = createReducer<StorySlice>({ storyList: {} }, {});
