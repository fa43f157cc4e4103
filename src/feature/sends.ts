import { text } from "@/library/Utils/shapes";
import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import type { Action, InfoUrl } from "@/store/types";

/** The parameters of an action that opens a link. */
export interface Link {
  infoUrl: InfoUrl;
}

/** What it sends is part of its type: else the groups of two features that only open and close would be one to the compiler. */
type Sending<T, P> = Action<P> & { sends?: T };

/** An action that only dispatches one type: most screens are opened by one. */
export const sends =
  <T extends ActionType, P = Record<never, never>>(
    type: T,
    ...[payload]: undefined extends Payloads[T]
      ? [payload?: (params: P) => Payloads[T]]
      : [payload: (params: P) => Payloads[T]]
  ): Sending<T, P> =>
  (params) =>
  async (dispatch) => {
    // The type and its payload are declared together, which the compiler can't see while `T` is generic.
    dispatch({ type, payload: payload?.(params) } as ActionOf<T>);
  };

/** A parameter of a link as a text: reading the query has turned "57" and "false" into data. */
export const linkText = ({ infoUrl }: Link, name: string): string | undefined => {
  const value = infoUrl.parameters[name];
  return typeof value === "boolean" ? String(value) : text(value);
};
