import type { UserRecord, UserSlice } from "@/store/slices";

export const ENTER_NAME_OPEN = "EnterName/ENTER_NAME_OPEN";
export const ENTER_NAME_CLOSE = "EnterName/ENTER_NAME_CLOSE";
export const ENTER_NAME_SET_USER_INFO = "EnterName/ENTER_NAME_SET_USER_INFO";
export const ENTERNAME_LOAD_USER_SETTINGS = "EnterName/ENTERNAME_LOAD_USER_SETTINGS";
export const ENTERNAME_LOAD_USER_SETTINGS_SUCCESS = "EnterName/ENTERNAME_LOAD_USER_SETTINGS_SUCCESS";
export const ENTERNAME_LOAD_USER_SETTINGS_FAILED = "EnterName/ENTERNAME_LOAD_USER_SETTINGS_FAILED";
export const ENTERNAME_DEACTIVATE_ACCOUNT = "EnterName/ENTERNAME_DEACTIVATE_ACCOUNT";
export const ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS = "EnterName/ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS";
export const ENTERNAME_DEACTIVATE_ACCOUNT_FAILED = "EnterName/ENTERNAME_DEACTIVATE_ACCOUNT_FAILED";

declare module "@/store/payloads" {
  interface Payloads {
    [ENTER_NAME_OPEN]:
      | { onSuccess?(): void; onClose?(): void; dismissClose?: boolean; isFirstShow?: boolean; required?: boolean }
      | undefined;
    [ENTER_NAME_CLOSE]: undefined;
    [ENTER_NAME_SET_USER_INFO]: { user?: UserRecord };
    [ENTERNAME_LOAD_USER_SETTINGS]: undefined;
    [ENTERNAME_LOAD_USER_SETTINGS_SUCCESS]: Pick<UserSlice, "settings">;
    [ENTERNAME_LOAD_USER_SETTINGS_FAILED]: undefined;
    [ENTERNAME_DEACTIVATE_ACCOUNT]: undefined;
    [ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS]: undefined;
    [ENTERNAME_DEACTIVATE_ACCOUNT_FAILED]: undefined;
  }
}
