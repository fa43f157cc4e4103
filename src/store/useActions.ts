import { type BoundGroup, runMethod } from "./bind";
import { getMethods, type MethodRegistry } from "./methods";
import type { AppStore } from "./types";
import { useAppStore } from "./useAppStore";

export type BoundRegistry = { readonly [name in keyof MethodRegistry]: BoundGroup<MethodRegistry[name]> };

/** A record that makes each member when it is first read, and returns the same one from then on. */
function makeOnDemand(make: (name: string) => unknown): object {
  const made = new Map<PropertyKey, unknown>();
  return new Proxy(Object.create(null), {
    get(_target, name) {
      if (!made.has(name)) made.set(name, make(String(name)));
      return made.get(name);
    },
  });
}

const registries = new WeakMap<AppStore, object>();

/** The groups are looked up at each call: one may be replaced when the code of its feature arrives. */
const bindRegistry = ({ dispatch }: AppStore): object =>
  makeOnDemand((group) =>
    makeOnDemand(
      (method) =>
        (...given: unknown[]) =>
          runMethod(dispatch, Reflect.get(Reflect.get(getMethods(), group), method))(...given),
    ),
  );

/** Every feature's actions, ready to be called: `actionsOf(store).suggest.onOpenListCar(hint)`. */
export function actionsOf(store: AppStore): BoundRegistry {
  const known = registries.get(store) ?? bindRegistry(store);
  registries.set(store, known);
  // The members are made of the very registry that the type describes.
  return known as BoundRegistry;
}

/** The same for a component: `const { suggest } = useActions()`. They stay the same from one render to the next. */
export const useActions = (): BoundRegistry => actionsOf(useAppStore());
