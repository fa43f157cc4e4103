import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { ReportSlice } from "./types";

const initial: ReportSlice = { reports: {}, targetIdReport: "", carReport: {} };

export const report = createReducer<ReportSlice>(initial, { [PROFILE_LOGOUT]: () => initial });
