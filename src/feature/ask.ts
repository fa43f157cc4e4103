import { isCancelled } from "@/api";
import { log } from "@/library/log";
import type { ActionOf, Payloads, RequestType } from "@/store/payloads";
import type { Operation } from "@/store/types";

type Success<T extends RequestType> = Extract<keyof Payloads, `${T}_SUCCESS`>;

/**
 * Loads something for the store, and tells it: with the type of the request, then with the same and `_SUCCESS` or `_FAILD`
 * behind it; nothing more when a newer request has taken its place. Resolves to whether it has come.
 */
export const ask =
  <T extends RequestType>(type: T, load: () => Promise<Payloads[Success<T>]>): Operation<Promise<boolean>> =>
  async (dispatch) => {
    const tell = (end: "" | "_SUCCESS" | "_FAILD", payload?: unknown) =>
      dispatch({ type: type + end, payload } as ActionOf<RequestType>);
    tell("");
    try {
      tell("_SUCCESS", await load());
      return true;
    } catch (error) {
      log("@func", `${type} err`, error);
      if (!isCancelled(error)) tell("_FAILD");
      return false;
    }
  };
