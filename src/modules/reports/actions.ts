import { type CarReport, ClientTokenType, type Id, RestV2 } from "@/api";
import { sends } from "@/feature";
import { ask } from "@/feature/ask";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { isEmpty } from "@/library/Utils/objects";
import { fields } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { slIsAuth } from "@/store/selectors/user";
import type { Action, Operation } from "@/store/types";
import {
  REPORTS_CLOSE,
  REPORTS_LOAD_INIT,
  REPORTS_LOAD_INIT_REFRESH,
  REPORTS_OPEN_REPORT,
  REPORTS_OPEN_REPORTS,
  REPORTS_OPEN_SEARCH,
} from "./types";

/** The list names reports; what was loaded of each stays. One that never was has no `report`. */
const loadList: Operation<Promise<{ reports: Record<string, CarReport> }>> = async (_dispatch, getState) => {
  const { reports } = await RestV2.request("getUserReports", { tokens: [ClientTokenType.JWT] });
  const known = getState().report.reports;
  const listed = reports.map(({ id, car, created_at, status }) => [
    id,
    {
      id,
      car: { ...fields(known[id]?.car), ...fields(car) },
      created_at,
      status,
      report: isEmpty(known[id]?.report) ? undefined : known[id].report,
    },
  ]);
  return { reports: Object.fromEntries(listed) };
};

const onInit: Action = () => async (dispatch, getState) => {
  if (!Config.checkFlag("isAutocode") || !slIsAuth(getState())) return;
  await dispatch(ask(REPORTS_LOAD_INIT, () => dispatch(loadList)));
};

const onPullToRefresh: Action = () => async (dispatch) => {
  if (Config.checkFlag("isAutocode")) await dispatch(ask(REPORTS_LOAD_INIT_REFRESH, () => dispatch(loadList)));
};

const onOpenReport: Action<{ id: Id; status?: string }> =
  ({ id, status }, func) =>
  async (dispatch) => {
    if (status !== "success" && status !== "pending") {
      Toast.show(I.text("Отчет еще не готов..."));
      return;
    }
    dispatch({ type: REPORTS_OPEN_REPORT, payload: { targetIdReport: id } });
    await dispatch(func.report.onInit({}, func));
  };

export const reportsActions = {
  onInit,
  onPullToRefresh,
  onOpenReport,
  onOpenSearch: sends(REPORTS_OPEN_SEARCH),
  onOpenReports: sends(REPORTS_OPEN_REPORTS),
  onClose: sends(REPORTS_CLOSE),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    reports: typeof reportsActions;
  }
}
