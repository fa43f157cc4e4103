import { dismissOverlay, type Feature, light, notBuiltScreen, overlay, transparent } from "@/feature";
import { list, record, text } from "@/library/Utils/shapes";
import { polls as reducer } from "./reducer";
import { POLLS_CLOSE, POLLS_CLOSE_SUCCESS_MODAL, POLLS_SHOW_SUCCESS_MODAL } from "./types";

/** Questions to the user. */
export const polls = {
  screens: {
    polls: notBuiltScreen("polls", POLLS_CLOSE),
    pollsSuccessModal: notBuiltScreen("pollsSuccessModal", POLLS_CLOSE_SUCCESS_MODAL),
  },
  slices: { polls: reducer },
  stored: { polls: { shapes: { polls: list(record({ name: text })) } } },
  nav: {
    [POLLS_SHOW_SUCCESS_MODAL]: overlay("pollsSuccessModal", { options: { ...light, ...transparent } }),
    [POLLS_CLOSE_SUCCESS_MODAL]: dismissOverlay("pollsSuccessModal"),
  },
} satisfies Feature;
