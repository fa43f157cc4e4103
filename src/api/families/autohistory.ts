import { given, JSON_UTF8, post } from "../endpoint";
import type { CarReport, Id } from "../records";

export const getUserReports = post<object, { reports: CarReport[] }>("/autohistory/getUserReports", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: () => ({}),
});

export const getUserReport = post<{ report_id: Id }, CarReport>("/autohistory/getUserReport", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: ({ report_id }) => ({ report_id }),
});

export const getCarReport = post<{ uuid?: string }, CarReport>("/autohistory/getCarReport", {
  body: ({ uuid }) => ({ uuid: given(uuid) }),
});
