import { type Endpoint, post } from "../endpoint";
import { transformRequestData } from "../transform";

/** Newer events wait for the running request, and on some phones a dead connection never times out by itself. */
const GIVE_UP_MS = 60_000;

const report = <Body extends object>(path: string): Endpoint<{ body: Body }, unknown> => {
  const send = post<{ body: Body }>(path, {
    body: ({ body }) => transformRequestData(body),
    isCancellable: true,
    keepalive: true,
  });
  return async (params) => {
    // In place of the one from `RestV2`: a newer post must not cancel this one.
    const controller = new AbortController();
    const timer = setTimeout(() => controller.abort(), GIVE_UP_MS);
    try {
      return await send({ ...params, controller });
    } finally {
      clearTimeout(timer);
    }
  };
};

export const clickstreamAddEvents = report<{ events: object[] }>("/clickstream/addEvents");
export const clickstreamAddEvent = report<object>("/clickstream/addEvent");
export const clickstreamLinkDeviceWithSubject = report<{ deviceId: string; subjectId?: string }>(
  "/clickstream/linkDeviceWithSubject",
);
