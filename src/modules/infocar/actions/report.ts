import { RestV2 } from "@/api";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { ownValue } from "@/library/Utils/objects";
import type { Action } from "@/store/types";
import { carOfPress } from "../shown";
import { GET_SIMPLE_REPORT, INFOCAR_REPORT_OPEN } from "../types";

/** Opens the free report that the card has loaded. */
export const onShowFreeReport: Action = () => async (dispatch, getState) => {
  const uuid = carOfPress(getState())?.uuid;
  log("@func", "infocar.onShowFreeReport", uuid);
  const targetIdReport = ownValue(getState().report.carReport, uuid ?? "");
  if (targetIdReport) dispatch({ type: INFOCAR_REPORT_OPEN, payload: { targetIdReport } });
  else Toast.short(I.text("Не удалось открыть отчет"));
};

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
