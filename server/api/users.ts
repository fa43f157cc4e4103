import { productSettings } from "@/platform/productSettings";
import type { Account } from "../data/accounts";
import { callerOf, checkUser, type Endpoint, endpoint, type Family, personal } from "../endpoint";
import { anything, flag, id, list, number, oneOf, optional, type Rule, record, shaped, text } from "../input";
import { Refusal } from "../refusal";

const device = { user_id: optional(id), device_id: text, device_token: text };

const EDITABLE = ["users.given_name.self.set", "users.family_name.self.set", "users.middle_name.self.set"];

/** The time on the device, with its distance from Greenwich. */
const localTime: Rule<string> = (value): value is string =>
  text(value) && /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/.test(value);

/** How far a place is from Greenwich at a time: "+03:00". */
function offsetIn(timeZone: string, time: string): string {
  const parts = new Intl.DateTimeFormat("en", { timeZone, timeZoneName: "longOffset" }).formatToParts(new Date(time));
  return parts.find(({ type }) => type === "timeZoneName")?.value.slice(3) || "+00:00";
}

/** Ids that came from the identity service's side are texts. */
const describe = ({ user }: Account) => ({ ...user, id: user.kavo_id_hash ? String(user.id) : user.id });

const versioned: Record<string, Endpoint> = {
  "/users/getUserByID": personal({ view: oneOf(1, 2) }, (_input, account) => ({ user: describe(account) })),
  "/users/updateUserGeo": personal(
    { ip: optional(text), timezone: text, current_time: localTime },
    ({ timezone, current_time }) => {
      if (offsetIn(timezone, current_time) !== current_time.slice(-6)) throw new Refusal(400, "InvalidTimezone");
    },
  ),
  "/users/updateUserInfo": personal(
    {
      info: shaped({ given_name: optional(text), family_name: optional(text), middle_name: optional(text) }),
    },
    ({ info }, { user }) => {
      Object.assign(user, info);
    },
  ),
  "/users/unregisterDevice": personal(device, ({ user_id }, account) => checkUser(account, user_id)),
};

const bothVersions: Family = Object.fromEntries(
  Object.entries(versioned).flatMap(([path, handle]) => [
    [path, handle],
    [`${path}V2`, handle],
  ]),
);

export const users: Family = {
  ...bothVersions,

  "/users/getUserSettingsV2": personal({}, (_input, { allowsMarketing }) => ({
    settings: { is_marketing_activity_allowed: allowsMarketing },
  })),
  "/users/updateUserSettingsV2": personal(
    { settings: shaped({ is_marketing_activity_allowed: flag }) },
    ({ settings }, account) => {
      account.allowsMarketing = settings.is_marketing_activity_allowed;
    },
  ),
  "/users/deleteUserV2": personal({}, (_input, account, { world }) => world.accounts.remove(account)),

  "/sendhub/addDevice": endpoint(
    { ...device, device_type: text, token_provider: oneOf("hpk_v1", "") },
    ({ user_id }, call) => checkUser(callerOf(call), user_id),
  ),
  "/sendhub/disableDevice": personal(device, ({ user_id }, account) => checkUser(account, user_id)),

  /** A name that the identity service vouches for can't be changed here. Of actions that it doesn't know it tells nothing. */
  "/checkpoint/multipleCheckAccess": personal(
    { check_actions: list(shaped({ action: text })) },
    ({ check_actions }, { user }) =>
      Object.fromEntries(
        check_actions
          .filter(({ action }) => EDITABLE.includes(action))
          .map(({ action }) => [action, { allow: !user.kavo_id_hash }]),
      ),
  ),

  "/tabnumbers/canAddTabNumber": endpoint({ device_id: text }, ({ device_id }, { world }) => ({
    // Left out, it says no.
    can_add_tab_number: !world.employeeNumbers.has(device_id) || undefined,
  })),
  "/tabnumbers/addTabNumber": endpoint({ number: text, device_id: text }, ({ number, device_id }, { world }) => {
    world.employeeNumbers.set(device_id, number);
  }),

  [`/huginn/users/3/web_requests/73/${productSettings.feedbackHook}`]: endpoint(
    {
      email: optional(text),
      message: optional(text),
      rating: optional(number),
      device_info: anything,
      environment: oneOf("prod", "stage"),
      type: oneOf("review", "error"),
      config: record,
    },
    () => ({}),
  ),
};
