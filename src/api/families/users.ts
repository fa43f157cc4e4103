import { flag, map, type Of, or, record } from "@/library/Utils/shapes";
import { productSettings } from "@/platform/productSettings";
import { Config } from "@/services/Config";
import { connect, createCheckpointApi, createUsersAPI } from "../clients";
import { answering, bearer, type Endpoint, given, JSON_UTF8, post, snakeParams } from "../endpoint";
import type { UserView } from "../enums";
import { type Id, User } from "../records";
import { request } from "../request";
import { transformRequestData } from "../transform";

const versioned = (path: string) => () => (Config.config.boolean.isNewUsersV2 ? `${path}V2` : path);

export const getUserByID = answering(
  record({ user: User }),
  post<{ view: UserView }>(versioned("/users/getUserByID"), {
    contentType: JSON_UTF8,
    jwt: "always",
    body: snakeParams,
  }),
);

interface PushDevice {
  userId?: Id;
  deviceId: string;
  deviceToken: string;
}

export const addDevice = post<PushDevice & { deviceType: string; tokenProvider: string }>("/sendhub/addDevice", {
  contentType: JSON_UTF8,
  jwt: "ifAny",
  body: snakeParams,
});

const change = <Params extends object>(path: string): Endpoint<Params, unknown> =>
  post<Params>(versioned(path), { contentType: JSON_UTF8, jwt: "always", isCamelCase: true, body: snakeParams });

export const unregisterDevice = change<PushDevice>("/users/unregisterDevice");
export const updateUserGeo = change<{ ip?: string; timezone: string; currentTime: string }>("/users/updateUserGeo");
export const updateUserInfo = change<{ info: { givenName?: string; familyName?: string; middleName?: string } }>(
  "/users/updateUserInfo",
);

const UserSettings = record({}, { isMarketingActivityAllowed: flag });

export const getUserSettingsV2 = answering(
  record({ settings: UserSettings }),
  post("/users/getUserSettingsV2", { jwt: "always", isCamelCase: true }),
);

export const updateUserSettingsV2 = post<{ settings: Of<typeof UserSettings> }>("/users/updateUserSettingsV2", {
  jwt: "always",
  body: (params) => transformRequestData({ settings: params.settings }),
});

export const deleteUserV2 = post("/users/deleteUserV2", { jwt: "always" });

interface Feedback {
  email?: string;
  description?: string;
  rating?: number;
  device_info: unknown;
  environment: "prod" | "stage";
  type: "review" | "error";
  config?: object;
}

export const feedback = post<Feedback>(`/huginn/users/3/web_requests/73/${productSettings.feedbackHook}`, {
  contentType: JSON_UTF8,
  body: ({ email, description, rating, device_info, environment, type, config = {} }) => ({
    email: given(email),
    message: description,
    rating: given(rating),
    device_info,
    environment,
    type,
    config,
  }),
});

export const getUserPermissions: Endpoint<{ data?: object }, unknown> = connect(
  createUsersAPI,
  "users",
).getUserPermissions;

/** The keys are the names of the actions in camelCase. */
const Access = map(record({}, { allow: flag }));

export const multipleCheckAccess: Endpoint<
  { data: { checkActions: { action: string }[] } },
  Partial<Of<typeof Access>>
> = answering(Access, connect(createCheckpointApi, "checkpoint").multipleCheckAccess);

export const canAddTabNumber = answering(
  record({ can_add_tab_number: or(flag, false) }),
  post<{ deviceId: string }>("/tabnumbers/canAddTabNumber", { body: ({ deviceId }) => ({ device_id: deviceId }) }),
);

export const addTabNumber = post<{ number: string; deviceId: string }>("/tabnumbers/addTabNumber", {
  body: ({ number, deviceId }) => ({ number, device_id: deviceId }),
});

/** Signed with the permanent token, which the caller passes itself. */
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

export const disableDevicePush = post<{ userId: Id; deviceId: string; deviceToken: string }>("/sendhub/disableDevice", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: ({ userId, deviceId, deviceToken }) => ({ user_id: userId, device_id: deviceId, device_token: deviceToken }),
});
