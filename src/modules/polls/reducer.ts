import { createReducer } from "@/store/createReducer";
import { POLLS_LOAD_SUCCESS, type PollsSlice } from "./types";

export const polls = createReducer<PollsSlice>(
  { polls: [] },
  {
    [POLLS_LOAD_SUCCESS]: ({ polls: known }, { pollsData }) => {
      const isKnown = known.some(({ name }) => name === pollsData.name);
      return {
        polls: isKnown ? known.map((poll) => (poll.name === pollsData.name ? pollsData : poll)) : [...known, pollsData],
      };
    },
  },
);
