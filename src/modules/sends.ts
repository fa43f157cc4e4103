import type { Action, InfoUrl } from "@/store/types";

/** What a link hands to the action that its route names. */
export interface Link {
  infoUrl: InfoUrl;
}

/** An action that sends one type and no more: most screens are opened by it. */
export function sends<P = Record<never, never>>(type: string, payload?: (params: P) => object): Action<P> {
  return (params) => async (dispatch) => {
    dispatch(payload ? { type, payload: payload(params) } : { type });
  };
}
