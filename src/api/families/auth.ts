import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import { connect, createAuthAPI } from "../clients";
import { type Endpoint, type EndpointParams, given, ownParams, post, snakeParams } from "../endpoint";
import type { AuthLevel } from "../enums";
import type { Id } from "../records";
import type { RequestFailure, RequestResult } from "../result";

interface Tokens {
  /** Long-lived; it is exchanged for a new JWT. */
  token: string;
  jwt: string;
}
type TokenName = keyof Tokens;

const STORED_AS = { token: ClientTokenType.Permanent, jwt: ClientTokenType.JWT };

/** Stores the named tokens of an answer. If one of them is missing, the login has failed and nothing is stored. */
async function keepTokens<Name extends TokenName>(
  result: RequestResult<Pick<Tokens, Name> & RequestFailure["data"]>,
  names: Name[],
): Promise<RequestResult<Pick<Tokens, Name>>> {
  if (!result.ok) return result;
  const { data } = result;
  if (!names.every((name) => data[name])) return { ok: false, data };
  for (const name of names) await SecureStorage.setItem(STORED_AS[name], data[name]);
  return result;
}

/** A login that failed without an answer throws the response together with the request, without its tokens. */
const signIn =
  <Params extends object, Name extends TokenName>(
    send: Endpoint<Params, Pick<Tokens, Name>>,
    ...names: Name[]
  ): Endpoint<Params, Pick<Tokens, Name>> =>
  async (params) => {
    const response = await send(params);
    if (!response.data) throw { response, params: withoutTokens(params) };
    return keepTokens(response, names);
  };

const withoutTokens = (params: EndpointParams) =>
  Object.fromEntries(Object.entries(ownParams(params)).filter(([name]) => !/token/i.test(name)));

interface AuthSession {
  state: string;
  sessionId: string;
  nonce: string;
  clientId: string;
  scope: string;
}

const client = connect(createAuthAPI, "auth");

export const startAuthSessionV3: Endpoint<{ data: { authLevel: AuthLevel } }, AuthSession> = client.startAuthSessionV3;

export const startAuthSessionByPhoneV4 = post<
  { phone: string; captchaToken?: string },
  { state: string; session_id: string; next_attempt_in?: number }
>("/auth/startAuthSessionByPhoneV4", { body: ({ phone, captchaToken }) => ({ phone, captchaToken }) });

export const getTokenByPhoneCodeV2 = signIn(
  post<{ code: string; sessionId: string; deviceId: string }, Tokens>("/auth/getTokenByPhoneCodeV2", {
    body: ({ code, sessionId, deviceId }) => ({ code, session_id: sessionId, device_id: deviceId }),
  }),
  "token",
  "jwt",
);

interface AuthCode {
  authCode: string;
  sessionId: string;
  state: string;
  redirectUrl: string;
}
const authCodeBody = ({ authCode, sessionId, state, redirectUrl }: AuthCode) => ({
  code: authCode,
  session_id: sessionId,
  state,
  redirect_uri: redirectUrl,
});

export const getToken = signIn(
  post<AuthCode, Pick<Tokens, "token">>("/auth/getToken", { body: authCodeBody }),
  "token",
);

interface PhoneSession {
  id: string;
  state: string;
  source: string;
}

export const getTokenV2 = signIn(
  post<AuthCode & { previous_session?: PhoneSession }, Pick<Tokens, "token">>("/auth/getTokenV2", {
    body: (params) => ({ ...authCodeBody(params), previous_session: given(params.previous_session) }),
  }),
  "token",
);

const buyJwt = post<object, Pick<Tokens, "jwt">>("/auth/authenticateByToken", { body: ({ token }) => ({ token }) });

export const authenticateByToken: typeof buyJwt = async (params) => keepTokens(await buyJwt(params), ["jwt"]);

interface Recreation {
  sessionId: string;
  state: string;
  source: string;
  device_id?: string;
  fingerprint_id?: string;
  user_agent?: string;
}

export const recreateUserV2 = signIn(
  post<Recreation, Tokens>("/auth/recreateUserV2", {
    body: ({ sessionId, state, source, device_id, fingerprint_id, user_agent }) => ({
      session: { id: sessionId, state, source },
      device_id,
      fingerprint_id,
      user_agent,
    }),
  }),
  "token",
  "jwt",
);

export const upgradeUserV2 = signIn(
  post<{ sessionId: string; state: string; deviceId?: string; userAgent?: string }, Tokens>("/auth/upgradeUserV2", {
    body: snakeParams,
    jwt: "always",
  }),
  "token",
  "jwt",
);

export const getCaptchaImage = post<object, { id: string; content: string }>("/captcha/getCaptchaImage", {
  body: () => ({ action: "auth_by_phone" }),
});

export const verifyCaptcha = post<{ id: string; input: string }, { token: string; expire_at?: Id }>(
  "/captcha/verifyCaptcha",
  { body: ({ id, input }) => ({ id, input }) },
);

/** Answers without a request. */
export const lifetoken: Endpoint<object, object> = async () => ({ ok: true, data: {} });
