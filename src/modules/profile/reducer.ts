import { createReducer } from "@/store/createReducer";
import type { EmployeeSlice } from "./types";

export const employee = createReducer<EmployeeSlice>(
  { isInputBlocked: null, isEmployeeNumberSent: false, isNumberSendError: false },
  {},
);
