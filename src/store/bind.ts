import type { ComponentType } from "react";
import { connect } from "react-redux";
import { getMethods, type MethodRegistry, registerGroupMethods } from "./methods";
import type { ActionGroup, Dispatch, Operation, RootState } from "./types";

type Given<A extends unknown[]> = A extends [...infer G, MethodRegistry] ? G : A;

type Bound<M> = M extends (...args: infer A) => Operation<infer R>
  ? Given<A> extends [infer P]
    ? Record<never, never> extends P
      ? (params?: P) => R
      : (params: P) => R
    : (...given: Given<A>) => R
  : never;

/** A group as its screen gets it: each method dispatches its action, and needs no registry. */
export type BoundGroup<G> = { [name in keyof G]: Bound<G[name]> };

/** Everything that `bind` gives to a screen. */
export type BoundProps<S, G> = S & BoundGroup<G>;

export const runMethod =
  (dispatch: Dispatch, method: ActionGroup[string]) =>
  (...given: unknown[]): unknown => {
    const operation: Operation = Reflect.apply(method, undefined, [...(given.length > 0 ? given : [{}]), getMethods()]);
    return dispatch(operation);
  };

type Declared<G> = {
  [name in keyof MethodRegistry]: G extends MethodRegistry[name] ? name : never;
}[keyof MethodRegistry];
/** Under the name of another feature the group would take that feature's place. */
type NameOf<G> = [Declared<G>] extends [never] ? "the name that MethodRegistry has for this group" : Declared<G>;

/**
 * Registers the group and connects a screen to the store: its props are what `mapState` selects and the group's
 * methods.
 */
export function bind<S extends object, G extends ActionGroup>(
  mapState: (state: RootState) => S,
  group: G,
  name: NameOf<G>,
) {
  // biome-ignore lint/suspicious/noExplicitAny: which props are left to give is said by the type of the result
  type AnyScreen = ComponentType<any>;
  const methods = Object.entries(registerGroupMethods(name, group));
  const connected: (screen: AnyScreen) => AnyScreen = connect(mapState, (dispatch: Dispatch) =>
    Object.fromEntries(methods.map(([method, action]) => [method, runMethod(dispatch, action)])),
  );
  return <P extends object>(screen: ComponentType<P>): ComponentType<Omit<P, keyof S | keyof G>> => connected(screen);
}
