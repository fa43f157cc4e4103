import { randomBytes, randomUUID } from "node:crypto";
import type { Account, Accounts } from "./accounts";

const DAY_SECONDS = 24 * 60 * 60;

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
const now = () => Math.floor(Date.now() / 1000);

/** The tokens in use: a permanent one for each login and the short-lived ones that were bought with it. */
export function createSessions(accounts: Accounts) {
  const permanent = new Map<string, Account>();
  const passes = new Map<string, { account: Account; endsAt: number }>();
  let lifeSeconds = DAY_SECONDS;

  const whileHere = (account: Account | undefined) => (account && accounts.isHere(account) ? account : undefined);

  function issueJwt(account: Account): string {
    const iat = now();
    const exp = iat + lifeSeconds;
    const claims = encode({ sub: String(account.user.id), iat, exp });
    const jwt = [encode({ alg: "HS256", typ: "JWT" }), claims, randomBytes(32).toString("base64url")].join(".");
    passes.set(jwt, { account, endsAt: exp });
    return jwt;
  }

  function issueToken(account: Account): string {
    const token = randomUUID();
    permanent.set(token, account);
    return token;
  }

  return {
    issueJwt,
    issueToken,
    issueBoth: (account: Account) => ({ token: issueToken(account), jwt: issueJwt(account) }),
    findByToken: (token: string) => whileHere(permanent.get(token)),
    /** Whose session token this is; undefined once it is worn. */
    findAccount(jwt: string): Account | undefined {
      const pass = passes.get(jwt);
      return pass && pass.endsAt > now() ? whileHere(pass.account) : undefined;
    },
    /** 0 also ends those in use. */
    setLife(seconds: number) {
      lifeSeconds = seconds;
      if (seconds === 0) passes.clear();
    },
  };
}
