import type { GetState } from "./types";

/**
 * Tells whether the same user is still here: what was begun for one must not reach another. Requests that carry tokens
 * look after that themselves.
 */
export function watchUser(getState: GetState): () => boolean {
  const read = () => ({ isAuth: getState().options.isAuth, id: getState().user.id });
  const before = read();
  return () => {
    const now = read();
    // Who a user is may be known only a while after he has signed in.
    const isSameId = now.id === before.id || now.id === undefined || before.id === undefined;
    return now.isAuth === before.isAuth && isSameId;
  };
}
