import { log } from "@/library/log";
import type { ActionGroup } from "./types";

/**
 * The action groups of all features by name. A feature declares its own beside the group:
 *
 *     declare module "@/store/methods" {
 *       interface MethodRegistry { search: typeof searchActions }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface MethodRegistry {}

const registry = {} as MethodRegistry;

/** The same group, which tells the log of each action that is called. */
const logged = (name: string, group: ActionGroup): ActionGroup =>
  new Proxy(group, {
    get(known, method) {
      const action: unknown = Reflect.get(known, method);
      if (typeof action !== "function") return action;
      return (...given: unknown[]) => {
        log("@func", `${name}.${String(method)}`);
        return action(...given);
      };
    },
  });

/** Stores a group under its name, and returns it as it is called there; a name given twice keeps the last group. */
export function registerGroupMethods(name = "app", group: ActionGroup = {}): ActionGroup {
  const registered = logged(name, group);
  Object.assign(registry, { [name]: registered });
  return registered;
}

/** The registry itself, not a copy: groups that come later are seen too. */
export function getMethods(): MethodRegistry {
  return registry;
}
