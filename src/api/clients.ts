import { apiOrigin } from "./endpoint";
import { type RequestOptions, request } from "./request";
import type { RequestResult, RequestSuccess } from "./result";
import { transformRequestData, transformResponseData } from "./transform";

interface ProtoRequest extends Omit<RequestOptions, "body"> {
  data?: unknown;
}

/** How the generated clients reach the server: it throws a failed result. */
export async function protoFetch(
  url: string,
  { data, method = "POST", ...others }: ProtoRequest,
): Promise<RequestSuccess<unknown>> {
  const result = await request(url, { ...others, method, body: data ? JSON.stringify(data) : undefined });
  if (result.ok) return result;
  throw result;
}

type Fetch = (url: string, request: ProtoRequest) => Promise<unknown>;

interface ClientOptions {
  changeEndpoint?(path: string): string;
  transformRequestData?(data: unknown): unknown;
  transformResponseData?<Converted>(result: unknown): Converted;
}

interface ClientCall {
  data?: unknown;
  options?: Omit<ProtoRequest, "data">;
}
/** The answer comes with keys in camelCase. */
type ClientMethod = (call?: ClientCall) => Promise<RequestResult>;

export const defaultTransformRequestData = (data: unknown): unknown => data && transformRequestData(data);

export const defaultTransformResponseData = <Converted>(result: unknown): Converted =>
  transformResponseData<Converted>(result);

/** Makes the factory of one server family's client, which has the same kind of method for each name. */
const defineClient =
  <const Name extends string>(...names: Name[]) =>
  (base: string | (() => string), fetch: Fetch, options: ClientOptions = {}): Record<Name, ClientMethod> => {
    const {
      changeEndpoint = (path) => path,
      transformRequestData: toRequest = defaultTransformRequestData,
      transformResponseData: toAnswer = defaultTransformResponseData,
    } = options;
    const method =
      (name: Name): ClientMethod =>
      async (call = {}) => {
        const origin = typeof base === "function" ? base() : base;
        const url = origin + changeEndpoint(`/${name}`);
        return toAnswer(await fetch(url, { data: toRequest(call.data), method: "POST", ...call.options }));
      };
    // Object.fromEntries loses the names from the type.
    return Object.fromEntries(names.map((name) => [name, method(name)])) as Record<Name, ClientMethod>;
  };

/** A family's client at the address that the configuration has at the time of each call. */
export const connect = <Client>(create: (base: () => string, fetch: Fetch) => Client, family: string): Client =>
  create(() => `${apiOrigin()}/${family}`, protoFetch);

export const createAuthAPI = defineClient(
  "startAuthSession",
  "startAuthSessionV3",
  "startAuthSessionByPhoneWithCaptcha",
  "startAuthSessionByPhoneWithCaptchaV2",
  "getToken",
  "getTokenByPhoneCode",
  "authenticateByToken",
  "authenticateByDeviceID",
  "authenticateByLoginPassword",
  "authenticateByEmailPassword",
  "oauth2GetAuthUri",
  "oauth2AuthByCode",
  "upgradeUser",
  "recreateUser",
  "getTokenByUser",
);

export const createCarFeedbackAPI = defineClient("createCarComplaint", "getComplaintReasons");

export const createCheckpointApi = defineClient("checkAccess", "multipleCheckAccess");

export const createCreditOffers = defineClient(
  "checkCreditOffersForErrors",
  "syncCreditOffers",
  "getLastSyncData",
  "getLoanOffersBackoffice",
  "getLoanCalculator",
);

export const createCredits = defineClient(
  "createClientCreditRequest",
  "createBackofficeClientCreditRequest",
  "createCreditRequestFinara",
  "createBackOfficeCreditRequestFinara",
  "createCreditRequestKavocredit",
  "getCreditRequestStatus",
  "getCredits",
  "createCreditLeads",
  "tagCreditLead",
  "checkCreditLeadApplication",
  "saveLeadPersonalInfo",
  "getClientSecondCallInfo",
);

export const createGeoAPI = defineClient("getCurrentCity");

export const createPaymentsAPI = defineClient(
  "createPayment",
  "getPaymentByID",
  "listPayments",
  "getPosHistory",
  "getPaymentsForPOSNotifications",
);

export const createServices = defineClient(
  "getServices",
  "getServiceByID",
  "getServicesByAlias",
  "getQuota",
  "confirmPayment",
  "writeOff",
  "confirmWriteOff",
  "cancelWriteOff",
  "makePaymentByOrderID",
  "makePaymentV2",
  "makePOSCreditApplication",
  "getCreditApplicationStatus",
  "createOrder",
  "getShortOrderInfo",
);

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
