import type { Action, InfoUrl } from "@/store/types";

type Nothing = Record<never, never>;

/** What a link hands to the action that its route names. */
export interface Link {
  infoUrl: InfoUrl;
}

/** An action whose feature is still to come: it does nothing and gives the answer that its callers need. */
export function later<P = Nothing>(): Action<P>;
export function later<P, R>(answer: R): Action<P, Promise<R>>;
export function later(answer?: unknown): Action<unknown, Promise<unknown>> {
  return () => async () => answer;
}

/** An action that sends one type and no more: most screens are opened by it. */
export function sends<P = Nothing>(type: string, payload?: (params: P) => object): Action<P> {
  return (params) => async (dispatch) => {
    dispatch(payload ? { type, payload: payload(params) } : { type });
  };
}
