import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { watch } from "@/store/session";
import type { Action, GetState } from "@/store/types";
import { EmployeeActionTypes } from "../types";

/** The answer to a check that was dropped meanwhile shows nothing. */
const watchCheck = (getState: GetState) => watch(getState, { isPublic: true, latest: "profile.checkEmployee" });

/** Asks whether an employee may enter his number on this device. */
export const onCheckEmployeeNumberInputBlocked: Action = () => async (dispatch, getState) => {
  const isLatest = watchCheck(getState);
  dispatch({ type: EmployeeActionTypes.CHECK_INPUT_BLOCKED });
  try {
    const deviceId = await Platform.getDeviceId();
    const { can_add_tab_number } = await RestV2.request("canAddTabNumber", { deviceId });
    const type = can_add_tab_number ? "ok" : "not_ok";
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.EMPLOYEE_NUMBER_INPUT_LONGPRESS, { type });
    if (!isLatest()) return;
    dispatch({ type: EmployeeActionTypes.CHECK_INPUT_BLOCKED_SUCCESS, payload: !can_add_tab_number });
  } catch (error) {
    log("@func", "profile.onCheckEmployeeNumberInputBlocked err", error);
  }
};

/** Hides the field again. */
export const onResetEmployeeNumberInputBlocked: Action = () => async (dispatch, getState) => {
  watchCheck(getState);
  dispatch({ type: EmployeeActionTypes.RESET_INPUT_BLOCKED });
};

export const onSendEmployeeNumber: Action<string> = (number) => async (dispatch) => {
  dispatch({ type: EmployeeActionTypes.SEND_EMPLOYEE_NUMBER });
  try {
    const deviceId = await Platform.getDeviceId();
    await RestV2.request("addTabNumber", { number, deviceId });
    dispatch({ type: EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_SUCCESS, payload: { deviceId, number } });
  } catch (error) {
    log("@func", "profile.onSendEmployeeNumber err", error);
    dispatch({ type: EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_FAILED });
  }
};
