import { log } from "@/library/log";
import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import { watch } from "@/store/session";
import type { Operation } from "@/store/types";

/** Some types say at their end that they begin one. */
type Request<T> = T extends `${infer Name}_START` ? Name : T & string;
type Success<T> = Extract<keyof Payloads, `${Request<T>}_SUCCESS`>;
/** Has to be said of types whose failure isn't written like most. */
type Failed<T> = `${Request<T>}_FAILD` extends keyof Payloads ? [] : ["_FAILED"];

/**
 * Loads something for the store, and tells it: with the type of the request, then with the same and `_SUCCESS` or `_FAILD`
 * behind it. To a newer request that has taken its place a failure is nothing, and an answer doesn't end the wait for its
 * own. Resolves to whether it has come.
 */
export const ask =
  <T extends ActionType>(
    type: T,
    load: () => Promise<Payloads[Success<T>]>,
    ...[failed]: Failed<T>
  ): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewest = watch(getState, { isPublic: true, latest: type });
    const tell = (end: string, payload?: unknown) =>
      dispatch({ type: type.replace(/_START$|$/, end), payload, isOverdue: !isNewest() } as ActionOf<ActionType>);
    dispatch({ type } as ActionOf<T>);
    try {
      tell("_SUCCESS", await load());
      return true;
    } catch (error) {
      log("@func", `${type} err`, error);
      if (isNewest()) tell(failed ?? "_FAILD");
      return false;
    }
  };
