import { log } from "@/library/log";
import type { ActionOf, Payloads, RequestType } from "@/store/payloads";
import { watch } from "@/store/session";
import type { Operation } from "@/store/types";

type Success<T extends RequestType> = Extract<keyof Payloads, `${T}_SUCCESS`>;
/** Has to be said of types whose failure isn't written like most. */
type Failed<T extends RequestType> = `${T}_FAILD` extends keyof Payloads ? [] : ["_FAILED"];

/**
 * Loads something for the store, and tells it: with the type of the request, then with the same and `_SUCCESS` or `_FAILD`
 * behind it. A failure is nothing to a newer request that has taken its place. Resolves to whether it has come.
 */
export const ask =
  <T extends RequestType>(
    type: T,
    load: () => Promise<Payloads[Success<T>]>,
    ...[failed]: Failed<T>
  ): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewest = watch(getState, { isPublic: true, latest: type });
    const tell = (end: string, payload?: unknown) => dispatch({ type: type + end, payload } as ActionOf<RequestType>);
    tell("");
    try {
      tell("_SUCCESS", await load());
      return true;
    } catch (error) {
      log("@func", `${type} err`, error);
      if (isNewest()) tell(failed ?? "_FAILD");
      return false;
    }
  };
