import type { Link } from "@/feature";
import type { Action } from "@/store/types";
import { FILTER_OPEN, FILTER_SET_PARAMS } from "../types";

/** The query of the link is the search; only `show_block` tells the screen what to scroll to. */
export const onInitDeeplink: Action<Link> =
  ({ infoUrl }) =>
  async (dispatch) => {
    const { show_block: showBlock, ...filter } = infoUrl.parameters;
    dispatch({ type: FILTER_SET_PARAMS, payload: { filter } });
    dispatch({ type: FILTER_OPEN, payload: { showBlock } });
  };
