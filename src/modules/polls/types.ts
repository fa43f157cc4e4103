import type { PollsData } from "./shapes";

export const POLLS_OPEN = "Polls/POLLS_OPEN";
export const POLLS_CLOSE = "Polls/POLLS_CLOSE";
export const POLLS_LOAD_START = "Polls/POLLS_LOAD_START";
export const POLLS_LOAD_SUCCESS = "Polls/POLLS_LOAD_SUCCESS";
export const POLLS_LOAD_FAILD = "Polls/POLLS_LOAD_FAILD";
export const POLLS_SET_ANSWERS_START = "Polls/POLLS_SET_ANSWERS_START";
export const POLLS_SET_ANSWERS_SUCCESS = "Polls/POLLS_SET_ANSWERS_SUCCESS";
export const POLLS_SET_ANSWERS_FAILD = "Polls/POLLS_SET_ANSWERS_FAILD";
export const POLLS_SET_POLL_COMPLETE = "Polls/POLLS_SET_POLL_COMPLETE";
export const POLLS_SHOW_SUCCESS_MODAL = "Polls/POLLS_SHOW_SUCCESS_MODAL";
export const POLLS_CLOSE_SUCCESS_MODAL = "Polls/POLLS_CLOSE_SUCCESS_MODAL";

declare module "@/store/payloads" {
  interface Payloads {
    [POLLS_OPEN]: { pollsName: string };
    [POLLS_CLOSE]: undefined;
    [POLLS_LOAD_START]: undefined;
    [POLLS_LOAD_SUCCESS]: { pollsData: PollsData };
    [POLLS_LOAD_FAILD]: { name: string };
    [POLLS_SET_ANSWERS_START]: undefined;
    [POLLS_SET_ANSWERS_SUCCESS]: Record<never, never>;
    [POLLS_SET_ANSWERS_FAILD]: Record<never, never>;
    [POLLS_SET_POLL_COMPLETE]: { name: string };
    [POLLS_SHOW_SUCCESS_MODAL]: undefined;
    [POLLS_CLOSE_SUCCESS_MODAL]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    polls: PollsSlice;
  }
}

export interface PollsSlice {
  polls: PollsData[];
}
