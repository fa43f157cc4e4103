import { createReducer } from "@/store/createReducer";
import type { PollsSlice } from "./types";

export const polls = createReducer<PollsSlice>({ polls: [] }, {});
