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

/** Stores a group under its name; a name given twice keeps the last group. */
export function registerGroupMethods(name = "app", group: ActionGroup | undefined): void {
  Object.assign(registry, { [name]: group });
}

/** The registry itself, not a copy: groups that come later are seen too. */
export function getMethods(): MethodRegistry {
  return registry;
}
