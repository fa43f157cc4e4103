import type { Action } from "@/store/types";
import { INFOCAR_CLOSE_BANNER } from "../types";

/** Closes a flyer in every place, and all that belong to its group. Those without a name go by their number. */
export const onCloseBanner: Action<{ id: string }> =
  ({ id }) =>
  async (dispatch, getState) => {
    const { banners } = getState().promo;
    const known = Array.isArray(banners) ? banners : [];
    const closed = known.find((banner) => String(banner.alias || banner.id) === id);
    if (closed?.group) dispatch({ type: INFOCAR_CLOSE_BANNER, payload: { id: closed.group } });
  };
