import { type Endpoint, post } from "../endpoint";
import { transformRequestData } from "../transform";

const report = <Body extends object>(path: string): Endpoint<{ body: Body }, unknown> =>
  post<{ body: Body }>(path, { body: ({ body }) => transformRequestData(body) });

export const clickstreamAddEvents = report<{ events: object[] }>("/clickstream/addEvents");
export const clickstreamAddEvent = report<object>("/clickstream/addEvent");
export const clickstreamLinkDeviceWithSubject = report<{ deviceId: string; subjectId?: string }>(
  "/clickstream/linkDeviceWithSubject",
);
