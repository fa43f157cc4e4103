import { RestV2 } from "@/api";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { ownValue } from "@/library/Utils/objects";
import type { Action, RootState } from "@/store/types";
import { carOfPress } from "../shown";
import { GET_SIMPLE_REPORT, INFOCAR_REPORT_OPEN } from "../types";

/** Loads the free report of the open car. For a car without a `uuid` there is none, and nobody is told. */
export const onGetSimpleCarReport: Action<{ resolve?(): void; reject?(): void }> =
  ({ resolve, reject }) =>
  async (dispatch, getState) => {
    const uuid = carOfPress(getState())?.uuid;
    log("@func", "infocar.onGetSimpleCarReport", uuid);
    if (!uuid) return;
    try {
      const { id, created_at, car, status, report = {} } = await RestV2.request("getCarReport", { uuid });
      dispatch({ type: GET_SIMPLE_REPORT, payload: { reportId: Number(id), uuid, created_at, car, status, report } });
      resolve?.();
    } catch (error) {
      log("@func", "infocar.onGetSimpleCarReport err:", error);
      reject?.();
    }
  };

/** The list of the user's reports may have dropped the one that the card had loaded. */
const findReport = ({ report: { carReport, reports } }: RootState, uuid: string) => {
  const id = ownValue(carReport, uuid);
  return id !== undefined && ownValue(reports, String(id)) ? id : undefined;
};

/** Opens the free report of the open car. */
export const onShowFreeReport: Action = (_params, func) => async (dispatch, getState) => {
  const uuid = carOfPress(getState())?.uuid ?? "";
  log("@func", "infocar.onShowFreeReport", uuid);
  if (!findReport(getState(), uuid)) await dispatch(onGetSimpleCarReport({}, func));
  if (carOfPress(getState())?.uuid !== uuid) return;
  const targetIdReport = findReport(getState(), uuid);
  if (targetIdReport) dispatch({ type: INFOCAR_REPORT_OPEN, payload: { targetIdReport } });
  else Toast.short(I.text("Не удалось открыть отчет"));
};
