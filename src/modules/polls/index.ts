import { dark, dismissOverlay, type Feature, laterCode, light, overlay, pop, push, transparent } from "@/feature";
import { list } from "@/library/Utils/shapes";
import { polls as reducer } from "./reducer";
import { Poll } from "./shapes";
import { POLLS_CLOSE, POLLS_CLOSE_SUCCESS_MODAL, POLLS_OPEN, POLLS_SHOW_SUCCESS_MODAL } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("pollsActions");

/** Questions to the user, each of which depends on what he has answered before. */
export const polls = {
  actions: { polls: actions, ratingSuccessModal: actions },
  screens: {
    polls: screen("PollsScreen"),
    pollsSuccessModal: screen("PollsSuccessModal", { isClear: true }),
  },
  slices: { polls: reducer },
  stays: { polls: { why: "the questions are the same for everyone" } },
  stored: { polls: { shapes: { polls: list(Poll) } } },
  open: { polls: { why: "the questions are the same for everyone" } },
  nav: {
    [POLLS_OPEN]: push("polls", { options: dark, properties: ({ pollsName }) => ({ pollsName }) }),
    [POLLS_CLOSE]: pop("polls"),
    [POLLS_SHOW_SUCCESS_MODAL]: overlay("pollsSuccessModal", { options: { ...light, ...transparent } }),
    [POLLS_CLOSE_SUCCESS_MODAL]: dismissOverlay("pollsSuccessModal"),
  },
} satisfies Feature;
