import { type Account, identityPeople } from "../data/accounts";
import { callerOf, endpoint, personal } from "../endpoint";
import { number, oneOf, optional, shaped, text } from "../input";
import { pageFor, returnsTo } from "../origin";
import { Refusal } from "../refusal";

const phoneSession = shaped({ id: text, state: text, source: oneOf("phone") });

/** As the user reads it: the app shows it as it comes. */
function describe({ user: { family_name, given_name, phone_number } }: Account) {
  const phone = phone_number.replace(/^7(\d{3})(\d{3})(\d\d)(\d\d)$/, "+7 ($1) $2-$3-$4");
  return { family_name, given_name, phone };
}

export const auth = {
  // Basic or extended.
  "/auth/startAuthSessionV3": endpoint({ auth_level: oneOf(1, 2) }, (_input, call) =>
    call.world.logins.startIdentityLogin(callerOf(call)),
  ),

  "/auth/startAuthSessionByPhoneV4": endpoint(
    { phone: text, captchaToken: optional(text) },
    ({ phone, captchaToken }, { world }) => world.logins.sendCode(phone, captchaToken),
  ),

  "/auth/getTokenByPhoneCodeV2": endpoint(
    { code: number, session_id: text, device_id: text },
    ({ code, session_id }, { world }) => {
      const phone = world.logins.checkCode(session_id, code);
      const account = world.accounts.findByPhone(phone) ?? world.accounts.create(phone);
      if (account.isOutdated) throw new Refusal(403, "OutdatedPhoneAuth");
      if (!account.isConfirmed) throw new Refusal(403, "AccountVerificationRequired", describe(account));
      world.logins.finish(phone);
      return world.sessions.issueBoth(account);
    },
  ),

  // The identity service hands out the account's hash as its code.
  "/auth/getTokenV2": endpoint(
    { code: text, session_id: text, state: text, redirect_uri: text, previous_session: optional(phoneSession) },
    ({ code, session_id, state, redirect_uri, previous_session }, { world, origin }) => {
      if (!returnsTo(pageFor(origin)).includes(redirect_uri)) throw new Refusal(400, "InvalidRedirect", redirect_uri);
      const person = identityPeople.find(({ kavo_id_hash }) => kavo_id_hash === code);
      const login = world.logins.findIdentityLogin(session_id, state);
      if (!person) throw new Refusal(404, "UserNotFound");
      login.hash = code;
      const known = world.accounts.findByIdentity(code);
      const { starter } = login;
      if (known && starter && known !== starter) throw new Refusal(409, "UserAlreadyExists");
      const account = known ?? starter ?? world.accounts.create("", person);
      Object.assign(account.user, person);
      if (previous_session) {
        const phone = world.logins.findPhone(previous_session.id, previous_session.state);
        if (account.user.phone_number !== phone) throw new Refusal(409, "AccountNotMatch");
        account.isConfirmed = true;
        world.logins.finish(phone);
      }
      return { token: world.sessions.issueToken(account) };
    },
  ),

  "/auth/authenticateByToken": endpoint({ token: text }, ({ token }, { world }) => {
    const account = world.sessions.findByToken(token);
    if (!account) throw new Refusal(401, "InvalidToken");
    return { jwt: world.sessions.issueJwt(account) };
  }),

  "/auth/recreateUserV2": endpoint(
    {
      session: phoneSession,
      device_id: optional(text),
      fingerprint_id: optional(text),
      user_agent: optional(text),
    },
    ({ session }, { world }) => {
      const phone = world.logins.findPhone(session.id, session.state);
      world.logins.finish(phone);
      return world.sessions.issueBoth(world.accounts.create(phone));
    },
  ),

  // The old account of the same person is given up for the caller's.
  "/auth/upgradeUserV2": personal(
    { session_id: text, state: text, device_id: optional(text), user_agent: optional(text) },
    ({ session_id, state }, account, { world }) => {
      const { hash } = world.logins.findIdentityLogin(session_id, state);
      if (!hash) throw new Refusal(400, "InvalidState");
      const old = world.accounts.findByIdentity(hash);
      if (old && old !== account) world.accounts.remove(old);
      Object.assign(
        account.user,
        identityPeople.find(({ kavo_id_hash }) => kavo_id_hash === hash),
      );
      return world.sessions.issueBoth(account);
    },
  ),

  "/captcha/getCaptchaImage": endpoint({ action: oneOf("auth_by_phone") }, (_input, { world }) =>
    world.logins.showCaptcha(),
  ),
  "/captcha/verifyCaptcha": endpoint({ id: text, input: text }, ({ id, input }, { world }) =>
    world.logins.solveCaptcha(id, input),
  ),
};
