import type { Action } from "@/store/types";
import { INFOCAR_CLOSE_BANNER } from "../types";

/** Closes a flyer in every place, and all that belong to its group. */
export const onCloseBanner: Action<{ id: string }> =
  ({ id }) =>
  async (dispatch, getState) => {
    const { banners } = getState().promo;
    const closed = Array.isArray(banners) ? banners.find(({ alias }) => alias === id) : undefined;
    if (closed?.group) dispatch({ type: INFOCAR_CLOSE_BANNER, payload: { id: closed.group } });
  };
