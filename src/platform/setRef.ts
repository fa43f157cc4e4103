import type { Ref } from "react";

/**
 * Passes a view on to the `ref` that a component was given, for components that need a ref to the same view themselves.
 */
export function setRef<T>(ref: Ref<T> | undefined, view: T | null) {
  if (typeof ref === "function") return ref(view);
  if (ref) ref.current = view;
}
