import { ClientTokenType, isRequestFailure, RestV2 } from "@/api";
import { type Link, sends } from "@/feature";
import { ask } from "@/feature/ask";
import type { GalleryRequest } from "@/modules/gallery/types";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { slIsAuth } from "@/store/selectors/user";
import type { Action } from "@/store/types";
import {
  REPORT_CLOSE,
  REPORT_CLOSE_BTN,
  REPORT_INIT,
  REPORT_MISSING,
  REPORT_OPEN,
  REPORT_OPEN_GALLERY,
  REPORT_OPEN_INFOCAR,
} from "../types";

/** Loads the report that is open. */
const onInit: Action = () => async (dispatch, getState) => {
  const id = Number(getState().report.targetIdReport);
  const load = async () => {
    const tokens = [ClientTokenType.JWT];
    try {
      const { car, report, created_at, status } = await RestV2.request("getUserReport", { report_id: id, tokens });
      return { id, car, report, created_at, status };
    } catch (error) {
      // So the server also calls what is another user's.
      if (isRequestFailure(error) && error.status === 404) dispatch({ type: REPORT_MISSING, payload: { id } });
      throw error;
    }
  };
  await dispatch(ask(REPORT_INIT, load));
};

/** Without a number the link leads to all reports. A guest signs in first. */
const onInitDeeplink: Action<Link> = (link, func) => async (dispatch, getState) => {
  if (!slIsAuth(getState())) {
    const callback = () => dispatch(onInitDeeplink(link, func));
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    await Deeplink.onLinking(Deeplink.links().OPEN_KAVO_ID);
    return;
  }
  const { ending: targetIdReport } = link.infoUrl;
  if (!targetIdReport) return dispatch(func.reports.onOpenReports({}, func));
  dispatch({ type: REPORT_OPEN, payload: { targetIdReport } });
  await dispatch(onInit({}, func));
};

/** A report that came out of the card's own chat leads back to that card. */
const onOpenInfocar: Action<{ uuid: string }> =
  ({ uuid }) =>
  async (dispatch) => {
    Navigation.setScheme("chat.infocar", "report");
    const isAboveCard = Navigation.getScheme("chat.report") === "infocar";
    Navigation.setScheme("chat.report", "");
    if (isAboveCard) dispatch({ type: REPORT_CLOSE });
    else dispatch({ type: REPORT_OPEN_INFOCAR, payload: { uuid } });
  };

export const reportActions = {
  onInit,
  onInitDeeplink,
  onOpenInfocar,
  onOpenGallery: sends(REPORT_OPEN_GALLERY, (request: GalleryRequest) => request),
  onClose: sends(REPORT_CLOSE_BTN),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    report: typeof reportActions;
  }
}
