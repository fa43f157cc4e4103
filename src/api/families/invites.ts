import { bearer, type Endpoint } from "../endpoint";
import { request } from "../request";

/** Signed with the permanent token, which the caller hands in itself. */
export const inviteCode: Endpoint<{ code: string; deviceId: string; tokenPerma: string }, unknown> = ({
  UrlHost,
  code,
  deviceId,
  tokenPerma,
}) =>
  request(`${UrlHost}/invites/verify`, {
    method: "POST",
    headers: bearer(tokenPerma),
    body: JSON.stringify({ code, device_id: deviceId }),
  });
