import { log } from "@/library/log";
import type { Action } from "@/store/types";

interface Waiting {
  id?: string;
  callback?: (() => unknown) | null;
}

/** What waits for a name, by its id, and for whom: a guest has no id yet, and may become anybody. */
const waiting = new Map<string | undefined, { userId?: number | string; callback(): unknown }>();

/** Runs at once for a user who has a name. */
export const setActionForSuccessEnterName: Action<Waiting> =
  ({ id, callback }) =>
  async (_dispatch, getState) => {
    log("@func", "entername.setActionForSuccessEnterName");
    if (typeof callback !== "function") return;
    const { given_name, id: userId } = getState().user;
    if (given_name) callback();
    else waiting.set(id, { userId, callback });
  };

export const clearActionForSuccessEnterName: Action = () => async () => waiting.clear();

/** What a user who has left was waiting for is dropped. */
export const runActionForSuccessEnterName: Action = () => async (_dispatch, getState) => {
  log("@func", "entername.runActionForSuccessEnterName");
  const due = [...waiting.values()];
  waiting.clear();
  const { id } = getState().user;
  for (const { userId, callback } of due) if (userId === undefined || userId === id) callback();
};
