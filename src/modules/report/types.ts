import type { CarReport } from "@/api";
import type { GalleryRequest } from "@/modules/gallery/types";

export const REPORT_INIT = "Report/REPORT_INIT";
export const REPORT_OPEN = "Report/REPORT_OPEN";
export const REPORT_INIT_SUCCESS = "Report/REPORT_INIT_SUCCESS";
export const REPORT_INIT_FAILD = "Report/REPORT_INIT_FAILD";
export const REPORT_MISSING = "Report/REPORT_MISSING";
export const REPORT_CLOSE_BTN = "Report/REPORT_CLOSE_BTN";
export const REPORT_CLOSE = "Report/REPORT_CLOSE";
export const REPORT_OPEN_INFOCAR = "Report/REPORT_OPEN_INFOCAR";
export const REPORT_OPEN_GALLERY = "Report/REPORT_OPEN_GALLERY";

declare module "@/store/payloads" {
  interface Payloads {
    [REPORT_INIT]: undefined;
    [REPORT_INIT_SUCCESS]: CarReport;
    [REPORT_INIT_FAILD]: undefined;
    [REPORT_MISSING]: { id: number };
    [REPORT_OPEN]: { targetIdReport: number | string };
    [REPORT_CLOSE_BTN]: undefined;
    [REPORT_CLOSE]: undefined;
    [REPORT_OPEN_INFOCAR]: { uuid: string };
    [REPORT_OPEN_GALLERY]: GalleryRequest;
  }
}

declare module "@/store/types" {
  interface RootState {
    report: ReportSlice;
  }
}

export interface ReportSlice {
  reports: Record<string, CarReport>;
  targetIdReport: string | number;
  /** The id of which the server knows no report of this user. */
  missing?: number;
  /** Car uuid to the id of its report. */
  carReport: Record<string, number>;
}
