import { log } from "@/library/log";
import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import { watch } from "@/store/session";
import type { Operation } from "@/store/types";

/** Some types have `_START` at their end. */
type Request<T> = T extends `${infer Name}_START` ? Name : T & string;
type Success<T> = Extract<keyof Payloads, `${Request<T>}_SUCCESS`>;
/** Has to be given for types whose failure ends with `_FAILED`: most end with `_FAILD`. */
type Failed<T> = `${Request<T>}_FAILD` extends keyof Payloads ? [] : ["_FAILED"];

/**
 * Loads something for the store, and tells it: with the type of the request, then with the same and `_SUCCESS` or `_FAILD`
 * behind it. Once a newer request has taken its place, its failure isn't told, and its answer doesn't end the wait for the
 * newer one. Resolves to whether it has come.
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
