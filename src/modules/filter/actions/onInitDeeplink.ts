import { type Link, linkText } from "@/feature";
import { getUrlParams } from "@/library/Utils/urls";
import { readSearch } from "@/library/Utils/webLinks";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { FILTER_CLOSE, FILTER_OPEN, FILTER_SET_PARAMS } from "../types";

/**
 * The query of the link is the search; only `show_block` tells the screen what to scroll to. What the app itself has
 * added to the link's parameters is no part of it.
 */
export const onInitDeeplink: Action<Link> = (link) => async (dispatch) => {
  const { show_block: _block, ...filter } = getUrlParams(link.infoUrl.url).params;
  // An open form would go on with the search that it was opened for.
  if (Navigation.isOpen("filter")) dispatch({ type: FILTER_CLOSE });
  dispatch({ type: FILTER_SET_PARAMS, payload: { filter: readSearch(filter) } });
  dispatch({ type: FILTER_OPEN, payload: { showBlock: linkText(link, "show_block") } });
};
