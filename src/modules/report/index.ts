import { CarReport } from "@/api";
import { dark, type Feature, laterCode, on, pop, push } from "@/feature";
import { map, number } from "@/library/Utils/shapes";
import { INFOCAR_REPORT_OPEN } from "@/modules/infocar/types";
import { REPORTS_OPEN_REPORT } from "@/modules/reports/types";
import { Navigation } from "@/services/Navigation";
import { report as reducer } from "./reducer";
import { REPORT_CLOSE, REPORT_CLOSE_BTN, REPORT_INIT, REPORT_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("reportActions");

const openFrom = (from: string) => push("report", { options: dark, properties: () => ({ from }) });

/** The history of one car. */
export const report = {
  actions: { report: actions },
  screens: { report: screen("ReportScreen") },
  personal: ["report"],
  slices: { report: reducer },
  stored: {
    report: { here: ["targetIdReport", "missing"], shapes: { reports: map(CarReport), carReport: map(number) } },
  },
  open: { report: { why: "phones hold it so: what registers say of cars" } },
  busy: [REPORT_INIT],
  nav: {
    [INFOCAR_REPORT_OPEN]: openFrom("cardAuto"),
    ...on([REPORT_OPEN, REPORTS_OPEN_REPORT], openFrom("")),
    [REPORT_CLOSE_BTN]: pop("report"),
    [REPORT_CLOSE]: () => void Navigation.popTo("infocar"),
  },
  links: { urlsReport: actions.onInitDeeplink },
} satisfies Feature;
