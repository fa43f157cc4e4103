import type { CarReport } from "@/api";
import { fields } from "@/library/Utils/shapes";
import { GET_SIMPLE_REPORT, INFOCAR_REPORT_OPEN } from "@/modules/infocar/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { ReportSlice } from "./types";

const initial: ReportSlice = { reports: {}, targetIdReport: "", carReport: {} };

/** What is known of a car stays when the server leaves it out. */
const keep = (known: CarReport | undefined, received: CarReport): CarReport => ({
  ...received,
  car: { ...fields(known?.car), ...fields(received.car) },
});

export const report = createReducer<ReportSlice>(initial, {
  [INFOCAR_REPORT_OPEN]: (state, { targetIdReport }) => ({ ...state, targetIdReport: Number(targetIdReport) }),
  [GET_SIMPLE_REPORT]: (state, { uuid, reportId: id, ...received }) => ({
    ...state,
    reports: { ...state.reports, [id]: keep(state.reports[id], { id, ...received }) },
    carReport: { ...state.carReport, [uuid]: id },
  }),
  [PROFILE_LOGOUT]: () => initial,
});
