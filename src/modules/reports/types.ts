import type { Id } from "@/api";
import type { ReportSlice } from "@/modules/report/types";

export const REPORTS_OPEN_REPORT = "Reports/REPORTS_OPEN_REPORT";
export const REPORTS_CLOSE = "Reports/REPORTS_CLOSE";
export const REPORTS_LOAD_INIT = "Reports/REPORTS_LOAD_INIT";
export const REPORTS_LOAD_INIT_SUCCESS = "Reports/REPORTS_LOAD_INIT_SUCCESS";
export const REPORTS_LOAD_INIT_FAILD = "Reports/REPORTS_LOAD_INIT_FAILD";
export const REPORTS_LOAD_INIT_REFRESH = "Reports/REPORTS_LOAD_INIT_REFRESH";
export const REPORTS_LOAD_INIT_REFRESH_SUCCESS = "Reports/REPORTS_LOAD_INIT_REFRESH_SUCCESS";
export const REPORTS_LOAD_INIT_REFRESH_FAILD = "Reports/REPORTS_LOAD_INIT_REFRESH_FAILD";
export const REPORTS_OPEN_SEARCH = "Reports/REPORTS_OPEN_SEARCH";
export const REPORTS_OPEN_REPORTS = "Reports/REPORTS_OPEN_REPORTS";

declare module "@/store/payloads" {
  interface Payloads {
    [REPORTS_OPEN_REPORT]: { targetIdReport: Id };
    [REPORTS_LOAD_INIT]: undefined;
    [REPORTS_LOAD_INIT_SUCCESS]: Pick<ReportSlice, "reports">;
    [REPORTS_LOAD_INIT_FAILD]: undefined;
    [REPORTS_LOAD_INIT_REFRESH_SUCCESS]: Pick<ReportSlice, "reports">;
    [REPORTS_LOAD_INIT_REFRESH_FAILD]: undefined;
    [REPORTS_CLOSE]: undefined;
    [REPORTS_LOAD_INIT_REFRESH]: undefined;
    [REPORTS_OPEN_SEARCH]: undefined;
    [REPORTS_OPEN_REPORTS]: undefined;
  }
}
