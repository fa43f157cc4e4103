import { defineClient } from "./frame";

export enum Gender {
  MALE = 0,
  FEMALE = 1,
}

export enum PhoneSource {
  UNKNOWN = 0,
  DIRECT = 1,
  KAVO_ID = 2,
  FINARA = 3,
}

export enum UserView {
  USER_VIEW_UNSPECIFIED = 0,
  BASIC = 1,
  FULL = 2,
}

export enum UserStatus {
  UNSPECIFIED = 0,
  PENDING = 1,
  ACTIVE = 2,
  SUSPENDED = 3,
  DELETED = 4,
}

export const createUsersAPI = defineClient(
  "getUserByID",
  "getUsersByIDs",
  "getUserByKavoID",
  "getUserByGoogleId",
  "getUserByDeviceID",
  "getUserByInn",
  "getUserByLoginPassword",
  "getUserByEmailPassword",
  "getGoogleUsers",
  "getSegmentUserIDs",
  "createUser",
  "createAnonUser",
  "updateUser",
  "deleteUser",
  "upgradeUser",
  "activateUser",
  "deactivateUser",
  "registerDevice",
  "unregisterDevice",
  "sendPush",
  "getUserPermissions",
  "updateUserGeo",
  "updateUserInfo",
  "preparePhone",
  "createUserPhone",
  "updateUserPhone",
  "getUserPhones",
  "deactivateUserPhones",
  "syncSupportUsers",
  "getUserFullNameByIDs",
  "getUserGeo",
  "getUsersInsuranceManagers",
  "getManagers",
  "getEmployeeIDsCanBeLeader",
  "getUserByPhone",
  "getPrivileges",
  "getTimezones",
  "getUserByEmail",
  "getUsersByEmails",
  "sendPasswordRecovery",
  "recoverPassword",
  "sendPartnerPasswordSetEmail",
  "sendLeadproviderConfirmationEmail",
  "getUserSettings",
  "updateUserSettings",
);
