import { createReducer } from "@/store/createReducer";
import { type EmployeeSlice, EmployeeActionTypes as TYPE } from "./types";

export const employee = createReducer<EmployeeSlice>(
  { isInputBlocked: null, isEmployeeNumberSent: false, isNumberSendError: false },
  {
    [TYPE.CHECK_INPUT_BLOCKED_SUCCESS]: (state, isInputBlocked) => ({ ...state, isInputBlocked }),
    [TYPE.RESET_INPUT_BLOCKED]: (state) => ({ ...state, isInputBlocked: null, isNumberSendError: false }),
    [TYPE.SEND_EMPLOYEE_NUMBER]: (state) => ({ ...state, isNumberSendError: false }),
    [TYPE.SEND_EMPLOYEE_NUMBER_SUCCESS]: (state) => ({ ...state, isEmployeeNumberSent: true }),
    [TYPE.SEND_EMPLOYEE_NUMBER_FAILED]: (state) => ({ ...state, isNumberSendError: true }),
  },
);
