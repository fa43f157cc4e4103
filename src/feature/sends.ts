import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import type { Action, InfoUrl } from "@/store/types";

/** What a link hands to the action that its route names. */
export interface Link {
  infoUrl: InfoUrl;
}

/** An action that sends one type and no more: most screens are opened by it. */
export const sends =
  <T extends ActionType, P = Record<never, never>>(type: T, payload?: (params: P) => Payloads[T]): Action<P> =>
  (params) =>
  async (dispatch) => {
    // Both come from one declaration, which the compiler can't see while the type is open.
    dispatch({ type, payload: payload?.(params) } as ActionOf<T>);
  };

/** A parameter of a link as a text: the query turns "57" and "false" into data. */
export const linkText = ({ infoUrl }: Link, name: string): string | undefined => {
  const value = infoUrl.parameters[name];
  return value === undefined || value === null ? undefined : String(value);
};
