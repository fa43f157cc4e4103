import type { Account } from "./data/accounts";
import type { World } from "./data/world";
import { type Input, readInput, type Shape } from "./input";
import type { UploadedFile } from "./multipart";
import { Refusal } from "./refusal";

export interface Call {
  world: World;
  /** The session token of the caller, "" for a guest. */
  token: string;
  /** The address by which the caller reached the server. */
  origin: string;
  files: UploadedFile[];
}

export type Endpoint = (body: unknown, call: Call) => unknown;

/** The endpoints of one server family: path → handler. */
export type Family = Record<string, Endpoint>;

/** An endpoint that gets its checked input; what it returns is the payload of the answer. */
export function endpoint<S extends Shape, Output>(
  shape: S,
  handle: (input: Input<S>, call: Call) => Output,
): (body: unknown, call: Call) => Output {
  return (body, call) => handle(readInput(shape, body), call);
}

/** An endpoint that has no business with who calls: a session token isn't for it. */
export const anonymous: typeof endpoint = (shape, handle) =>
  endpoint(shape, (input, call) => {
    if (call.token) throw new Refusal(400, "UnexpectedAuthorization");
    return handle(input, call);
  });

/** The signed-in caller; undefined for a guest and for a worn token. */
export const callerOf = ({ world, token }: Call): Account | undefined => world.sessions.findAccount(token);

/** Whoever names a user in a call names himself. */
export function checkUser(account: Account | undefined, userId?: number | string) {
  if (userId !== undefined && String(userId) !== String(account?.user.id)) throw new Refusal(403, "PermissionDenied");
}

/** An endpoint for signed-in users only. */
export function personal<S extends Shape, Output>(
  shape: S,
  handle: (input: Input<S>, account: Account, call: Call) => Output,
): (body: unknown, call: Call) => Output {
  return (body, call) => {
    const account = callerOf(call);
    if (!account) throw new Refusal(401, "Unauthenticated");
    return handle(readInput(shape, body), account, call);
  };
}
