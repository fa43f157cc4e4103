import type { CarReport, Id } from "@/api";
import { fields } from "@/library/Utils/shapes";
import { GET_SIMPLE_REPORT, INFOCAR_REPORT_OPEN } from "@/modules/infocar/types";
import {
  REPORTS_LOAD_INIT_REFRESH_SUCCESS,
  REPORTS_LOAD_INIT_SUCCESS,
  REPORTS_OPEN_REPORT,
} from "@/modules/reports/types";
import { createReducer } from "@/store/createReducer";
import { REPORT_INIT_SUCCESS, REPORT_MISSING, REPORT_OPEN, type ReportSlice } from "./types";

const initial: ReportSlice = { reports: {}, targetIdReport: "", carReport: {} };

/** Free reports come with each used car that one looks at, and all of them are stored anew with each: only the latest stay. */
const MOST_FREE = 100;

/** What is known of a car stays when the server leaves it out. */
const keep = (known: CarReport | undefined, received: CarReport): CarReport => ({
  ...received,
  car: { ...fields(known?.car), ...fields(received.car) },
});

const open = (state: ReportSlice, { targetIdReport }: { targetIdReport: Id }): ReportSlice => ({
  ...state,
  targetIdReport: Number(targetIdReport),
  missing: undefined,
});
/** What the list no longer names is gone. */
const replace = (state: ReportSlice, { reports }: Pick<ReportSlice, "reports">): ReportSlice => ({ ...state, reports });

export const report = createReducer<ReportSlice>(initial, {
  [INFOCAR_REPORT_OPEN]: open,
  [REPORT_OPEN]: open,
  [REPORTS_OPEN_REPORT]: open,
  [REPORTS_LOAD_INIT_SUCCESS]: replace,
  [REPORTS_LOAD_INIT_REFRESH_SUCCESS]: replace,
  [REPORT_INIT_SUCCESS]: (state, received) => ({
    ...state,
    reports: { ...state.reports, [received.id]: keep(state.reports[received.id], received) },
  }),
  [REPORT_MISSING]: (state, { id }) => ({ ...state, missing: id }),
  [GET_SIMPLE_REPORT]: (state, { uuid, reportId: id, ...received }) => {
    const { [uuid]: _before, ...others } = state.carReport;
    const free = [...Object.entries(others), [uuid, id] as const];
    const reports: ReportSlice["reports"] = { ...state.reports, [id]: keep(state.reports[id], { id, ...received }) };
    for (const [, old] of free.slice(0, -MOST_FREE)) delete reports[old];
    return { ...state, reports, carReport: Object.fromEntries(free.slice(-MOST_FREE)) };
  },
});
