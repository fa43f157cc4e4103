import { perUser } from "@/store/memory";
import type { Action } from "@/store/types";

interface Waiting {
  id?: string;
  callback?: (() => unknown) | null;
}

/** What waits for a name, by its id. */
const waiting = perUser(() => new Map<string | undefined, () => unknown>());

/** Runs at once for a user who has a name. */
export const setActionForSuccessEnterName: Action<Waiting> =
  ({ id, callback }) =>
  async (_dispatch, getState) => {
    if (typeof callback !== "function") return;
    if (getState().user.given_name) callback();
    else waiting().set(id, callback);
  };

export const clearActionForSuccessEnterName: Action = () => async () => waiting().clear();

export const runActionForSuccessEnterName: Action = () => async () => {
  const due = [...waiting().values()];
  waiting().clear();
  for (const callback of due) callback();
};
