import type { Ref } from "react";

/** Gives a component's own `ref` the view that the component needs itself, too. */
export function passRef<T>(ref: Ref<T> | undefined, view: T | null) {
  if (typeof ref === "function") return ref(view);
  if (ref) ref.current = view;
}
