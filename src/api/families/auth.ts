import { id, number, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";
import { connect, createAuthAPI } from "../clients";
import { answering, type Endpoint, type EndpointParams, given, ownParams, post, snakeParams } from "../endpoint";
import type { AuthLevel } from "../enums";
import { CANCELLED, type RequestResult } from "../result";

const filled: Shape<string> = (value) => text(value) || undefined;

/** Long-lived; it is exchanged for a new JWT. */
const Token = record({ token: filled });
const Jwt = record({ jwt: filled });
const Tokens = record({ token: filled, jwt: filled });
type Tokens = Of<typeof Tokens>;
type TokenName = keyof Tokens;

const STORED_AS = { token: ClientTokenType.Permanent, jwt: ClientTokenType.JWT };

/** Stores the named tokens of an answer, which has them all: a login without one of them has failed. */
async function keepTokens<Name extends TokenName>(
  result: RequestResult<Pick<Tokens, Name>>,
  names: Name[],
): Promise<RequestResult<Pick<Tokens, Name>>> {
  if (!result.ok) return result;
  for (const name of names) await SecureStorage.setItem(STORED_AS[name], result.data[name]);
  return result;
}

/**
 * A login that failed without an answer throws the response together with the request, without its tokens. One that took
 * so long that somebody else has signed in or out counts as cancelled.
 */
const signIn =
  <Params extends object, Name extends TokenName>(
    send: Endpoint<Params, Pick<Tokens, Name>>,
    ...names: Name[]
  ): Endpoint<Params, Pick<Tokens, Name>> =>
  async (params) => {
    const before = await SecureStorage.getItem(ClientTokenType.Permanent);
    const response = await send(params);
    if (!response.data) throw { response, params: withoutTokens(params) };
    const isOutdated = response.ok && before !== (await SecureStorage.getItem(ClientTokenType.Permanent));
    return isOutdated ? CANCELLED : keepTokens(response, names);
  };

const withoutTokens = (params: EndpointParams) =>
  Object.fromEntries(Object.entries(ownParams(params)).filter(([name]) => !/token/i.test(name)));

const AuthSession = record({ state: text, sessionId: text, clientId: text }, { nonce: text, scope: text });

const client = connect(createAuthAPI, "auth");

export const startAuthSessionV3: Endpoint<{ data: { authLevel: AuthLevel } }, Of<typeof AuthSession>> = answering(
  AuthSession,
  client.startAuthSessionV3,
);

export const startAuthSessionByPhoneV4 = answering(
  record({ session_id: text }, { state: text, next_attempt_in: number }),
  post<{ phone: string; captchaToken?: string }>("/auth/startAuthSessionByPhoneV4", {
    body: ({ phone, captchaToken }) => ({ phone, captchaToken }),
  }),
);

export const getTokenByPhoneCodeV2 = signIn(
  answering(
    Tokens,
    post<{ code: number; sessionId: string; deviceId: string }>("/auth/getTokenByPhoneCodeV2", {
      body: ({ code, sessionId, deviceId }) => ({ code, session_id: sessionId, device_id: deviceId }),
    }),
  ),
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

export const getToken = signIn(answering(Token, post<AuthCode>("/auth/getToken", { body: authCodeBody })), "token");

interface PhoneSession {
  id: string;
  state: string;
  source: string;
}

/** Stores nothing: it may be another account's than that of the user who is signed in. */
export const getTokenV2 = signIn(
  answering(
    Token,
    post<AuthCode & { previous_session?: PhoneSession }>("/auth/getTokenV2", {
      body: (params) => ({ ...authCodeBody(params), previous_session: given(params.previous_session) }),
    }),
  ),
);

const buyJwt = answering(Jwt, post("/auth/authenticateByToken", { body: ({ token }) => ({ token }), limit: 10_000 }));

/** The new JWT is stored only for the user that it was bought for: another one may be here by now. */
export const authenticateByToken: typeof buyJwt = async (params) => {
  if (!params.token) return { ok: false };
  const result = await buyJwt(params);
  const isHere = params.token === (await SecureStorage.getItem(ClientTokenType.Permanent));
  return isHere ? keepTokens(result, ["jwt"]) : result;
};

interface Recreation {
  sessionId: string;
  state: string;
  source: string;
  device_id?: string;
  fingerprint_id?: string;
  user_agent?: string;
}

export const recreateUserV2 = signIn(
  answering(
    Tokens,
    post<Recreation>("/auth/recreateUserV2", {
      body: ({ sessionId, state, source, device_id, fingerprint_id, user_agent }) => ({
        session: { id: sessionId, state, source },
        device_id,
        fingerprint_id,
        user_agent,
      }),
    }),
  ),
  "token",
  "jwt",
);

export const upgradeUserV2 = signIn(
  answering(
    Tokens,
    post<{ sessionId: string; state: string; deviceId?: string; userAgent?: string }>("/auth/upgradeUserV2", {
      body: snakeParams,
      jwt: "always",
    }),
  ),
  "token",
  "jwt",
);

export const getCaptchaImage = answering(
  record({ id: text, content: text }),
  post("/captcha/getCaptchaImage", { body: () => ({ action: "auth_by_phone" }) }),
);

export const verifyCaptcha = answering(
  record({ token: filled }, { expire_at: id }),
  post<{ id: string; input: string }>("/captcha/verifyCaptcha", { body: ({ id, input }) => ({ id, input }) }),
);

/** Answers without a request. */
export const lifetoken: Endpoint<object, object> = async () => ({ ok: true, data: {} });
